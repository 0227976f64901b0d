/*
 * Holds a copy of the deck with a scene object for each slot, which the hangar's UI, camera and
 * turntable read. Load fills the slots, restores the observed index and then subscribes to
 * signals; Unload unsubscribes. Changes to a slot's model go through UpdateSlotContents, which
 * destroys the old object, builds a vehicle or card and fires HangarSlotUpdatedSignal. Purchases
 * and deck edits happen in other services, so this copy is current only after a refresh.
 */
using System.Diagnostics.CodeAnalysis;
using Assets.Scripts.UI.Menu;
using Brakmoor.Client.Features;
using Brakmoor.Client.Render.Cameras;
using Brakmoor.Client.Ui.Framework;
using Common.Core.Features.Purchasing;
using Common.Core.Features.Stats;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;
using QV.Gameplay.Vehicle;
using QV.UI;

namespace Menu.VehiclesManagement;

/// <summary>Mirrors the player's deck in the hangar, with a vehicle or a card for each slot, and tracks the observed slot.</summary>
public sealed partial class HangarVehicleService : ILoadableService, IUnloadableService, IObservedSlot
{
    public const int TotalSlotCount = 5;

    /// <summary>The preference that remembers which slot the hangar shows.</summary>
    public const string ObservedSlotKey = "ObservedSlot";

    private const float CardRideHeight = 2;

    /// <summary>The camera looks at tall vehicles below their middle, so that their feet stay above the deck's cards.</summary>
    private const float HighestView = 1.8f;

    [Dependency] private readonly HangarVehicleSettings _VehicleInventorySettings = null!;
    [Dependency] private readonly VehicleManagementService _VehicleManagementService = null!;
    [Dependency] private readonly WeaponManagementService _WeaponManagementService = null!;
    [Dependency] private readonly AbilityManagementService _AbilityManagementService = null!;
    [Dependency] private readonly SuspensionManagementService _SuspensionManagementService = null!;
    [Dependency] private readonly PurchaseService _PurchasingService = null!;
    [Dependency] private readonly IResourceLoaderService _ResourceLoaderService = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly World _World = null!;

    /// <summary>
    /// Holds default values until Load runs, with no view objects and no slot marked as locked.
    /// </summary>
    private readonly DeckSlotContents[] _DeckSlots = new DeckSlotContents[TotalSlotCount];
    private readonly DisplayVehicleBuilder _builder = new();

    /// <summary>
    /// The setter checks nothing, though the value is used as an array index. Callers have to keep
    /// it from 0 to TotalSlotCount - 1.
    /// </summary>
    public int ObservedSlotIndex { get; set; }

    /// <summary>The unlocked slots plus the first locked one, which can be observed so that it can be bought.</summary>
    public int ObservableSlotCount =>
        Math.Min(_VehicleManagementService.VehicleDeckState.VehiclesSlots.Count(slot => slot.Unlocked) + 1, TotalSlotCount);

    /// <summary>
    /// Counts built models, so a slot whose descriptor could not be found doesn't count.
    /// </summary>
    public int TotalCarCount => _DeckSlots.Count(slot => slot.StoredVehicle != null);

    public int TotalRP => _DeckSlots.Sum(GetVehicleRP);

    /// <summary>
    /// Computed from the owned vehicle's stats on each read, not stored with the slot.
    /// </summary>
    public int GetObservedVehicleRP => GetVehicleRP(_DeckSlots[ObservedSlotIndex]);

    public VehicleController? ObservedVehicle => GetVehicleFromSlotPoint(ObservedSlotIndex);

    ICameraTarget? IObservedSlot.ObservedVehicle => ObservedVehicle;

    public void Load()
    {
        RefreshVehicles();
        // The saved index may no longer be observable: with two unlocked slots, a saved 4 becomes
        // 2. A missing preference has to end up in range as well.
        ObservedSlotIndex = Math.Clamp(_World.Preferences.GetInt(ObservedSlotKey), 0, ObservableSlotCount - 1);
        // Subscribes last, so no handler runs on slots that are still unfilled.
        Listen();
    }

    public void Unload() => _SignalBus.UnSubscribeFromAll(this);

    public DeckSlotContents GetSlot(int slotIndex) => _DeckSlots[slotIndex];

    /// <summary>The battle force of a vehicle with all its parts; 0 for a card.</summary>
    public int GetVehicleRP(DeckSlotContents slot) => string.IsNullOrEmpty(slot.VehicleId)
        ? 0
        : (int)_VehicleManagementService.GetOwnedVehicleStats(slot.VehicleId).GetBattleForce();

