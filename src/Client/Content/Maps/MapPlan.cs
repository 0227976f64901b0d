using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A prop and its position on the map.</summary>
public readonly record struct Placed(Spot At, Prop Prop);

/// <summary>The layout of a map. Visuals, colliders and the navigation mesh are all derived from it.</summary>
public sealed record MapPlan
{
    public required Land Land { get; init; }

    /// <summary>The props that are baked into the scenery.</summary>
    public required IReadOnlyList<Placed> Props { get; init; }

    /// <summary>The <see cref="Breakable"/> props, each of which is an object of its own.</summary>
    public IReadOnlyList<Placed> Breakables { get; init; } = [];

    /// <summary>The spawn points of each team, in the order of the teams.</summary>
    public required IReadOnlyList<IReadOnlyList<Spot>> Bases { get; init; }

    /// <summary>The control points in the order of their letters. The land must be level there.</summary>
    public IReadOnlyList<Spot> ControlPoints { get; init; } = [];

    /// <summary>The height of each floor relative to the land, from the top down.</summary>
    public IReadOnlyList<float> Floors { get; init; } = [0];

    /// <summary>The camera's view of the map during vehicle selection.</summary>
    public required (Vector3 Eye, Vector3 Target) Overview { get; init; }

    /// <summary>Returns the southern props followed by their counterparts, rotated half a turn around the origin.</summary>
    /// <param name="inTheNorth">Gives a prop other looks on the same colliders.</param>
    public static Placed[] BothHalves(IEnumerable<Placed> south, Func<Prop, Prop>? inTheNorth = null) =>
        [.. south, .. south.Select(placed => new Placed(placed.At.Opposite(), inTheNorth?.Invoke(placed.Prop) ?? placed.Prop))];

    /// <summary>Returns the areas that must be level for the props.</summary>
    public static Footprint[] Footings(IEnumerable<Placed> props) =>
        [.. props.Where(placed => placed.Prop.Footing != default).Select(placed => new Footprint(placed.At, placed.Prop.Footing))];

    public Vector3 Ground(Spot spot) => Land.On(spot.X, spot.Z, spot.Floor);

    /// <summary>Converts a point from the coordinates of a prop at the spot.</summary>
    public Vector3 ToWorld(Spot spot, Vector3 point) => Ground(spot) + Quaternion.Yaw(spot.Turn).Rotate(point);

    /// <summary>Creates an object that is placed on the land.</summary>
    public SceneObject Stand(string name, Spot spot, params IReadOnlyList<SceneObject> children) =>
        new(name) { At = Ground(spot), Turned = new(0, spot.Turn, 0), Children = children };

    /// <summary>Returns the number of the prop at a spot, or 0 if there is none. It is also the <see cref="MeshBuilder.Part"/>.</summary>
    public short PartAt(Spot spot) => (short)(Props.Concat(Breakables).ToList().FindIndex(placed => placed.At == spot) + 1);

    /// <summary>Moves the builder to a spot until the scope ends. What it builds there is a part of the prop.</summary>
    public MeshBuilder.Scope MoveTo(MeshBuilder builder, Spot spot)
    {
        var scope = builder.At(Ground(spot), yaw: spot.Turn);
        builder.Part = PartAt(spot);
        return scope;
    }

    /// <summary>Builds props at their spots, and returns the builder's mesh.</summary>
    public MeshData Build(MeshBuilder builder, IEnumerable<Placed> props)
    {
        foreach (var (at, prop) in props)
        {
            using (MoveTo(builder, at))
                prop.Build(builder, at.Seed);
        }
        return builder.Mesh;
    }
}
