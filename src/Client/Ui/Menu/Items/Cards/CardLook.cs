namespace QV.UI.Menu;

/// <summary>The marks that a host puts on whichever item it shows.</summary>
/// <param name="IsLoot">Rarity and amount are what counts: there are no stats, and shards have their rarity's colours too.</param>
/// <param name="HasBadge">The item's rating leaves the corner free for a badge.</param>
public readonly record struct CardLook(bool IsEquipped = false, bool IsLoot = false, bool HasBadge = false);
