/*
 * Spends what a player has earned, in a fixed order of priority. Improve assembles finished
 * shards, arms the deck, adds a vehicle, and only when every weapon slot is filled does it swap
 * weapons and upgrade. Arm and AddVehicle share SpareOrBought, which prefers owned items to
 * purchases. Nothing is remembered between calls: the deck, the prices and the stock are read from
 * the game's services each time, so Improve can be called again whenever there is something to
 * spend.
 */
using Brakmoor.Client.Features;
using Brakmoor.Testing;
using Common.Core.Features.Purchasing;
using Common.Core.Features.Shards;
using CommonProtocol.Constants;
using Menu.VehiclesManagement;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Playground;

/// <summary>
/// Spends a player's earnings: it saves for a full deck, mounts the best weapons, and upgrades the weakest part first.
/// </summary>
internal sealed class SensibleGarage(RunningGame game)
{
    /// <summary>While the player saves for the next vehicle, an upgrade may cost this share of their brass.</summary>
    private const float ShareWhileSaving = 0.1f;

    /// <summary>How many levels a weapon may lag behind for each grade of rarity that it is ahead.</summary>
    private const int LevelsInRarity = 4, LevelsInTier = 11;

    private VehicleManagementService Vehicles => game.Get<VehicleManagementService>();
    private HangarVehicleService Hangar => game.Get<HangarVehicleService>();
    private PurchaseService Shop => game.Get<PurchaseService>();
    private ItemsService Items => game.Get<ItemsService>();
    private UpgradesManagementService Upgrades => game.Get<UpgradesManagementService>();

    /// <summary>
    /// Evaluated anew at each use, so it reflects vehicles just added. Callers that change
    /// equipment while going through it take a list first.
    /// </summary>
    private IEnumerable<IInventoryState> Deck => Items.GetItemStates(ItemType.Chassis).Where(IsInUse);

    /// <summary>Whether brass is what the next vehicle lacks.</summary>
    private bool IsSaving => Deck.Count() is var slot && slot < HangarVehicleService.TotalSlotCount
        && (!Hangar.IsSlotLocked(slot) || Hangar.GetSlotPrice(slot) is [{ ItemId: ItemsConstants.CurrencySoft }]);

    public void Improve()
    {
        // The list is a copy, so that assembling shards cannot disturb the enumeration.
        foreach (string shardId in game.Get<ShardsService>().GetCompletableShards().ToList())
            game.Get<ShardsService>().TryAssembleShard(shardId, showWindow: false);

        // Stops at the first vehicle with a weapon still missing, which holds back the new vehicle
        // and the upgrades. The second check is needed because AddVehicle may have brought in a
        // chassis with empty slots.
        if (Deck.ToList().TrueForAll(Arm))
            AddVehicle();
        if (Deck.ToList().TrueForAll(Arm))
        {
            Deck.ToList().ForEach(Rearm);
            UpgradeEvenly();
        }
    }

    public override string ToString() => string.Join(' ', Deck.Select(vehicle => $"{vehicle.Tier}.{vehicle.UpgradeLevel}"));

    private void AddVehicle()
    {
        // Slots are filled in order from zero, so the number of vehicles is also the index of the
        // next slot: with two vehicles, slot 2.
        int slot = Deck.Count();
        if (slot == HangarVehicleService.TotalSlotCount)
            return;

        if (Hangar.IsSlotLocked(slot))
        {
            var transaction = new TransactionDataContainer();
            string product = ItemsConstants.DeckSlotsProductsIds[slot + 1];
            transaction.Add(product, new SlotTransactionData { SlotId = slot });
            // If the slot cannot be paid for or the purchase fails, no chassis is bought, as there
            // would be no place for it.
            if (!Shop.CheckCurrencies(Hangar.GetSlotPrice(slot)) || !Shop.PurchaseProduct(product, 1, transaction))
                return;
        }

        // The bots match the tier of the chassis, so one that is ahead of its weapons is a burden.
        int tier = Deck.Max(vehicle => vehicle.Tier);
        if (SpareOrBought(ItemType.Chassis, id => Upgrades.GetUpgradableDef(id)!.StartTier <= tier) is not { } chassis)
            return;

        Vehicles.AddVehicleToDeck(chassis.Id, slot);
        Hangar.RefreshSlotVehicle(slot);
    }

    /// <summary>Returns false if a weapon is still to be paid for.</summary>
    private bool Arm(IInventoryState vehicle)
    {
        // The definitions end the loop: the first slot number without one is past the last socket.
        // Weapons mounted before a failure stay mounted, and the next call skips them.
        for (byte slot = 0; Vehicles.GetSlotDef(vehicle.ItemId, slot) is { } socket; slot++)
        {
            if (Vehicles.WeaponEquippedInSlot(vehicle.Id, slot))
                continue;

            if (SpareOrBought(ItemType.Weapon, id => Fits(id, socket, vehicle)) is not { } weapon)
                return false;

            Vehicles.EquipWeapon(vehicle.Id, slot, weapon.Id);
        }

        return true;
    }

