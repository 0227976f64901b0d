namespace MorvelLib.SharedLogic.Modules;

/// <summary>The unopened chests, and how long the points towards the mega chest last.</summary>
[Record]
public sealed class ChestModuleState
{
    [Key(0)] public SortedDictionary<string, int> OwnedChests { get; init; } = new(StringComparer.Ordinal);
    [Key(1)] public long ChestPointsExpirationTimestamp { get; set; }
}
