using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicBase;
using QV.UI;
using QV.UI.Menu;

namespace Brakmoor.Client.Features;

/// <summary>Base of the weapon, ability and suspension services. Read-only: parts are fitted by the vehicle service.</summary>
public abstract class PartManagementService(ItemType itemType)
    : ILoadableService, IUnloadableService, IInventoryStateProvider, IEquippedStateProvider, IAddItemAnnouncer
{
    [Dependency] protected readonly ItemsService _ItemsService = null!;

    /// <summary>Without those that newer tables no longer define: they stay owned, but are not shown.</summary>
    protected abstract IEnumerable<EquipmentState> Owned { get; }

    /// <summary>Raised with the owned id of each new part.</summary>
    protected abstract ScheduledAction<string> Added { get; }

    public void Load()
    {
        _ItemsService.RegisterInventoryStateProvider(itemType, this);
        _ItemsService.RegisterEquippedStateProvider(itemType, this);
    }

    public void Unload()
    {
        _ItemsService.UnregisterInventoryStateProvider(itemType);
        _ItemsService.UnregisterEquippedStateProvider(itemType);
    }

    /// <summary>Null also for a part that newer tables no longer define: it stays owned, but is not shown.</summary>
    public abstract IInventoryState? GetState(string? itemOwnedId);

    public abstract bool IsEquipped(string ownedId);

    public IEnumerable<IInventoryState> GetStates(Func<IInventoryState, bool> predicate) =>
        [.. Owned.Where(part => predicate(part)).Select(part => part.Copy())];

    public IEnumerable<InventoryItemWidgetData> GetOwnedItems(Func<InventoryItemWidgetData, bool>? filter = null) => this.GetStates()
        .Select(state => new InventoryItemDescriptor(state, IsEquipped(state.Id)))
        .Select(descriptor => new InventoryItemWidgetData(descriptor, showInfo: false, fullRP: false))
        .Where(item => filter?.Invoke(item) ?? true);

    public Action Notify(string itemId, Action<string> callback)
    {
        Added.Subscribe(OnAdded);
        return Cancel;

        void Cancel() => Added.Unsubscribe(OnAdded);

        void OnAdded(string ownedId)
        {
            if (GetState(ownedId)?.ItemId != itemId)
                return;

            Cancel();
            callback(ownedId);
        }
    }
}
