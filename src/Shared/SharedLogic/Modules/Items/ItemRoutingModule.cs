namespace MorvelLib.SharedLogic.Modules;

/// <summary>The one way to add, remove and count items: finds the module that stores the item's type and raises its event.</summary>
public sealed class ItemRoutingModule : SharedLogicModule<ItemRoutingModuleState>
{
    [Dependency] private readonly Dictionary<string, ItemDef> _ItemDefs = null!;

    private Dictionary<ItemType, IItemTypeStorage>? _handlersMap;
    private Dictionary<ItemType, IInventoryStateHolder>? _InventoryStateHoldersMap;

    public ItemRoutingModule()
    {
        ItemAdded = new(ScheduledActionCaller);
        ItemRemoved = new(ScheduledActionCaller);
    }

    /// <summary>The results of one grant, refused items among them, and the grant's transaction data.</summary>
    public ScheduledAction<ItemAddResult[], TransactionDataContainer?> ItemAdded { get; }

    /// <summary>The item, how many were removed and how many are left.</summary>
    public ScheduledAction<string, int, long> ItemRemoved { get; }

    internal IReadOnlyDictionary<ItemType, IItemTypeStorage> HandlersMap =>
        _handlersMap ??= SharedLogic.ModulesOfKind<IItemTypeStorage>().ByItemType(storage => storage.SupportedItemTypes);

    private Dictionary<ItemType, IInventoryStateHolder> Holders =>
        _InventoryStateHoldersMap ??= SharedLogic.ModulesOfKind<IInventoryStateHolder>().ByItemType(holder => holder.SupportedItemTypes);

    public ItemType GetItemType(string itemId) => _ItemDefs[itemId].ItemType;

    public int GetItemRarity(string itemId) => _ItemDefs[itemId].Rarity;

    /// <summary>Whether each unit of the item has an owned id and upgrades of its own. All others are only counted.</summary>
    public bool HasInstances(string itemId) => HandlersMap.GetValueOrDefault(GetItemType(itemId)) is IOwnedIdStorage;

    /// <summary>An unknown item counts 0.</summary>
    public long GetItemCount(string itemId) =>
        _ItemDefs.TryGetValue(itemId, out var def) && HandlersMap.TryGetValue(def.ItemType, out var storage)
            ? storage.GetItemCount(def.ItemType, itemId)
            : 0;

    public bool ItemCanBeAdded(InventoryItemData itemData, TransactionDataContainer? container = null)
    {
        var type = GetItemType(itemData.ItemId);
        return HandlersMap.TryGetValue(type, out var storage) && storage.ItemCanBeAdded(type, itemData, container);
    }

    public ItemAddResult AddItem(InventoryItemData itemData, TransactionDataContainer? container = null) =>
        AddItems([itemData], container)[0];

    public ItemAddResult[] AddItems(IEnumerable<InventoryItemData> items, TransactionDataContainer? container = null)
    {
        ItemAddResult[] results = [.. items.Select(item => AddItemNoDispatch(item, container))];
        ItemAdded.Schedule(results, container);
        return results;
    }

    /// <summary>Adds the item without raising an event.</summary>
    public ItemAddResult AddItemNoDispatch(InventoryItemData itemData, TransactionDataContainer? container = null)
    {
        string itemId = itemData.ItemId;
        if (itemData.Count < 0)
        {
            throw new ArgumentException(
                $"ITEM ADD ERROR! Negative amount of {itemId} to add supplied ({itemData.Count}). Use RemoveItem instead.");
        }

        var result = new ItemAddResult
        {
            Id = itemId,
            Delta = itemData.Count,
            Count = GetItemCount(itemId),
            Show = container.GetSafe<ShowReceivedItemData>(itemId)?.ShowReceivedItems ?? false,
            IsRefund = container.GetSafe<ItemRefundedFlag>(itemId) is not null,
            Source = container.GetSafe<ItemChangeSource>(itemId)?.Source ?? Source.Shop,
            Success = ItemCanBeAdded(itemData, container),
        };
        if (!result.Success)
            return result;

        var type = GetItemType(itemId);
        HandlersMap[type].AddItem(type, itemData, container);
        return result;
    }

    public bool RemoveItem(InventoryItemData itemData, TransactionDataContainer? container = null)
    {
        string itemId = itemData.ItemId;
        if (itemData.Count < 0)
        {
            throw new ArgumentException(
                $"ITEM REMOVE ERROR! Negative amount of {itemId} to remove supplied ({itemData.Count}). Use AddItem instead.");
        }

        var type = GetItemType(itemId);
        if (!HandlersMap.TryGetValue(type, out var storage) || !storage.RemoveItem(type, itemData, container))
            return false;

        ItemRemoved.Schedule(itemId, itemData.Count, GetItemCount(itemId));
        return true;
    }

    /// <summary>Removes one unit of the item: the named instance, where the item has instances.</summary>
    public void RemoveInstance(string itemId, string? ownedId) =>
        RemoveItem(new InventoryItemData(itemId, 1), new TransactionDataContainer().Add(itemId, new OwnedItemIdData(ownedId)));

    public IInventoryState? GetInventoryState(string? ownedId) =>
        Holders.Values.Select(holder => holder.GetInventoryState(ownedId)).FirstOrDefault(state => state is not null);

    public IUpgradableDef? GetUpgradableDef(string itemId) => Holders.GetValueOrDefault(GetItemType(itemId))?.GetUpgradableDef(itemId);

    /// <summary>Whether the owned id names an instance of that item; for counted items, whether it is empty.</summary>
    public bool IsOwnedIdValid(string itemId, string? ownedId)
    {
        if (!_ItemDefs.TryGetValue(itemId, out var def) || !HandlersMap.TryGetValue(def.ItemType, out var storage))
            return false;

        return storage is IOwnedIdStorage instances
            ? instances.HaveOwnedId(ownedId) && GetInventoryState(ownedId)?.ItemId == itemId
            : string.IsNullOrEmpty(ownedId);
    }
}
