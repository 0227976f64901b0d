using Brakmoor.Client.Features;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Signals;

/// <summary>The player has received an item. The count is the amount held before; countable goods have no owned id.</summary>
public readonly record struct ItemAddedSignal(string Id, int Delta, long Count, string? OwnedId, ItemAddReason Reason, Source Source);

/// <summary>The player has lost or spent an item. The delta is positive; the count is the amount held afterwards.</summary>
public readonly record struct ItemRemovedSignal(string Id, int Delta, long Count);

/// <summary>An upgrade was attempted, successfully or not.</summary>
public readonly record struct ItemUpgradedSignal(UpgradeResult Result);

/// <summary>An item has been sold.</summary>
public readonly record struct ItemSoldSignal;

/// <summary>A single item has been disassembled.</summary>
public readonly record struct ItemDisassemledSignal(string ItemId);

/// <summary>Items have been disassembled; there is one entry per item id.</summary>
public readonly record struct ItemsDisassembledSignal(IReadOnlyList<ItemsDisassembledSignal.Item> Items)
{
    /// <param name="Level">The highest among them.</param>
    public readonly record struct Item(string ItemId, int Count, int Level);
}

/// <summary>The laboratory has carried out a recipe.</summary>
public readonly record struct ItemsMergedSignal(string RecipeId);

/// <summary>Chests have been bought and opened.</summary>
public readonly record struct ChestOpenedSignal(IReadOnlyList<InventoryItemData> Loot, string ChestProductId, int Count, string ItemId);

/// <summary>The number of battle tickets has changed.</summary>
public readonly record struct TicketUpdatedSignal;
