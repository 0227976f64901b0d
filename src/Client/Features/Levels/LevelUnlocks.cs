namespace Brakmoor.Client.Features;

/// <summary>The places on the map that open at a player level, which the remote configuration names.</summary>
public static class LevelUnlocks
{
    public const string ArenaLevelKey = "arena_required_level";

    /// <summary>The key of the level, and that of the place's name.</summary>
    public static IReadOnlyList<(string LevelKey, string NameKey)> Places { get; } =
    [
        (ArenaLevelKey, "Menu/UI/MapModes/Rating/Name"),
        (WorkshopService.RequiredLevelKey, "Workshop/Panel/Title"),
        (DisassemblingService.RequiredLevelKey, "Recycler/Title"),
        (MergingService.RequiredLevelKey, "Laboratory/Title"),
    ];
}
