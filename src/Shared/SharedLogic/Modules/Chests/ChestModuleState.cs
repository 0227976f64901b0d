namespace MorvelLib.SharedLogic.Modules;

/// <summary>The unopened chests, and how long the points towards the mega chest last.</summary>
[Record]
public sealed class ChestModuleState
{
    [Key(0)] public SortedDictionary<string, int> OwnedChests { get; init; } = new(StringComparer.Ordinal);
    [Key(1)] public long ChestPointsExpirationTimestamp { get; set; }

    /// <summary>The points that expired last, and when. They come back if only a wrong clock has ended them.</summary>
    [Key(2)] public int ExpiredPoints { get; set; }

    [Key(3)] public long ExpiredPointsExpirationTimestamp { get; set; }
}
