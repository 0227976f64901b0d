namespace Brakmoor.Client.Battle;

/// <summary>How large a map is: half the sides of three squares around the origin.</summary>
public sealed class MapBounds : SelfRegistered<MapBounds>
{
    /// <summary>Where the battle is fought.</summary>
    public float GameBoundsSize { get; init; }

    /// <summary>Where scenery stands.</summary>
    public float ArtworkBoundsSize { get; init; }

    public float TerrainBoundsSize { get; init; }
}
