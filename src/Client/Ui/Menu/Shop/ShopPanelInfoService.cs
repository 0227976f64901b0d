/*
 * Holds the shop's selected item type, changed by a signal between Load and Unload or by a direct
 * call, and announces real changes through an event.
 */
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu;

/// <summary>Remembers which type of item the shop lists.</summary>
public sealed class ShopPanelInfoService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly SignalBus _SignalBus = null!;

    public event Action? OnCurrentSelectedTypeChanged;

    public ItemType CurrentSelectedType { get; private set; } = ItemType.Chassis;

    public void Load() => _SignalBus.Subscribe<ShopDisplayedTypeSelectedSignal>(signal => SetCurrentType(signal.SelectedType), this);

    public void Unload() => _SignalBus.UnSubscribeFromAll(this);

    public void SetCurrentType(ItemType itemType)
    {
        if (itemType == CurrentSelectedType)
            return;

        // Stored before the event is raised, because InventoryPanel's handler reads the property
        // to learn the new type.
        CurrentSelectedType = itemType;
        OnCurrentSelectedTypeChanged?.Invoke();
    }
}
