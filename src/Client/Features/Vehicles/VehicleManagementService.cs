/*
 * Reads vehicles and decks from _VehicleModule and turns them into states, descriptors and stats
 * for the rest of the client. The lookups behind states, descriptors and chassis ids go through
 * Find, which treats a vehicle whose chassis has no entry in _VehicleDefs as absent. Vehicle
 * states are handed out as deep copies, so callers do not edit the module's data through them.
 * GetVehicleDescriptor joins a vehicle with its parts from the other services, and the stats are
 * built on that descriptor. Load registers the service with _ItemsService for chassis items, and
 * Unload takes it out again.
 */
using Brakmoor.Client.Ui.Framework;
using Common.Core.Features.Stats;
using MorvelLib.SharedLogic.Modules;
using QV.UI;
using QV.UI.Menu;

namespace Brakmoor.Client.Features;

/// <summary>The player's vehicles and deck: queries and changes their loadouts, and fires a signal for every change.</summary>
public sealed partial class VehicleManagementService : ILoadableService, IUnloadableService, IInventoryStateProvider, IEquippedStateProvider
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly ILocalization _Localization = null!;
    [Dependency] private readonly IStatsService _StatsService = null!;
    [Dependency] private readonly ItemsService _ItemsService = null!;
    [Dependency] private readonly SuspensionManagementService _SuspensionManagementService = null!;
    [Dependency] private readonly WeaponManagementService _WeaponManagementService = null!;
    [Dependency] private readonly AbilityManagementService _AbilityManagementService = null!;
    [Dependency] private readonly Dictionary<string, ChassisDef> _VehicleDefs = null!;
    [Dependency] private readonly List<WeaponSlotDef> _WeaponSlotDefs = null!;
    [Dependency] private readonly VehicleModule _VehicleModule = null!;

    /// <summary>Without those that newer tables no longer define: they stay owned, but are not shown.</summary>
    public IReadOnlyList<VehicleState> OwnedVehicles => [.. Owned.Select(vehicle => vehicle.DeepCopy())];

    /// <summary>
    /// Unlike VehicleDeckState, this keeps the ids of vehicles whose chassis is no longer defined,
    /// so an id found here can still give null from GetVehicleState.
    /// </summary>
    public IReadOnlyList<VehiclesDeckState> VehiclesDecks => [.. _VehicleModule.VehiclesDecksCopy.Select(deck => deck.DeepCopy())];

    /// <summary>The only deck that the game uses.</summary>
    public VehiclesDeckState VehicleDeckState => new()
    {
        VehiclesSlots = _VehicleModule.VehiclesDecksCopy[0].VehiclesSlots.ConvertAll(slot => new VehiclesDeckSlotState
        {
            OwnedVehicleId = Find(slot.OwnedVehicleId)?.Id,
            Unlocked = slot.Unlocked,
        }),
    };

    /// <summary>
    /// The filter runs again on each enumeration and yields the states without a deep copy, so
    /// members that hand them out copy them first.
    /// </summary>
    private IEnumerable<VehicleState> Owned => _VehicleModule.OwnedVehiclesCopy.Where(IsDefined);

    public void Load()
    {
        Listen();
        _ItemsService.RegisterInventoryStateProvider(ItemType.Chassis, this);
        _ItemsService.RegisterEquippedStateProvider(ItemType.Chassis, this);
    }

    public void Unload()
    {
        StopListening();
        _ItemsService.UnregisterInventoryStateProvider(ItemType.Chassis);
        _ItemsService.UnregisterEquippedStateProvider(ItemType.Chassis);
    }

    public VehicleState? GetVehicleState(string? ownedVehicleId) => Find(ownedVehicleId)?.DeepCopy();

    public VehicleDescriptor? GetVehicleDescriptor(string? ownedVehicleId)
    {
        // Past this check the chassis is known to be in _VehicleDefs, because Find returns only
        // defined vehicles, so the indexer below finds its key.
        if (GetVehicleState(ownedVehicleId) is not { } vehicle)
            return null;

        var suspension = _SuspensionManagementService.GetState(vehicle.EquippedSuspensionId);
        // ConvertAll keeps one entry per slot, with null where no weapon is found, so an index
        // means the same slot in the weapons, their defs and WeaponsSlots. Slots [none, A] must
        // stay [null, A]; dropping the null would move A to slot 0.
        var weapons = vehicle.WeaponsSlots.ConvertAll(slot => _WeaponManagementService.GetWeapon(slot.EquippedWeaponId));
        var abilities = vehicle.AbilitiesSlots.ConvertAll(slot => _AbilityManagementService.GetAbility(slot.EquippedAbilityOwnedId));
        return new VehicleDescriptor(
            vehicle,
            _VehicleDefs[vehicle.ItemId],
            suspension,
            suspension == null ? null : _SuspensionManagementService.GetSuspensionDef(suspension.ItemId),
            weapons,
            weapons.ConvertAll(weapon => weapon == null ? null : _WeaponManagementService.GetWeaponDef(weapon.ItemId)),
            abilities,
            abilities.ConvertAll(ability => ability == null ? null : _AbilityManagementService.GetAbilityDef(ability.ItemId)));
    }

    /// <summary>The stats of chassis and suspension, with those of the weapons and then the abilities as children.</summary>
    public StatsController GetOwnedVehicleStats(string ownedVehicleId)
    {
        var vehicle = RequireDescriptor(ownedVehicleId);
        var stats = _StatsService.CreateVehicleStats(vehicle);
        IInventoryState?[] parts = [.. vehicle.WeaponStates, .. vehicle.AbilitiesStates];
        // OfType skips the nulls left by empty slots. Weapons [A, null] and abilities [null, B]
        // give two children, A and then B.
        stats.AddChildren(parts.OfType<IInventoryState>().Select(part => _StatsService.CreateStatsController(part.ToStatsDescriptor())));
        return stats;
    }

    public IEnumerable<IPassiveAbilityHolder> GetVehiclePassiveAbilityHolders(VehicleDescriptor vehicle) => [vehicle.Def];

    public IEnumerable<IPassiveAbilityHolder> GetVehiclePassiveAbilityHolders(string vehicleOwnedId) =>
        GetVehiclePassiveAbilityHolders(RequireDescriptor(vehicleOwnedId));

    public string GetChassisDefaultPassiveAbility(string chassisId) => _VehicleModule.GetDefaultPassiveAbility(chassisId);

    /// <summary>
    /// The list mixes the slots of different chassis, so both values have to match. The id is
    /// compared with SlotIndex, not with the position in the list.
    /// </summary>
    public WeaponSlotDef? GetSlotDef(string chassisId, int id) =>
        _WeaponSlotDefs.Find(slot => slot.ChassisId == chassisId && slot.SlotIndex == id);

    /// <summary>How many vehicles of this chassis the player owns.</summary>
    public int GetVehiclesCount(string id) => Owned.Count(vehicle => vehicle.ItemId == id);

    public IEnumerable<InventoryItemWidgetData> GetOwnedItems() => this.GetStates()
        .Select(vehicle => new InventoryItemDescriptor(vehicle, equipped: null))
        .Select(descriptor => new InventoryItemWidgetData(descriptor, showInfo: false, fullRP: false));

    /// <summary>Returns an empty string for a vehicle that the player does not own.</summary>
    public string GetChassisId(string? uniqueVehicleId) => Find(uniqueVehicleId)?.ItemId ?? "";

    /// <summary>
    /// Goes to VehicleMap directly, without the definition check in Find, so the id must be one
    /// that the map contains.
    /// </summary>
    public SuspensionState? GetVehicleSuspension(string uniqueVehicleId) =>
        _SuspensionManagementService.GetState(_VehicleModule.VehicleMap[uniqueVehicleId].EquippedSuspensionId);

    public bool SuspensionEquippedInVehicle(string uniqueVehicleId) => _VehicleModule.GetSuspensionEquippedInVehicle(uniqueVehicleId);

    public bool WeaponEquippedInSlot(string uniqueVehicleId, byte slotId) =>
        _VehicleModule.GetWeaponEquippedInSlot(uniqueVehicleId, slotId);

    public bool AbilityEquippedInSlot(string uniqueVehicleId, byte slotId) =>
        _VehicleModule.GetAbilityEquippedInSlot(uniqueVehicleId, slotId);

    /// <summary>Returns the vehicle that a part is fitted to. For a loose part: empty if it is a suspension, otherwise null.</summary>
    public string? GetItemOwnerVehicleId(InventoryItemDescriptor itemDescriptor) => itemDescriptor.ItemDef.ItemType switch
    {
        ItemType.Weapon => _WeaponManagementService.GetAttachmentInfo(itemDescriptor.Id).VehicleId,
        ItemType.Suspension => _SuspensionManagementService.GetOwnerId(itemDescriptor.Id),
        ItemType.Ability => _AbilityManagementService.GetAbilityEquippedInfo(itemDescriptor.Id).VehicleId,
        _ => null,
    };

    /// <summary>
    /// The predicate sees the states before they are copied, so it must only read them. The result
    /// is a finished list, which later changes to the inventory do not alter.
    /// </summary>
    public IEnumerable<IInventoryState> GetStates(Func<IInventoryState, bool> predicate) =>
        [.. Owned.Where(vehicle => predicate(vehicle)).Select(vehicle => vehicle.DeepCopy())];

    public IInventoryState? GetState(string? itemOwnedId) => GetVehicleState(itemOwnedId);

    /// <summary>
    /// VehicleDeckState replaces the id of an undefined vehicle with null, so such a vehicle does
    /// not count as equipped even while it holds a slot.
    /// </summary>
    public bool IsEquipped(string ownedId) => VehicleDeckState.VehiclesSlots.Exists(slot => slot.OwnedVehicleId == ownedId);

    private VehicleState? Find(string? ownedVehicleId) =>
        _VehicleModule.GetVehicle(ownedVehicleId) is { } vehicle && IsDefined(vehicle) ? vehicle : null;

    private bool IsDefined(VehicleState vehicle) => _VehicleDefs.ContainsKey(vehicle.ItemId);

    /// <summary>
    /// Also throws for a vehicle that is owned but whose chassis is no longer defined, since Find
    /// hides it.
    /// </summary>
    private VehicleDescriptor RequireDescriptor(string ownedVehicleId) =>
        GetVehicleDescriptor(ownedVehicleId) ?? throw new ArgumentException($"The player owns no vehicle {ownedVehicleId}.");
}
