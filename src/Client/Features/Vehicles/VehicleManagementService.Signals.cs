using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Features;

// Each change that the rules report becomes a fixed group of signals.
public sealed partial class VehicleManagementService
{
    private const string SuspensionSlot = "suspension";

    private static string DeckSlot(int deckId) => $"deck_{deckId + 1}";

    private static string WeaponSlot(byte slotId) => $"weapon_{slotId + 1}";

    private static string AbilitySlot(byte slotId) => $"ability_{slotId + 1}";

    private static InvalidOperationException UnknownPart(string ownedId) => new($"The part {ownedId} was fitted, but is not known.");

    private void Listen()
    {
        _VehicleModule.VehicleAddedToDeck.Subscribe(OnVehicleAddedToDeck);
        _VehicleModule.VehicleRemovedFromDeck.Subscribe(OnVehicleRemovedFromDeck);
        _VehicleModule.SuspensionEquippedToVehicle.Subscribe(OnSuspensionEquipped);
        _VehicleModule.SuspensionRemovedFromVehicle.Subscribe(OnSuspensionRemoved);
        _VehicleModule.WeaponEquippedToVehicle.Subscribe(OnWeaponEquipped);
        _VehicleModule.WeaponRemovedFromVehicle.Subscribe(OnWeaponRemoved);
        _VehicleModule.AbilityEquippedToVehicle.Subscribe(OnAbilityEquipped);
        _VehicleModule.AbilityRemovedFromVehicle.Subscribe(OnAbilityRemoved);
    }

    private void StopListening()
    {
        _VehicleModule.VehicleAddedToDeck.Unsubscribe(OnVehicleAddedToDeck);
        _VehicleModule.VehicleRemovedFromDeck.Unsubscribe(OnVehicleRemovedFromDeck);
        _VehicleModule.SuspensionEquippedToVehicle.Unsubscribe(OnSuspensionEquipped);
        _VehicleModule.SuspensionRemovedFromVehicle.Unsubscribe(OnSuspensionRemoved);
        _VehicleModule.WeaponEquippedToVehicle.Unsubscribe(OnWeaponEquipped);
        _VehicleModule.WeaponRemovedFromVehicle.Unsubscribe(OnWeaponRemoved);
        _VehicleModule.AbilityEquippedToVehicle.Unsubscribe(OnAbilityEquipped);
        _VehicleModule.AbilityRemovedFromVehicle.Unsubscribe(OnAbilityRemoved);
    }

    private void OnVehicleAddedToDeck(string vehicleId, int deckId)
    {
        _SignalBus.FireSignal(new VehicleAddedToDeckSignal());
        FireEquipChanged(GetChassisId(vehicleId), ItemType.Chassis, equipped: true, DeckSlot(deckId), vehicleId);
    }

    private void OnVehicleRemovedFromDeck(string vehicleId, int deckId)
    {
        _SignalBus.FireSignal(new VehicleRemovedFromDeckSignal(vehicleId, deckId));
        FireEquipChanged(GetChassisId(vehicleId), ItemType.Chassis, equipped: false, DeckSlot(deckId), vehicleId);
    }

    private void OnSuspensionEquipped(string vehicleId, string ownedId)
    {
        var suspension = _SuspensionManagementService.GetState(ownedId) ?? throw UnknownPart(ownedId);
        _SignalBus.FireSignal(new OnSuspensionEquippedSignal(suspension, _SuspensionManagementService.GetSuspensionDef(suspension.ItemId)));
        _SignalBus.FireSignal(new VehicleEquippedSuspensionChangedSignal(vehicleId));
        FireEquipChanged(suspension.ItemId, ItemType.Suspension, equipped: true, SuspensionSlot, vehicleId);
    }

    private void OnSuspensionRemoved(string vehicleId)
    {
        _SignalBus.FireSignal(new SuspensionUnequippedSignal());
        _SignalBus.FireSignal(new VehicleEquippedSuspensionChangedSignal(vehicleId));
        FireEquipChanged("", ItemType.Suspension, equipped: false, SuspensionSlot, vehicleId);
    }

    private void OnWeaponEquipped(string vehicleId, byte slotId, string ownedId)
    {
        var weapon = _WeaponManagementService.GetWeapon(ownedId) ?? throw UnknownPart(ownedId);
        var def = _WeaponManagementService.GetWeaponDef(weapon.ItemId) ?? throw UnknownPart(ownedId);
        _SignalBus.FireSignal(new WeaponEquippedSignal(weapon, def));
        _SignalBus.FireSignal(new VehicleWeaponLoadoutChangedSignal(vehicleId));
        FireEquipChanged(weapon.ItemId, ItemType.Weapon, equipped: true, WeaponSlot(slotId), vehicleId);
    }

    private void OnWeaponRemoved(string vehicleId, byte slotId)
    {
        _SignalBus.FireSignal(new WeaponUnequippedSignal());
        _SignalBus.FireSignal(new VehicleWeaponLoadoutChangedSignal(vehicleId));
        FireEquipChanged("", ItemType.Weapon, equipped: false, WeaponSlot(slotId), vehicleId);
    }

    private void OnAbilityEquipped(string vehicleId, byte slotId, string ownedId)
    {
        var ability = _AbilityManagementService.GetAbility(ownedId) ?? throw UnknownPart(ownedId);
        _SignalBus.FireSignal(new OnAbilityEquippedSignal(ability, _AbilityManagementService.GetAbilityDef(ability.ItemId), vehicleId));
        _SignalBus.FireSignal(new VehicleAbilityLoadoutChangedSignal(vehicleId));
        FireEquipChanged(ability.ItemId, ItemType.Ability, equipped: true, AbilitySlot(slotId), vehicleId);
    }

    private void OnAbilityRemoved(string vehicleId, byte slotId)
    {
        _SignalBus.FireSignal(new AbilityUnequippedSignal());
        _SignalBus.FireSignal(new VehicleAbilityLoadoutChangedSignal(vehicleId));
        FireEquipChanged("", ItemType.Ability, equipped: false, AbilitySlot(slotId), vehicleId);
    }

    private void FireEquipChanged(string itemId, ItemType itemType, bool equipped, string slot, string vehicleId) =>
        _SignalBus.FireSignal(new ItemEquipChangedSignal(itemId, itemType, equipped, slot, GetChassisId(vehicleId)));
}
