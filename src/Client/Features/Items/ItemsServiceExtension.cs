using QV.UI;

namespace Brakmoor.Client.Features;

/// <summary>Keeps descriptors in step with the items that they stand for.</summary>
public static class ItemsServiceExtension
{
    /// <summary>Takes over the tier and level that the owned instance has now.</summary>
    public static void UpdateDescriptorState(this ItemsService service, InventoryItemDescriptor itemDescriptor)
    {
        if (service.GetItemState(itemDescriptor.ItemDef.Id, itemDescriptor.Id) is not { } state)
            return;

        itemDescriptor.CurrentTier = state.Tier;
        itemDescriptor.Level = state.UpgradeLevel;
    }
}
