using QV.UI;

namespace Brakmoor.Client.Features;

/// <summary>Keeps descriptors in sync with the items they describe.</summary>
public static class ItemsServiceExtension
{
    /// <summary>Copies the current tier and level from the owned instance.</summary>
    public static void UpdateDescriptorState(this ItemsService service, InventoryItemDescriptor itemDescriptor)
    {
        if (service.GetItemState(itemDescriptor.ItemDef.Id, itemDescriptor.Id) is not { } state)
            return;

        itemDescriptor.ItemState = state;
        itemDescriptor.CurrentTier = state.Tier;
        itemDescriptor.Level = state.UpgradeLevel;
    }
}
