namespace Brakmoor.Client.Content;

/// <summary>A prop and its position on the map.</summary>
public readonly record struct Placed(Spot At, Prop Prop);

/// <summary>The layout of a battle map. Visuals, colliders and the navigation mesh are all derived from it.</summary>
public sealed record MapPlan
{
    public required Land Land { get; init; }
    public required IReadOnlyList<Placed> Props { get; init; }

    /// <summary>The spawn points of each team, in the order of the teams.</summary>
    public required IReadOnlyList<IReadOnlyList<Spot>> Bases { get; init; }

    /// <summary>The control points in the order of their letters. The land is level there.</summary>
    public required IReadOnlyList<Spot> ControlPoints { get; init; }

    /// <summary>The camera's view of the map during vehicle selection.</summary>
    public required (Vector3 Eye, Vector3 Target) Overview { get; init; }

    public Vector3 Ground(Spot spot) => Land.On(spot.X, spot.Z);

    /// <summary>Creates an object that is placed on the land.</summary>
    public SceneObject Stand(string name, Spot spot, params IReadOnlyList<SceneObject> children) =>
        new(name) { At = Ground(spot), Turned = new(0, spot.Turn, 0), Children = children };
}