    public VehicleController? GetVehicleFromSlotPoint(int slotPointIndex) => _DeckSlots[slotPointIndex].StoredVehicle;

    public VehicleDescriptor? GetVehicleDescriptorFromSlotPoint(int slotPointIndex) => _DeckSlots[slotPointIndex].StoredDescriptor;

    /// <summary>
    /// Can be null or empty when the slot has no vehicle, so callers have to handle both.
    /// </summary>
    public string? GetVehicleOwnedIdFromSlot(int slotPointIndex) => _DeckSlots[slotPointIndex].VehicleId;

    public StatsController? GetVehicleStats(int slotIndex) => _DeckSlots[slotIndex].StoredVehicle?.StatsController;

    /// <summary>
    /// Creates new stats on each call; a slot without a vehicle gives an empty list.
    /// </summary>
    public List<StatsController> GetWeaponStats(int slotIndex) =>
        _DeckSlots[slotIndex].StoredDescriptor is { } vehicle ? _builder.CreateWeaponStats(vehicle) : [];

    public bool IsSlotLocked(int slotIndex) => _DeckSlots[slotIndex].IsLocked;

    /// <summary>
    /// False for a vehicle outside the deck, since a null index equals no slot number.
    /// </summary>
    public bool IsVehicleInSlot(string vehicleOwnedId, int slotId) => GetSlotIndexByVehicle(vehicleOwnedId) == slotId;

    /// <summary>
    /// Null or empty IDs are turned away first, because they could match a slot without a vehicle.
    /// FindIndex returns -1 when nothing matches, which becomes null here.
    /// </summary>
    public int? GetSlotIndexByVehicle(string? vehicleOwnedId) =>
        !string.IsNullOrEmpty(vehicleOwnedId) && Array.FindIndex(_DeckSlots, slot => slot.VehicleId == vehicleOwnedId) is >= 0 and var index
            ? index
            : null;

    /// <summary>A vehicle can be in only one slot.</summary>
    public bool EquippableInSlot(string vehicleOwnedId, int slotId) => (GetSlotIndexByVehicle(vehicleOwnedId) ?? slotId) == slotId;

    /// <summary>What it costs to unlock the observed slot.</summary>
    public IReadOnlyList<InventoryItemData> GetUnlockedSlotPrice() => GetSlotPrice(ObservedSlotIndex);

    /// <summary>Empty for the first slot, which is free.</summary>
    public IReadOnlyList<InventoryItemData> GetSlotPrice(int slotIndex) =>
        _PurchasingService.GetProductPrice(GetSlotProduct(slotIndex));

    /// <summary>The product that unlocks the observed slot; null for the first slot.</summary>
    public PurchasableInventoryItemDescriptor? GetSlotUnlockDescriptor() =>
        _PurchasingService.GetPurchasableData(GetSlotProduct(ObservedSlotIndex));

    /// <summary>Buys the observed slot without asking, unless it is unlocked already.</summary>
    public void UnlockObservedSlot()
    {
        // A second call after the unlock has been mirrored does nothing, so the slot isn't bought
        // twice.
        if (!IsSlotLocked(ObservedSlotIndex))
            return;

        string product = GetSlotProduct(ObservedSlotIndex);
        var transactionData = new TransactionDataContainer().Add(product, new SlotTransactionData(ObservedSlotIndex, deckId: 0));
        // The slot isn't changed here. ProductPurchasedSignal leads to OnProductPurchased, which
        // refreshes the deck.
        _PurchasingService.PurchaseProduct(product, 1, transactionData);
    }

    /// <summary>
    /// Rebuilds every model, even unchanged ones, and fires a signal for each slot.
    /// RefreshSlotVehicle is enough when one slot has changed.
    /// </summary>
    public void RefreshVehicles()
    {
        var deck = _VehicleManagementService.VehicleDeckState;
        for (int slotIndex = 0; slotIndex < TotalSlotCount; slotIndex++)
            UpdateSlotContents(deck, slotIndex);
    }

    public void RefreshSlotVehicle(int slotIndex) => UpdateSlotContents(_VehicleManagementService.VehicleDeckState, slotIndex);

    /// <summary>
    /// Product keys count from 1 and slots from 0, so slot 2 looks up key 3. A slot without a
    /// product gets the fallback instead of an exception.
    /// </summary>
    private static string GetSlotProduct(int slotIndex) => ItemsConstants.DeckSlotsProductsIds.GetValueOrDefault(slotIndex + 1, "");

