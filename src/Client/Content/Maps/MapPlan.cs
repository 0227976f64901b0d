namespace Brakmoor.Client.Content;

/// <summary>A prop, and where it stands.</summary>
public readonly record struct Placed(Spot At, Prop Prop);

/// <summary>Where everything stands on a battle map: what is seen, what is driven into and where bots go all follow this.</summary>
public sealed record MapPlan
{
    public required Land Land { get; init; }
    public required IReadOnlyList<Placed> Props { get; init; }

    /// <summary>The spawn points of each team, in the order of the teams.</summary>
    public required IReadOnlyList<IReadOnlyList<Spot>> Bases { get; init; }

    /// <summary>In the order of their letters. The land is level there.</summary>
    public required IReadOnlyList<Spot> ControlPoints { get; init; }

    /// <summary>How the map is seen while vehicles are chosen.</summary>
    public required (Vector3 Eye, Vector3 Target) Overview { get; init; }

    public Vector3 Ground(Spot spot) => Land.On(spot.X, spot.Z);

    /// <summary>A new object that stands on the land.</summary>
    public SceneObject Stand(string name, Spot spot, params IReadOnlyList<SceneObject> children) =>
        new(name) { At = Ground(spot), Turned = new(0, spot.Turn, 0), Children = children };
}
