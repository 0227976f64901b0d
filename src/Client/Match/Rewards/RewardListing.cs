using QV.UI.Menu;

namespace MorvelLib.SharedLogicClient.Gameplay.Rewards;

/// <summary>The rewards of a battle, as the end panel shows them.</summary>
public sealed class RewardListing(params IEnumerable<InventoryItemWidgetData> items) : List<InventoryItemWidgetData>(items);
