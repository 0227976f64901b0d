namespace Brakmoor.Client.Battle;

/// <summary>The size of a map: the half-extents of three squares around the origin.</summary>
public sealed class MapBounds : SelfRegistered<MapBounds>
{
    /// <summary>Where the battle is fought.</summary>
    public float GameBoundsSize { get; init; }

    /// <summary>The area that has scenery.</summary>
    public float ArtworkBoundsSize { get; init; }

    public float TerrainBoundsSize { get; init; }
}
