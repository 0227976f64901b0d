using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using Common.Core.Features.Purchasing;
using Common.Core.Features.Shards;

namespace QV.UI.Menu.Merging;

// Filling a jar: with an item that is owned, taken off a vehicle, bought or assembled from shards.
public sealed partial class MergingPanel
{
    [Dependency] private readonly PurchaseService _PurchaseService = null!;
    [Dependency] private readonly ShardsService _ShardsService = null!;

    // The jar that gets the item which is being bought or assembled.
    private int? _expectingSlot;

    public void StartComponentInstanceSelect(int slot)
    {
        if (GetSlotData(slot)?.ItemDef is not { } item)
            return;

        var products = _PurchaseService.GetPurchaseOptions(item.Id).Select(_PurchaseService.GetPurchasableData);
        var candidates = new ComponentSelectionSlideWindowContent.SetupData
        {
            Item = item,
            InventoryItems = ListCandidates(item.Id),
            ShopItems = [.. products.OfType<PurchasableInventoryItemDescriptor>()],
            WorkshopItems = [.. _ShardsService.GetShardDescriptors(item.ItemType).Where(shard => shard.AssembledItemDef.Id == item.Id)],
            ItemSelectedCallback = ownedId => AssignComponent(ownedId, slot),
            ItemPurchasedCallback = product => Purchase(product, slot),
            ItemAssembledCallback = shards => Assemble(shards, slot),
            ItemUnequipCallback = _WindowsService.AskToUnequip,
        };
        if (_SlidingPanel.SetContent(ComponentSelectionSlideWindowContent.ContentName, new SetupDataContainer().Set(candidates)))
            MarkSelectedJar(slot);
    }

    /// <summary>The first is proposed, so it is the one that the player will miss least: the weakest that is not in use.</summary>
    private List<InventoryItemDescriptor> ListCandidates(string itemId) =>
    [
        .. GetUnassignedItems(itemId)
            .OrderBy(state => _ItemsService.IsItemEquipped(itemId, state.Id))
            .ThenBy(state => state.Tier)
            .ThenBy(state => state.UpgradeLevel)
            .Select(_ItemsService.GetItemDescriptor),
    ];

    private void MarkSelectedJar(int? slot)
    {
        foreach (var jar in _jars)
            jar.IsSelected = jar.ComponentSlotId == slot;
    }

    private void Purchase(PurchasableInventoryItemDescriptor product, int slot)
    {
        _expectingSlot = slot;
        product.Purchase(showWindow: false, _ => _expectingSlot = null);
    }

    private void Assemble(AssemblableInventoryItemDescriptor shards, int slot)
    {
        _expectingSlot = slot;
        shards.GetItemWithNotice(() => _expectingSlot = null);
    }

    private void OnItemAdded(ItemAddedSignal signal)
    {
        if (_expectingSlot is { } slot && signal.Id == GetSlotData(slot)?.ItemDef.Id)
            AssignComponent(signal.OwnedId, slot);
        else
            UpdateDisplays();
    }

    /// <summary>Only an instance of the slot's item that is in no other jar is taken.</summary>
    private void AssignComponent(string? ownedId, int slot)
    {
        if (GetSlotData(slot)?.ItemDef.Id is not { } itemId)
            return;

        if (GetUnassignedItems(itemId).FirstOrDefault(state => state.Id == ownedId) is { } instance)
            _AssignedComponents[slot] = _ItemsService.GetItemDescriptor(instance);
        _SlidingPanel.ClosePanel();
        UpdateDisplays();
    }
}
