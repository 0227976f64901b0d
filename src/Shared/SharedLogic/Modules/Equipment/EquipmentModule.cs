/*
 * Manages owned equipment as individual instances, each with its own id, tier and level. The saved
 * list in Owned is the source of truth, and two dictionaries derived from it answer lookups by
 * owned id and counts by item id. Create and RemoveItem change the list and both dictionaries
 * together, and OnStateReplaced rebuilds the dictionaries. Mounting is tracked in a third
 * dictionary that is filled from outside through RegisterEquipped. Subclasses supply the list and
 * decide how the removal of a mounted instance is announced.
 */
using log4net;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>What weapons, suspensions and abilities share: owned instances, their upgrades and where they are mounted.</summary>
public abstract class EquipmentModule<TModuleState, TItem, TDef> : SharedLogicModule<TModuleState>, ILoadableModule, IEquippedIndex,
    IItemTypeStorage, IInventoryStateHolder, IOwnedIdStorage, IUpgradableItemStorage, IItemAvailabilityProvider
    where TModuleState : class, new()
    where TItem : EquipmentState, new()
    where TDef : UpgradableItemDef
{
    private static readonly ILog _log = LogManager.GetLogger(typeof(TItem));

    [Dependency] protected readonly Dictionary<string, TDef> Defs = null!;
    [Dependency] protected readonly IdAllocationModule Ids = null!;
    [Dependency] protected readonly TimeProvider Clock = null!;

    /// <summary>
    /// Holds the same objects as Owned, so an upgrade made through this lookup also changes the
    /// saved state.
    /// </summary>
    private readonly Dictionary<string, TItem> _itemsByOwnedId = [];
    private readonly Dictionary<string, int> _countsByItemId = [];
    /// <summary>
    /// Maps an owned id to its mount. It cannot be rebuilt from Owned, which does not record where
    /// an item is mounted.
    /// </summary>
    private readonly Dictionary<string, (string VehicleId, byte SlotId)> _EquippedInfoCache = [];

    protected EquipmentModule(ItemType itemType)
    {
        UpgradableItemType = itemType;
        SupportedItemTypes = [itemType];
        Added = new(ScheduledActionCaller);
        Removed = new(ScheduledActionCaller);
    }

    public ItemType UpgradableItemType { get; }

    public ItemType[] SupportedItemTypes { get; }

    /// <summary>Before the vehicles, which bring their default parts.</summary>
    public override int MakeDefaultStatePriority => 50;

    protected ScheduledAction<string> Added { get; }

    protected ScheduledAction<string> Removed { get; }

    protected IReadOnlyDictionary<string, TItem> ItemsByOwnedId => _itemsByOwnedId;

    protected abstract List<TItem> Owned { get; }

    /// <summary>
    /// Brings saved tiers and levels back within the limits of the current definitions. The tier
    /// and the level are clamped separately, and items without a definition are left untouched.
    /// </summary>
    public void Load()
    {
        foreach (var item in Owned)
        {
            if (!Defs.TryGetValue(item.ItemId, out var def))
            {
                _log.Warn($"The owned item {item.Id} is kept as it is: {item.ItemId} has no definition.");
                continue;
            }

            item.Tier = def.ClampTier(item.Tier);
            item.UpgradeLevel = def.ClampLevel(item.UpgradeLevel);
        }
    }

    public bool HaveOwnedId(string? ownedId) => Find(ownedId) is not null;

    public IInventoryState? GetInventoryState(string? ownedId) => Find(ownedId);

    public IUpgradableDef GetUpgradableDef(string itemId) => Defs[itemId];

    /// <summary>
    /// Item types other than this module's own count as available. For its own type, an item id
    /// without a definition throws.
    /// </summary>
    public bool GetItemAvailability(string itemId, ItemType itemType) => itemType != UpgradableItemType || Defs[itemId].IsAvailable(Clock);

    public long GetItemCount(ItemType type, string itemId) => _countsByItemId.GetValueOrDefault(itemId);

    public bool ItemCanBeAdded(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData) => true;

    /// <summary>Reports the owned id of the last new instance through the transaction data.</summary>
    public void AddItem(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData)
    {
        // A count of 3 creates three instances but reports only the third id; a count of 0 reports
        // an empty id.
        string lastOwnedId = "";
        for (int created = 0; created < item.Count; created++)
            lastOwnedId = Create(item.ItemId);

        transactionData.Add(item.ItemId, new OwnedItemIdData(lastOwnedId));
    }

    /// <summary>Removes the one instance that the transaction data names, whatever the count.</summary>
    public bool RemoveItem(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData)
    {
        string? ownedId = transactionData.GetSafe<OwnedItemIdData>(item.ItemId)?.ItemOwnedId;
        if (string.IsNullOrEmpty(ownedId))
            return false;

        if (_itemsByOwnedId.Remove(ownedId, out var instance))
        {
            Owned.Remove(instance);
            // Lowers the count under the instance's own item id, which is the key that AddToCaches
            // raised.
            _countsByItemId[instance.ItemId]--;
        }

        // Runs after the instance and its mount have left the lookups, so a listener already sees
        // the item as neither owned nor equipped.
        if (_EquippedInfoCache.Remove(ownedId, out var place))
            NotifyEquippedRemoved(place.VehicleId, place.SlotId);

        Removed.Schedule(ownedId);
        return true;
    }

    public void UpgradeItemLevel(string ownedId) => _itemsByOwnedId[ownedId].UpgradeLevel++;

    /// <summary>
    /// The level restarts with each tier: tier 2 at level 10 becomes tier 3 at level 1. No upper
    /// limit is checked here or in UpgradeItemLevel, and an unknown owned id throws in both.
    /// </summary>
    public void UpgradeItemTier(string ownedId)
    {
        var item = _itemsByOwnedId[ownedId];
        item.Tier++;
        item.UpgradeLevel = 1;
    }

    public bool IsEquipped(string ownedId) => _EquippedInfoCache.ContainsKey(ownedId);

    /// <summary>
    /// Test VehicleId for null to detect an unmounted item, since slot 0 is also the default slot
    /// of a mounted one.
    /// </summary>
    public (string? VehicleId, byte SlotId) GetEquippedInfo(string ownedId) => _EquippedInfoCache.GetValueOrDefault(ownedId);

    /// <summary>
    /// The first registration wins. To move an item, unregister it first, or the old place stays
    /// and this returns false.
    /// </summary>
    public virtual bool RegisterEquipped(string ownedId, string vehicleOwnedId, byte slotId = 0) =>
        _EquippedInfoCache.TryAdd(ownedId, (vehicleOwnedId, slotId));

    public bool UnregisterEquipped(string ownedId) => _EquippedInfoCache.Remove(ownedId);

    public void ResetEquippedCache() => _EquippedInfoCache.Clear();

    /// <summary>Notifies the vehicle module, inside the running command, that a mounted instance was removed.</summary>
    protected abstract void NotifyEquippedRemoved(string vehicleId, byte slotId);

    /// <summary>
    /// Clearing comes first because AddToCaches throws on an owned id that is already present.
    /// Mounts are not touched here.
    /// </summary>
    protected override void OnStateReplaced()
    {
        _itemsByOwnedId.Clear();
        _countsByItemId.Clear();
        foreach (var item in Owned)
            AddToCaches(item);
    }

    protected TItem? Find(string? ownedId) => ownedId is null ? null : _itemsByOwnedId.GetValueOrDefault(ownedId);

    protected TDef DefOf(string ownedId) => Defs[_itemsByOwnedId[ownedId].ItemId];

    protected string Create(string itemId)
    {
        // Looked up before anything changes, so an unknown item id throws without using up an id
        // or leaving a partial instance.
        var def = Defs[itemId];
        var item = new TItem { Id = Ids.AllocateId(), ItemId = itemId, UpgradeLevel = 1, Tier = def.StartTier };
        AddToCaches(item);
        Owned.Add(item);
        Added.Schedule(item.Id);
        return item.Id;
    }

    /// <summary>Without an item id nothing is created and the owned id is empty.</summary>
    protected string CreateEquipped(string? itemId, string vehicleId, byte slotId)
    {
        if (string.IsNullOrEmpty(itemId))
            return "";

        // The instance must exist before it is registered, because an override of RegisterEquipped
        // may refuse an id that is not owned.
        string ownedId = Create(itemId);
        RegisterEquipped(ownedId, vehicleId, slotId);
        return ownedId;
    }

    private void AddToCaches(TItem item)
    {
        _itemsByOwnedId.Add(item.Id, item);
        _countsByItemId[item.ItemId] = _countsByItemId.GetValueOrDefault(item.ItemId) + 1;
    }
}