    private void UpdateSlotContents(VehiclesDeckState deck, int slotIndex)
    {
        // The deck may have fewer records than the hangar has slots; a missing record gives null
        // and is treated as a locked slot below.
        var record = deck.VehiclesSlots.ElementAtOrDefault(slotIndex);
        var slot = new DeckSlotContents { VehicleId = record == null ? "" : record.OwnedVehicleId, IsLocked = record?.Unlocked != true };
        var point = _VehicleInventorySettings.VehiclesSlotPoint[slotIndex];

        // The old model has to go before its reference is overwritten, or it would stay in the
        // scene with nothing to remove it. On the first load there is none, and IfAlive skips the
        // call.
        _DeckSlots[slotIndex].ViewObject.IfAlive()?.Destroy();
        // The descriptor decides, not the ID: an ID without a descriptor shows a card.
        _DeckSlots[slotIndex] = _VehicleManagementService.GetVehicleDescriptor(slot.VehicleId) is { } descriptor
            ? WithVehicle(slot, descriptor, point)
            : WithCard(slot, point);
        // Fired after the array is written, because listeners read the new contents through
        // GetSlot.
        SignalChange(slotIndex);
    }

    private DeckSlotContents WithVehicle(DeckSlotContents slot, VehicleDescriptor descriptor, HangarVehicleSlotPoint point)
    {
        var vehicle = _builder.CreateVehicle(descriptor, spawnShadow: true, out float rideHeight);
        // The point lies on the floor of the slot, so the vehicle is raised by its own ride
        // height.
        vehicle.Transform.TeleportTo(point.Position + Vector3.UnitY * rideHeight, point.Rotation);
        var view = vehicle.CameraTargetRail.Transform;
        // Caps the camera target's height without raising a low one: with the point at height 0, a
        // target at 2.4 drops to 1.8 and one at 1.2 stays.
        view.Position = view.Position with { Y = MathF.Min(view.Position.Y, point.Position.Y + HighestView) };
        // Fills in the fields that UpdateSlotContents left empty and keeps its ID and lock state.
        return slot with
        {
            ViewObject = vehicle.SceneObject,
            StoredVehicle = vehicle,
            StoredDescriptor = descriptor,
            RideHeight = rideHeight,
        };
    }

    /// <summary>
    /// Leaves StoredVehicle and StoredDescriptor null, which is how other code recognises a slot
    /// without a vehicle.
    /// </summary>
    private DeckSlotContents WithCard(DeckSlotContents slot, HangarVehicleSlotPoint point)
    {
        string path = slot.IsLocked ? Path.HangarCards.Locked : Path.HangarCards.Empty;
        // HangarTurntable also takes no rotation as a card's resting angle, so the two have to
        // agree.
        var card = _ResourceLoaderService.LoadResourceOnScene<HangarSlotFillerCard>(path, point.Position, Quaternion.Identity);
        // If no card was loaded, the slot simply has no view object; users of ViewObject check it
        // with IfAlive.
        return slot with { ViewObject = card?.SceneObject, RideHeight = CardRideHeight };
    }

    /// <summary>
    /// The second argument tells listeners whether the changed slot is the observed one.
    /// </summary>
    private void SignalChange(int slotIndex) =>
        _SignalBus.FireSignal(new HangarSlotUpdatedSignal(slotIndex, slotIndex == ObservedSlotIndex));

    /// <summary>The contents of a slot. The vehicle and descriptor are null while it shows a card.</summary>
    public readonly record struct DeckSlotContents(
        string? VehicleId,
        SceneObject? ViewObject,
        VehicleController? StoredVehicle,
        VehicleDescriptor? StoredDescriptor,
        float RideHeight,
        bool IsLocked);

    /// <summary>Says that deck slots come from buying them in the hangar.</summary>
    public sealed class HangarSlotSourceProvider : IContentSourceProvider
    {
        [Dependency] private readonly Dictionary<string, ItemDef> _ItemDefs = null!;
        [Dependency] private readonly ILocalization _Localization = null!;

        public bool CanSourceItem(string itemId, [NotNullWhen(true)] out IContentSourceInfo? info)
        {
            // An unknown item ID gives null here, which doesn't equal DeckSlot, so the answer is
            // false rather than an exception.
            bool isSlot = _ItemDefs.GetValueOrDefault(itemId)?.ItemType == ItemType.DeckSlot;
            // The info is null exactly when the method returns false, as its NotNullWhen attribute
            // promises to callers.
            info = isSlot ? new BlankContentSourceInfo(Priority: 0, _Localization.Get("Menu/UI/BuySlot/Message"), Icon: "garage") : null;
            return info != null;
        }
    }
}
