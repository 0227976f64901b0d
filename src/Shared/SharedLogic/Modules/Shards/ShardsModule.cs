/*
 * Stores shard counts in State.OwnedShards and looks them up through _shardsLibrary, a dictionary
 * over the same ShardState objects. OnStateReplaced rebuilds the dictionary, and AddShardState
 * extends list and dictionary together, so they must never be changed separately. Items arrive and
 * leave through AddItem and RemoveItem, which both end in Change, where the count moves and
 * listeners are notified. Assembling goes through ItemRoutingModule for the shards as well as for
 * the finished item.
 */
namespace MorvelLib.SharedLogic.Modules;

/// <summary>Counts the player's shards and assembles a full set into the item that it builds.</summary>
public sealed class ShardsModule : SharedLogicModule<ShardsModuleState>, IItemTypeStorage, IItemAvailabilityProvider
{
    [Dependency] private readonly Dictionary<string, ShardDef> _ShardDefs = null!;
    [Dependency] private readonly ItemRoutingModule _ItemRoutingModule = null!;
    [Dependency] private readonly ItemAvailabilityModule _ItemAvailabilityModule = null!;

    /// <summary>
    /// An index, not saved itself: the state's list is what persists, and changing a ShardState
    /// here changes the saved one.
    /// </summary>
    private Dictionary<string, ShardState> _shardsLibrary = [];

    public ShardsModule()
    {
        AssembleAttempted = new(ScheduledActionCaller);
        ShardCountChanged = new(ScheduledActionCaller);
    }

    public enum AseembleAttemptOutcome
    {
        Success = 0,
        NotEnoughShards = 1,
        RemoveShardsFailed = 2,
        AddItemFailed = 3,
    }

    public ScheduledAction<string, AseembleAttemptOutcome> AssembleAttempted { get; }

    public ScheduledAction<string> ShardCountChanged { get; }

    public ItemType[] SupportedItemTypes { get; } = [ItemType.Shard];

    public IReadOnlyDictionary<string, ShardState> ShardsLibrary => _shardsLibrary;

    /// <summary>
    /// Returns 0 for a shard that was never held and for an unknown id alike.
    /// </summary>
    public int GetCollectedAmount(string shardId) => _shardsLibrary.GetValueOrDefault(shardId)?.CollectedCount ?? 0;

    /// <summary>
    /// GetShardState returns null for an unknown id, so the definition lookup after it cannot fail.
    /// With 30 required, 29 shards give false and 30 give true.
    /// </summary>
    public bool ReadyToAssemble(string shardId) =>
        GetShardState(shardId) is { } shards && shards.CollectedCount >= _ShardDefs[shardId].AmountRequired;

    /// <summary>Returns null for an unknown shard. A new state is saved only while a command runs.</summary>
    public ShardState? GetShardState(string shardId, bool newIfNone = false)
    {
        if (!_ShardDefs.ContainsKey(shardId))
            return null;

        // When the shard has no entry and newIfNone is false, the failed lookup leaves null in
        // shards, and that null is returned.
        if (_shardsLibrary.TryGetValue(shardId, out var shards) || !newIfNone)
            return shards;

        // Outside a command the caller gets a detached object with count 0; changes to it reach
        // neither the list nor the dictionary.
        return IsCommandRunning ? AddShardState(shardId) : new ShardState { Id = shardId };
    }

    /// <summary>
    /// A shard is available only if its own row says so and the item that it builds is available
    /// too.
    /// </summary>
    public bool GetItemAvailability(string itemId, ItemType itemType) =>
        itemType == ItemType.Shard
        && _ShardDefs.GetValueOrDefault(itemId) is { Available: true } def
        && _ItemAvailabilityModule.GetItemAvailability(def.AssembledItemId);

    public long GetItemCount(ItemType type, string itemId) => type == ItemType.Shard ? GetShardState(itemId)?.CollectedCount ?? 0 : 0;

    public bool ItemCanBeAdded(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData) =>
        type == ItemType.Shard && _ShardDefs.ContainsKey(item.ItemId) && GetItemCount(type, item.ItemId).HasRoomFor(item.Count);

    /// <summary>
    /// Repeats the check of ItemCanBeAdded, so a count below 1, an unknown shard or a lack of room
    /// leaves the state unchanged without an error. The first shard of a kind creates its entry.
    /// </summary>
    public void AddItem(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData)
    {
        if (item.Count > 0 && ItemCanBeAdded(type, item, transactionData))
            Change(GetShardState(item.ItemId) ?? AddShardState(item.ItemId), item.Count);
    }

    public bool RemoveItem(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData)
    {
        // All or nothing: with 5 shards held, a request for 6 removes none. Passing this check
        // also proves that the entry exists, because a missing one counts as 0, so the indexer
        // below cannot throw.
        if (item.Count < 1 || GetItemCount(type, item.ItemId) < item.Count)
            return false;

        // An entry that drops to 0 stays in the list and the dictionary.
        Change(_shardsLibrary[item.ItemId], -item.Count);
        return true;
    }

    /// <summary>
    /// Must run whenever the state object changes, or lookups would still reach the old objects.
    /// Two entries with the same id make ToDictionary throw.
    /// </summary>
    protected override void OnStateReplaced() => _shardsLibrary = State.OwnedShards.ToDictionary(shards => shards.Id);

    /// <summary>
    /// The outcome is scheduled for listeners on failure as well as on success; the command's own
    /// result only tells whether it succeeded.
    /// </summary>
    [SharedCommand]
    private bool TryAssembleShards(string shardId, TransactionDataContainer? transactionData)
    {
        var outcome = Assemble(shardId, transactionData);
        AssembleAttempted.Schedule(shardId, outcome);
        return outcome == AseembleAttemptOutcome.Success;
    }

    private AseembleAttemptOutcome Assemble(string shardId, TransactionDataContainer? transactionData)
    {
        if (!ReadyToAssemble(shardId))
            return AseembleAttemptOutcome.NotEnoughShards;

        var def = _ShardDefs[shardId];
        var product = new InventoryItemData(def.AssembledItemId, def.AssembledItemAmount);
        // Asked before any shard is removed, so that a player without room for the item keeps the
        // shards.
        if (!_ItemRoutingModule.ItemCanBeAdded(product, transactionData))
            return AseembleAttemptOutcome.AddItemFailed;

        // Takes exactly one set: with 35 held and 30 required, 5 remain. The routing module may
        // refuse, and then the item must not be added.
        if (!_ItemRoutingModule.RemoveItem(new InventoryItemData(shardId, def.AmountRequired), transactionData))
            return AseembleAttemptOutcome.RemoveShardsFailed;

        _ItemRoutingModule.AddItem(product, transactionData.Add(product.ItemId, new ItemChangeSource(Source.Shop)));
        return AseembleAttemptOutcome.Success;
    }

    /// <summary>
    /// The shard must not have an entry yet, since Add on the dictionary throws for a key that is
    /// already present.
    /// </summary>
    private ShardState AddShardState(string shardId)
    {
        var shards = new ShardState { Id = shardId };
        State.OwnedShards.Add(shards);
        _shardsLibrary.Add(shardId, shards);
        return shards;
    }

    /// <summary>
    /// Callers pass a delta that they have checked against the current count; nothing here stops it
    /// from going below zero.
    /// </summary>
    private void Change(ShardState shards, int delta)
    {
        shards.CollectedCount += delta;
        ShardCountChanged.Schedule(shards.Id);
    }
}
