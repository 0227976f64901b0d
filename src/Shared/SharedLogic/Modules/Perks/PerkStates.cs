namespace MorvelLib.SharedLogic.Modules;

/// <summary>The perks that the player holds. Their effects are not saved.</summary>
[Record]
public sealed class PerkModuleState
{
    [Key(0)] public List<PerkState> Perks { get; init; } = [];
}

/// <summary>One held perk.</summary>
[Record]
public sealed class PerkState
{
    [Key(0)] public string ItemId { get; init; } = "";
}
