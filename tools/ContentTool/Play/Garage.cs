namespace Brakmoor.ContentTool;

/// <summary>Puts a player's best parts on their best vehicles.</summary>
internal sealed class Garage(Definitions pages, Player player)
{
    private readonly VehicleModule _vehicles = player.Get<VehicleModule>();
    private readonly Dictionary<IInventoryState, int> _deckSlots = new(ReferenceEqualityComparer.Instance);

    /// <summary>The parts that go into battle, each with the deck slot that it serves.</summary>
    public IReadOnlyDictionary<IInventoryState, int> InUse => _deckSlots;

    /// <summary>Chooses all parts afresh, for the best vehicle first.</summary>
    public void Arrange()
    {
        _deckSlots.Clear();
        List<IInventoryState> bestFirst = [.. player.Parts.OrderByDescending(Worth)];
        var deck = bestFirst.OfType<VehicleState>().DistinctBy(vehicle => vehicle.ItemId).Take((int)player[ItemsConstants.DeckSlotItemId]);
        foreach (var (deckSlot, vehicle) in deck.Index())
        {
            _deckSlots[vehicle] = deckSlot;
            if (_vehicles.VehiclesDecksCopy[0].VehiclesSlots[deckSlot].OwnedVehicleId != vehicle.Id)
                player.Do(new VehicleModule_AddVehicleToDeck { ownedVehicleId = vehicle.Id, deckId = deckSlot });
            MountSuspension(vehicle, bestFirst);
            MountWeapons(vehicle, bestFirst);
            MountAbilities(vehicle, bestFirst);
        }
    }

    private void MountSuspension(VehicleState vehicle, List<IInventoryState> bestFirst)
    {
        if (Take(vehicle, bestFirst.OfType<SuspensionState>()) is { } suspension && suspension.Id != vehicle.EquippedSuspensionId)
            player.Do(new VehicleModule_EquipSuspensionToVehicle { ownedVehicleId = vehicle.Id, suspensionOwnedId = suspension.Id });
    }

    private void MountAbilities(VehicleState vehicle, List<IInventoryState> bestFirst)
    {
        foreach (var slot in vehicle.AbilitiesSlots)
        {
            if (Take(vehicle, bestFirst.OfType<AbilityState>()) is not { } ability || ability.Id == slot.EquippedAbilityOwnedId)
                continue;

            player.Do(new VehicleModule_EquipAbilityToVehicle { ownedVehicleId = vehicle.Id, slotId = slot.Id, abilityId = ability.Id });
        }
    }

    private void MountWeapons(VehicleState vehicle, List<IInventoryState> bestFirst)
    {
        var changes = ChooseWeapons(vehicle, bestFirst).Where(choice => choice.WeaponId != choice.Slot.EquippedWeaponId).ToList();

        // The old ones come off first, or their energy would be counted against the new ones.
        foreach (var (slot, _) in changes)
            player.Do(new VehicleModule_RemoveWeaponFromSlot { ownedVehicleId = vehicle.Id, slotId = slot.Id });
        foreach (var (slot, weaponId) in changes.Where(change => change.WeaponId != ""))
        {
            player.Do(new VehicleModule_EquipWeaponToVehicle { ownedVehicleId = vehicle.Id, slotId = slot.Id, weaponId = weaponId });
            if (slot.EquippedWeaponId != weaponId)
                throw new InvalidOperationException($"{vehicle.ItemId} refuses a weapon that fits its energy.");
        }
    }

    /// <summary>Each slot takes the best weapon that leaves enough energy for plain ones in the slots after it.</summary>
    private IEnumerable<(WeaponSlotState Slot, string WeaponId)> ChooseWeapons(VehicleState vehicle, List<IInventoryState> bestFirst)
    {
        var mounts = vehicle.WeaponsSlots.ConvertAll(slot => _vehicles.GetWeaponSlotDef(vehicle.Id, slot.Id));
        int energy = _vehicles.GetChassisEnergyDef(vehicle).Energy;
        foreach (var (index, mount) in mounts.Index())
        {
            int spare = energy - mounts.Skip(index + 1).Sum(later => pages.WeaponDefDict[later.DefaultWeaponId].EnergyCost);
            var weapon = Take(vehicle, bestFirst.OfType<WeaponState>().Where(owned => Fits(pages.WeaponDefDict[owned.ItemId])));
            energy -= weapon == null ? 0 : pages.WeaponDefDict[weapon.ItemId].EnergyCost;
            yield return (vehicle.WeaponsSlots[index], weapon?.Id ?? "");

            bool Fits(WeaponDef def) => def.WeaponType == mount.SlotType && def.EnergyCost <= spare;
        }
    }

    private TPart? Take<TPart>(VehicleState vehicle, IEnumerable<TPart> bestFirst) where TPart : class, IInventoryState =>
        bestFirst.FirstOrDefault(part => _deckSlots.TryAdd(part, _deckSlots[vehicle]));

    /// <summary>A rarer part replaces one that is not too far ahead, and a complete one makes room for the next.</summary>
    private int Worth(IInventoryState part) =>
        player.NextPrice(part) == null ? 0 : (part.Tier - 1) * 11 + part.UpgradeLevel + player.Rarity(part) * 4;
}
