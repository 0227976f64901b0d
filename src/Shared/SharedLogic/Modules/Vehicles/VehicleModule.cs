using log4net;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>The player's garage: the owned vehicles, what is mounted on them, and the deck that goes into battle.</summary>
public sealed partial class VehicleModule : SharedLogicModule<VehicleModuleState>, IDependent, ILoadableModule,
    IItemTypeStorage, IInventoryStateHolder, IOwnedIdStorage, IUpgradableItemStorage, IItemAvailabilityProvider
{
    private static readonly ILog _log = LogManager.GetLogger(typeof(VehicleModule));

    [Dependency] private readonly List<ChassisDef> _ChassisDefs = null!;
    [Dependency] private readonly Dictionary<string, ChassisDef> _ChassisDefsDict = null!;
    [Dependency] private readonly List<WeaponSlotDef> _WeaponSlotDefs = null!;
    [Dependency] private readonly List<AbilitySlotDef> _AbilitySlotDefs = null!;
    [Dependency] private readonly List<ChassisEnergyDef> _ChassisEnergyDefs = null!;
    [Dependency] private readonly SuspensionModule _SuspensionModule = null!;
    [Dependency] private readonly WeaponModule _WeaponModule = null!;
    [Dependency] private readonly AbilityModule _AbilityModule = null!;
    [Dependency] private readonly IdAllocationModule _IdAllocationModule = null!;
    [Dependency] private readonly TimeProvider _TimeProvider = null!;

    private readonly Dictionary<string, VehicleState> _VehicleMap = [];

    public VehicleModule()
    {
        VehicleAdded = new(ScheduledActionCaller);
        VehicleRemoved = new(ScheduledActionCaller);
        VehicleAddedToDeck = new(ScheduledActionCaller);
        VehicleRemovedFromDeck = new(ScheduledActionCaller);
        DeckSlotOpened = new(ScheduledActionCaller);
        SuspensionEquippedToVehicle = new(OrderedScheduledActionCaller);
        SuspensionRemovedFromVehicle = new(OrderedScheduledActionCaller);
        WeaponEquippedToVehicle = new(OrderedScheduledActionCaller);
        WeaponRemovedFromVehicle = new(OrderedScheduledActionCaller);
        AbilityEquippedToVehicle = new(OrderedScheduledActionCaller);
        AbilityRemovedFromVehicle = new(OrderedScheduledActionCaller);
    }

    public ScheduledAction<string> VehicleAdded { get; }

    public ScheduledAction<string> VehicleRemoved { get; }

    /// <summary>After the equipment modules, which take the parts of the default vehicles.</summary>
    public override int MakeDefaultStatePriority => 49;

    public ItemType[] SupportedItemTypes { get; } = [ItemType.Chassis, ItemType.DeckSlot];

    ItemType[] IInventoryStateHolder.SupportedItemTypes { get; } = [ItemType.Chassis];

    public ItemType UpgradableItemType => ItemType.Chassis;

    public IReadOnlyList<VehicleState> OwnedVehiclesCopy => State.OwnedVehicles;

    public IReadOnlyDictionary<string, VehicleState> VehicleMap => _VehicleMap;

    public int VehicleCount => State.OwnedVehicles.Count;

    public void OnInjected()
    {
        _SuspensionModule.OnEquippedSuspensionRemoved += RemoveSuspensionFromVehicle;
        _WeaponModule.OnEquippedWeaponRemoved += RemoveWeaponFromSlot;
        _AbilityModule.OnEquippedAbilityRemoved += RemoveAbilityFromSlot;
    }

    public override void MakeDefaultState()
    {
        base.MakeDefaultState();
        foreach (var chassis in _ChassisDefs.Where(chassis => chassis.Default))
            AddVehicle(chassis.Id);

        State.VehiclesDecks.Add(NewDeck(State.OwnedVehicles.FirstOrDefault()?.Id));
    }

    public void Load()
    {
        foreach (var vehicle in State.OwnedVehicles)
            FitToTables(vehicle);

        RebuildCaches();
    }

    public VehicleState? GetVehicle(string? vehicleId) => vehicleId is null ? null : _VehicleMap.GetValueOrDefault(vehicleId);

    public string GetDefaultPassiveAbility(string chassisId) => _ChassisDefsDict[chassisId].DefaultPassiveAbilityId;

    public bool HaveOwnedId(string? ownedId) => GetVehicle(ownedId) is not null;

    public IInventoryState? GetInventoryState(string? ownedId) => GetVehicle(ownedId);

    public IUpgradableDef GetUpgradableDef(string itemId) => _ChassisDefsDict[itemId];

    public bool GetItemAvailability(string itemId, ItemType itemType) =>
        itemType != ItemType.Chassis || _ChassisDefsDict[itemId].IsAvailable(_TimeProvider);

    public void UpgradeItemLevel(string ownedId) => _VehicleMap[ownedId].UpgradeLevel++;

    public void UpgradeItemTier(string ownedId)
    {
        var vehicle = _VehicleMap[ownedId];
        vehicle.Tier++;
        vehicle.UpgradeLevel = 1;
    }

    public long GetItemCount(ItemType type, string itemId) => type switch
    {
        ItemType.Chassis => State.OwnedVehicles.Count(vehicle => vehicle.ItemId == itemId),
        ItemType.DeckSlot => DeckSlots.Count(place => place.Slot.Unlocked),
        _ => throw new ArgumentException($"The garage holds no items of the type {type}.", nameof(type)),
    };

    public bool ItemCanBeAdded(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData) => type switch
    {
        ItemType.Chassis => true,
        ItemType.DeckSlot => DeckSlotToOpen(item.ItemId, transactionData) is { Slot.Unlocked: false },
        _ => false,
    };

    /// <summary>Reports the owned id of the last new vehicle through the transaction data.</summary>
    public void AddItem(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData)
    {
        if (type == ItemType.Chassis)
            transactionData.Add(item.ItemId, new OwnedItemIdData(AddVehicle(item.ItemId, item.Count)));
        else if (type == ItemType.DeckSlot)
            AddDeckSlot(item.ItemId, item.Count, transactionData);
    }

    /// <summary>Removes the named vehicle but still returns false: <see cref="VehicleRemoved"/> is the only event raised.</summary>
    public bool RemoveItem(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData)
    {
        if (type == ItemType.DeckSlot)
            throw new NotImplementedException("A deck slot cannot be taken away.");

        if (type != ItemType.Chassis)
            return false;

        string? ownedId = transactionData.GetSafe<OwnedItemIdData>(item.ItemId)?.ItemOwnedId;
        if (string.IsNullOrEmpty(ownedId))
            throw new ArgumentException("set OwnedItemIdData to remove vehicle");

        RemoveVehicle(_VehicleMap[ownedId]);
        return false;
    }

    protected override void OnStateReplaced()
    {
        // The oldest profiles may lack these lists.
        State.OwnedVehicles ??= [];
        State.VehiclesDecks ??= [NewDeck(State.OwnedVehicles.FirstOrDefault()?.Id)];
        RebuildCaches();
    }

    private string AddVehicle(string id, int count)
    {
        string lastOwnedId = "";
        for (int created = 0; created < count; created++)
            lastOwnedId = AddVehicle(id).Id;

        return lastOwnedId;
    }

    private VehicleState AddVehicle(string id)
    {
        var chassis = _ChassisDefsDict[id];

        // Client and backend must allocate the owned ids in this order: vehicle, suspension, weapons, abilities.
        string ownedId = _IdAllocationModule.AllocateId();
        var vehicle = new VehicleState
        {
            Id = ownedId,
            ItemId = id,
            UpgradeLevel = 1,
            Tier = chassis.StartTier,
            EquippedSuspensionId = _SuspensionModule.AddSuspension(chassis.DefaultSuspensionId),
            WeaponsSlots = [.. _WeaponSlotDefs.Where(def => def.ChassisId == id).Select(def => NewSlot(def, ownedId))],
            AbilitiesSlots = [.. _AbilitySlotDefs.Where(def => def.ChassisId == id).Select(def => NewSlot(def, ownedId))],
        };
        State.OwnedVehicles.Add(vehicle);
        AddToCaches(vehicle);
        VehicleAdded.Schedule(ownedId);
        return vehicle;
    }

    private WeaponSlotState NewSlot(WeaponSlotDef def, string vehicleId) => new()
    {
        Id = def.SlotIndex,
        Unlocked = def.UnlockUpgradeLevel == 0,
        EquippedWeaponId = _WeaponModule.AddEquippedWeapon(def.DefaultWeaponId, vehicleId, def.SlotIndex),
    };

    private AbilitySlotState NewSlot(AbilitySlotDef def, string vehicleId) => new()
    {
        Id = def.SlotIndex,
        Unlocked = def.UnlockUpgradeLevel == 0,
        EquippedAbilityOwnedId = _AbilityModule.AddEquippedAbility(def.DefaultAbilityId, vehicleId, def.SlotIndex),
    };

    private void RemoveVehicle(VehicleState vehicle)
    {
        while (GetVehicleContainingSlot(vehicle.Id, out _) is not null)
            RemoveVehicleFromDeck(vehicle.Id);

        RemoveSuspensionFromVehicle(vehicle.Id);
        AbilitySlots.Remove(vehicle);
        WeaponSlots.Remove(vehicle);
        State.OwnedVehicles.Remove(vehicle);
        _VehicleMap.Remove(vehicle.Id);
        VehicleRemoved.Schedule(vehicle.Id);
    }

    /// <summary>
    /// The tables may have changed since the vehicle was saved. A new weapon slot is added unlocked and empty, and what no longer fits
    /// becomes a spare part.
    /// </summary>
    private void FitToTables(VehicleState vehicle)
    {
        if (!_ChassisDefsDict.TryGetValue(vehicle.ItemId, out var chassis))
        {
            _log.Warn($"The owned vehicle {vehicle.Id} is kept as it is: {vehicle.ItemId} has no definition.");
            return;
        }

        vehicle.Tier = chassis.ClampTier(vehicle.Tier);
        vehicle.UpgradeLevel = chassis.ClampLevel(vehicle.UpgradeLevel);

        var weaponSlots = _WeaponSlotDefs.FindAll(def => def.ChassisId == vehicle.ItemId);
        vehicle.WeaponsSlots.RemoveAll(slot => !weaponSlots.Exists(def => def.SlotIndex == slot.Id));
        foreach (var def in weaponSlots)
        {
            if (vehicle.WeaponsSlots.Find(slot => slot.Id == def.SlotIndex) is not { } slot)
                vehicle.WeaponsSlots.Add(new WeaponSlotState { Id = def.SlotIndex, Unlocked = true });
            else if (!_WeaponModule.FitsIntoSlot(slot.EquippedWeaponId, def.SlotType))
                slot.EquippedWeaponId = "";
        }

        vehicle.AbilitiesSlots.RemoveAll(
            slot => !_AbilitySlotDefs.Exists(def => def.ChassisId == vehicle.ItemId && def.SlotIndex == slot.Id));
    }

    private void RebuildCaches()
    {
        _VehicleMap.Clear();
        _SuspensionModule.ResetEquippedCache();
        WeaponSlots.Clear();
        AbilitySlots.Clear();
        foreach (var vehicle in State.OwnedVehicles)
            AddToCaches(vehicle);
    }

    private void AddToCaches(VehicleState vehicle)
    {
        _VehicleMap.Add(vehicle.Id, vehicle);
        _SuspensionModule.RegisterEquipped(vehicle.EquippedSuspensionId, vehicle.Id);
        WeaponSlots.Add(vehicle);
        AbilitySlots.Add(vehicle);
    }
}
