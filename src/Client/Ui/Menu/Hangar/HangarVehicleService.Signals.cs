/*
 * Reacts to changes of the observed slot, the loadout, purchases and upgrades. Load calls Listen
 * after the slots are filled. A changed suspension or a removed vehicle rebuilds the whole slot,
 * new weapons replace the weapons, and abilities or upgrades renew the descriptor and stats. These
 * handlers find the slot through the service's own copy of the deck, so signals about vehicles
 * outside the deck have no effect.
 */
using MorvelLib.SharedLogic.Modules;

namespace Menu.VehiclesManagement;

// Each change rebuilds only what it affects.
public sealed partial class HangarVehicleService
{
    private void Listen()
    {
        // Passing this as the subscriber lets Unload remove all the subscriptions together.
        _SignalBus.Subscribe<ChangeObservedSlotSignal>(OnChangeObservedSlot, this);
        // Sets the index without wrapping, saving or announcing it. DeckStrip and HangarTurntable
        // notice it because they read the index every frame.
        _SignalBus.Subscribe<SetObservedSlotSignal>(signal => ObservedSlotIndex = signal.Number, this);
        _SignalBus.Subscribe<VehicleEquippedSuspensionChangedSignal>(OnSuspensionChanged, this);
        _SignalBus.Subscribe<VehicleWeaponLoadoutChangedSignal>(OnWeaponsChanged, this);
        _SignalBus.Subscribe<VehicleAbilityLoadoutChangedSignal>(signal => RefreshVehicleDescriptor(signal.VehicleOwnedId), this);
        _SignalBus.Subscribe<ProductPurchasedSignal>(OnProductPurchased, this);
        _SignalBus.Subscribe<ItemUpgradedSignal>(OnItemUpgraded, this);
        _SignalBus.Subscribe<VehicleRemovedFromDeckSignal>(signal => RefreshVehicle(signal.UniqueVehicleId), this);
    }

    private void OnChangeObservedSlot(ChangeObservedSlotSignal signal)
    {
        int count = ObservableSlotCount;
        // Adding count keeps a step back from going negative: with 3 observable slots, slot 0 and
        // step -1 give 2, while slot 2 and step 1 give 0.
        ObservedSlotIndex = (ObservedSlotIndex + signal.Increment + count) % count;
        _World.Preferences.Set(ObservedSlotKey, ObservedSlotIndex);
        _World.Preferences.Save();
        _SignalBus.FireSignal(new OnObservedSlotChangedSignal(ObservedSlotIndex));
    }

    private void OnSuspensionChanged(VehicleEquippedSuspensionChangedSignal signal)
    {
        EngineLog.Info("Equipped suspension changed for " + signal.VehicleOwnedId);
        // A full rebuild, because the suspension is an input to the model and its ride height.
        RefreshVehicle(signal.VehicleOwnedId);
    }

    private void OnWeaponsChanged(VehicleWeaponLoadoutChangedSignal signal)
    {
        // Doesn't match if the vehicle is not in the deck, so weapons are built just for a
        // standing model.
        if (RefreshVehicleDescriptor(signal.VehicleOwnedId) is { StoredVehicle: { } vehicle, StoredDescriptor: { } descriptor })
            _builder.CreateVehicleWeapons(descriptor, vehicle);
    }

    private void OnProductPurchased(ProductPurchasedSignal signal)
    {
        if (!_PurchasingService.ProductHasType(signal.ProductId, ItemType.DeckSlot))
            return;

        // Buying a slot also makes the next one observable, so more than one card can change.
        RefreshVehicles();
        // The index is the same, but listeners have to choose the mode again for the slot just
        // unlocked.
        _SignalBus.FireSignal(new OnObservedSlotChangedSignal(ObservedSlotIndex));
    }

    private void OnItemUpgraded(ItemUpgradedSignal signal)
    {
        if (signal.Result.Success)
            RefreshVehicleDescriptor(GetVehicleOwnedId(signal.Result.ItemType, signal.Result.OwnedId));
    }

    /// <summary>
    /// Finds the vehicle that carries the upgraded item. Null, for other item types or a part
    /// without a vehicle, makes RefreshVehicleDescriptor do nothing.
    /// </summary>
    private string? GetVehicleOwnedId(ItemType itemType, string ownedId) => itemType switch
    {
        ItemType.Chassis => ownedId,
        ItemType.Weapon => _WeaponManagementService.GetAttachmentInfo(ownedId).VehicleId,
        ItemType.Suspension => _SuspensionManagementService.GetOwnerId(ownedId),
        ItemType.Ability => _AbilityManagementService.GetAbilityEquippedInfo(ownedId).VehicleId,
        _ => null,
    };

    /// <summary>
    /// After a removal this still finds the slot, because the service's copy keeps the old ID until
    /// the refresh.
    /// </summary>
    private void RefreshVehicle(string vehicleOwnedId)
    {
        if (GetSlotIndexByVehicle(vehicleOwnedId) is { } slotIndex)
            RefreshSlotVehicle(slotIndex);
    }

    /// <summary>Returns the vehicle's deck slot, or null if it is not in the deck. Does not rebuild the model.</summary>
    private DeckSlotContents? RefreshVehicleDescriptor(string? vehicleOwnedId)
    {
        if (GetSlotIndexByVehicle(vehicleOwnedId) is not { } slotIndex
            || _VehicleManagementService.GetVehicleDescriptor(vehicleOwnedId) is not { } descriptor)
            return null;

        // The slot is a struct, so this changes a copy that has to be written back to the array.
        var slot = _DeckSlots[slotIndex] with { StoredDescriptor = descriptor };
        _DeckSlots[slotIndex] = slot;
        // The standing model keeps its own stats object, which the new descriptor alone wouldn't
        // update.
        slot.StoredVehicle?.StatsController = _builder.CreateVehicleStats(descriptor);
        SignalChange(slotIndex);
        return slot;
    }
}
