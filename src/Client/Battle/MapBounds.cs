namespace Brakmoor.Client.Battle;

/// <summary>The size of a map: the half-extents of three squares around the origin.</summary>
public sealed class MapBounds : SelfRegistered<MapBounds>
{
    /// <summary>Where the battle is fought.</summary>
    public float GameBoundsSize { get; init; }

    /// <summary>The area that has scenery.</summary>
    public float ArtworkBoundsSize { get; init; }

    public float TerrainBoundsSize { get; init; }

    /// <summary>The fraction of <see cref="GameBoundsSize"/> that can be driven on, along x and z.</summary>
    public Vector2 Proportions { get; init; } = Vector2.One;

    /// <summary>The height of each floor.</summary>
    public IReadOnlyList<float> Floors { get; init; } = [0];

    /// <summary>Returns a point in the disc around the origin, narrowed to the map's proportions, on any floor.</summary>
    public Vector3 RandomPoint(RandomSource random)
    {
        var point = random.InsideUnitCircle() * Proportions * GameBoundsSize;
        return point.OnGround(Floors is [var only] ? only : random.Pick(Floors));
    }
}
