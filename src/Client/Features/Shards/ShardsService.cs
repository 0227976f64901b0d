using System.Diagnostics.CodeAnalysis;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Common.Core.Features.Purchasing;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;
using QV.UI;

namespace Common.Core.Features.Shards;

/// <summary>Counts the player's shards, assembles full sets and buys the missing ones.</summary>
public sealed class ShardsService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly Dictionary<string, ShardDef> _ShardDefsDict = null!;
    [Dependency] private readonly Dictionary<string, ItemDef> _ItemsDefsDict = null!;
    [Dependency] private readonly PurchaseService _PurchaseService = null!;
    [Dependency] private readonly ItemsAvailabilityService _ItemsAvailabilityService = null!;
    [Dependency] private readonly ShardsModule _ShardsModule = null!;

    private readonly Dictionary<string, Action?> _ShardCountListeners = [];

    public void Load() => _ShardsModule.ShardCountChanged.Subscribe(OnShardCountChanged);

    public void Unload() => _ShardsModule.ShardCountChanged.Unsubscribe(OnShardCountChanged);

    public void AddShardCountListener(string shardId, Action? listener) =>
        _ShardCountListeners[shardId] = _ShardCountListeners.GetValueOrDefault(shardId) + listener;

    public void RemoveShardCountListener(string shardId, Action? listener) =>
        _ShardCountListeners[shardId] = _ShardCountListeners.GetValueOrDefault(shardId) - listener;

    public int GetCurrentCount(string shardId) => _ShardsModule.GetCollectedAmount(shardId);

    public int GetRequiredShardCount(string shardId) => _ShardDefsDict[shardId].AmountRequired;

    public ShardDef? GetShardDef(string shardId) => _ShardDefsDict.GetValueOrDefault(shardId);

    /// <summary>Returns the item that the shard assembles into, or null if either is unknown.</summary>
    public ItemDef? GetShardItemDef(string shardId) =>
        GetShardDef(shardId) is { } shard ? _ItemsDefsDict.GetValueOrDefault(shard.AssembledItemId) : null;

    public IEnumerable<string> GetCompletableShards() => _ShardDefsDict.Keys.Where(IsCompleteable);

    public bool IsCompleteable(string shardId) => GetShardDef(shardId) is { } shard && MissingCount(shard) <= 0;

    /// <summary>Describes the item that the shard assembles into. Null if either is unknown.</summary>
    public InventoryItemDescriptor? GetAssembledDescriptor(string shardId) =>
        GetShardItemDef(shardId) is { } item ? new(item, _ShardDefsDict[shardId].AssembledItemAmount, itemState: null) : null;

    /// <summary>Returns the assembled item for a shard, and any other item as it is.</summary>
    public InventoryItemDescriptor ResolveShard(InventoryItemDescriptor item) => GetAssembledDescriptor(item.ItemDef.Id) ?? item;

    /// <param name="count">A negative count stands for the number collected.</param>
    public AssemblableInventoryItemDescriptor? GetShardDescriptor(string shardId, int count = -1) =>
        GetShardItemDef(shardId) is { } assembled && _ItemsDefsDict.TryGetValue(shardId, out var shard)
            ? new(shard, count < 0 ? GetCurrentCount(shardId) : count, assembled, this)
            : null;

    /// <summary>The available shards that assemble into items of this type.</summary>
    public IEnumerable<AssemblableInventoryItemDescriptor> GetShardDescriptors(ItemType itemType) => _ShardDefsDict.Values
        .Where(shard => shard.Available && GetShardItemDef(shard.Id)?.ItemType == itemType)
        .Where(shard => _ItemsAvailabilityService.GetItemAvailability(shard.AssembledItemId))
        .Select(shard => GetShardDescriptor(shard.Id))
        .OfType<AssemblableInventoryItemDescriptor>();

    /// <param name="showWindow">Whether the new item is shown in the rewards window.</param>
    public bool TryAssembleShard(string shardId, bool showWindow)
    {
        if (GetShardDef(shardId) is not { } shard)
            return false;

        var transactionData = new TransactionDataContainer().Add(shard.AssembledItemId, new ShowReceivedItemData(showWindow));
        return SharedLogicCommand.ShardsModule.TryAssembleShards(shardId, transactionData);
    }

    /// <summary>Offers the missing shards for sale, and assembles the item once none is missing.</summary>
    /// <returns>False, without calling back, if the shard is not sold or fewer than its minimum have been collected.</returns>
    public bool TryPurchaseShards(string shardId, bool showWindow, Action<bool>? callback = null)
    {
        if (GetShardDef(shardId) is not { } shard)
            return false;

        int missing = MissingCount(shard);
        if (missing <= 0)
        {
            Finish(hasAllShards: true);
            return true;
        }

        int perUnit = _PurchaseService.GetProductContents(shard.BuyShardsProduct).Where(row => row.ItemId == shardId).Sum(row => row.Count);
        if (perUnit <= 0 || GetCurrentCount(shardId) < shard.MinAmountRequired)
            return false;

        var transactionData = new TransactionDataContainer().Add(shardId, new ShowReceivedItemData(false));
        _PurchaseService.StartPurchasing(shard.BuyShardsProduct, (missing + perUnit - 1) / perUnit, transactionData, Finish);
        return true;

        void Finish(bool hasAllShards)
        {
            bool isAssembled = hasAllShards && TryAssembleShard(shardId, showWindow);
            callback?.Invoke(isAssembled);
        }
    }

    /// <summary>The price of one product unit for each missing shard. Empty if none is missing or the shard is not sold.</summary>
    public List<InventoryItemData> GetAssemblePrice(string shardId) => GetShardDef(shardId) is { } shard && MissingCount(shard) > 0
        ? _PurchaseService.GetProductPrice(shard.BuyShardsProduct, MissingCount(shard))
        : [];

    public void InteractionPresented(string shardId) => _SignalBus.FireSignal(new ShardsInteractionPresentedSignal(shardId));

    private int MissingCount(ShardDef shard) => shard.AmountRequired - GetCurrentCount(shard.Id);

    private void OnShardCountChanged(string shardId) => _ShardCountListeners.GetValueOrDefault(shardId)?.Invoke();

    /// <summary>Heads an item's sources with how many of its shards the player has.</summary>
    public sealed class ShardCollectionProgressSourceProvider : IContentSourceProvider
    {
        [Dependency] private readonly ShardsService _ShardsService = null!;
        [Dependency] private readonly ILocalization _Localization = null!;

        public bool CanSourceItem(string itemId, [NotNullWhen(true)] out IContentSourceInfo? info)
        {
            info = null;
            if (_ShardsService._ShardDefsDict.Values.FirstOrDefault(def => def.AssembledItemId == itemId) is not { Available: true } shard)
                return false;

            int count = _ShardsService.GetCurrentCount(shard.Id);
            string label = _Localization.Format("Menu/UI/PurchaseItem/ShardPurchaseDescription1", count, shard.AmountRequired);
            info = new ShardProgressSourceInfo(label);
            return true;
        }

        private sealed record ShardProgressSourceInfo(string LabelText) : IContentSourceInfo
        {
            public int Priority => -1;
            public string Icon => "shard";
            public bool CanFollow => false;

            public void FollowSource() { }
        }
    }
}