    private void Rearm(IInventoryState vehicle)
    {
        foreach (var slot in Vehicles.GetVehicleState(vehicle.Id)!.WeaponsSlots.ToList())
        {
            var socket = Vehicles.GetSlotDef(vehicle.ItemId, slot.Id)!;
            // Relies on every slot holding a weapon, since First throws otherwise. Improve ensures
            // this by calling Rearm only after Arm succeeded for the whole deck.
            var mounted = Items.GetItemStates(ItemType.Weapon).First(weapon => weapon.Id == slot.EquippedWeaponId);
            // The strict comparison keeps the mounted weapon on a tie.
            if (Spare(ItemType.Weapon, IsPossible) is { } better && Worth(better) > Worth(mounted))
                Vehicles.EquipWeapon(vehicle.Id, slot.Id, better.Id);

            bool IsPossible(string id) =>
                Fits(id, socket, vehicle) && game.Get<VehicleModule>().EnoughEnergyToEquip(vehicle.Id, slot.Id, id, out _);
        }
    }

    private bool Fits(string weaponId, WeaponSlotDef socket, IInventoryState vehicle) =>
        game.Get<WeaponManagementService>().GetWeaponDef(weaponId) is { } def
        && def.WeaponType == socket.SlotType && def.StartTier <= vehicle.Tier;

    private IInventoryState? SpareOrBought(ItemType type, Func<string, bool> fits)
    {
        if (Spare(type, fits) is { } spare)
            return spare;

        // Considers only products priced in brass alone and affordable now, so other currencies
        // are never spent here. After the purchase the stock is searched again, which yields the
        // item itself instead of the product.
        string? cheapest = Shop.GetPurchaseOptions(type)
            .Where(option => fits(option.ItemId))
            .Select(option => option.ProductId)
            .Where(product => Shop.GetProductPrice(product) is [{ ItemId: ItemsConstants.CurrencySoft }])
            .Where(product => Shop.CheckCurrencies(Shop.GetProductPrice(product)))
            .MinBy(product => Shop.GetProductPrice(product)[0].Count);
        return cheapest != null && Shop.PurchaseProduct(cheapest) ? Spare(type, fits) : null;
    }

    /// <summary>
    /// Gives null if nothing fits, since MaxBy returns null for an empty sequence of references.
    /// </summary>
    private IInventoryState? Spare(ItemType type, Func<string, bool> fits) =>
        Items.GetItemStates(type).Where(item => !IsInUse(item) && fits(item.ItemId)).MaxBy(Worth);

    private void UpgradeEvenly()
    {
        // Chassis come last, so that they are the last to reach a tier.
        ItemType[] types = [ItemType.Weapon, ItemType.Suspension, ItemType.Chassis];
        // Tier counts before level, so a part at tier 1, level 9 comes before one at tier 2, level
        // 0. On a tie MinBy keeps the first, which is where the order of the types matters.
        while (types.SelectMany(Items.GetItemStates).Where(CanGrow).MinBy(Strength) is { } weakest)
        {
            var before = Strength(weakest);
            Upgrades.UpgradeItem(weakest.Id);
            // An upgrade that changes neither tier nor level would be chosen again without end, so
            // the loop gives up there.
            if (Strength(Items.GetItemState(weakest.ItemId, weakest.Id)!) == before)
                return;
        }

        bool CanGrow(IInventoryState part) => IsInUse(part) && Upgrades.CalculateUpgradePrice(part.Id) is { } price && IsWorthwhile(price);
    }

    /// <summary>
    /// While saving with 50,000 brass, an upgrade may cost up to 5,000. The limit looks at the
    /// first entry of the price only, and does not apply if that is another currency.
    /// </summary>
    private bool IsWorthwhile(IReadOnlyList<InventoryItemData> price) => Shop.CheckCurrencies(price)
        && (!IsSaving || price[0] is not { ItemId: ItemsConstants.CurrencySoft, Count: var brass }
            || brass <= ShareWhileSaving * Items.GetItemCount(ItemsConstants.CurrencySoft));

    /// <summary>
    /// Puts tier, level and rarity on one scale of levels. Tier 1, level 3, rarity 2 gives 11 + 3 +
    /// 8 = 22, the same as tier 2, level 0, rarity 0.
    /// </summary>
    private int Worth(IInventoryState item) =>
        LevelsInTier * item.Tier + item.UpgradeLevel + LevelsInRarity * Items.GetItemRarity(item.ItemId);

    private static (int Tier, int Level) Strength(IInventoryState item) => (item.Tier, item.UpgradeLevel);

    private bool IsInUse(IInventoryState item) => Items.IsItemEquipped(item.ItemId, item.Id);
}
