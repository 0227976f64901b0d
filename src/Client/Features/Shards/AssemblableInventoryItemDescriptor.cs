using Common.Core.Features.Shards;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI;

/// <summary>The player's shards of one kind, with the means to complete and assemble them.</summary>
public sealed class AssemblableInventoryItemDescriptor(ItemDef shardDef, int count, ItemDef assembledDef, ShardsService service)
    : InventoryItemDescriptor(shardDef, count, itemState: null)
{
    public event Action? OnCountUpdated
    {
        add => service.AddShardCountListener(ItemDef.Id, value);
        remove => service.RemoveShardCountListener(ItemDef.Id, value);
    }

    public ItemDef AssembledItemDef { get; set; } = assembledDef;

    /// <summary>The number collected right now. Reading it also refreshes <see cref="InventoryItemDescriptor.Count"/>.</summary>
    public int CurrencShardCount
    {
        get
        {
            Count = service.GetCurrentCount(ItemDef.Id);
            return Count;
        }
    }

    public int RequiredAmount => Shard.AmountRequired;

    /// <summary>How many must be collected before the rest can be bought.</summary>
    public int MinRequiredAmount => Shard.MinAmountRequired;

    public int AssembledAmount => Shard.AssembledItemAmount;

    public bool Ready => CurrencShardCount >= RequiredAmount;

    /// <summary>Whether <see cref="GetItem"/> can succeed: the set is complete, or the missing shards may be bought.</summary>
    public bool CanGetItem => Ready || CurrencShardCount >= MinRequiredAmount;

    public List<InventoryItemData> AssemblePrice => service.GetAssemblePrice(ItemDef.Id);

    public InventoryItemDescriptor AssembledDescriptor => new(AssembledItemDef, AssembledAmount, itemState: null);

    private ShardDef Shard => service.GetShardDef(ItemDef.Id) ?? throw new KeyNotFoundException($"{ItemDef.Id} is not a shard.");

    public void ClaimItem(Action<bool>? callback, bool showWindow)
    {
        bool isAssembled = service.TryAssembleShard(ItemDef.Id, showWindow);
        callback?.Invoke(isAssembled);
    }

    /// <summary>Buys the missing shards and assembles the item. Always calls back.</summary>
    public void TryFillUp(bool showWindow, Action<bool>? callback)
    {
        if (!service.TryPurchaseShards(ItemDef.Id, showWindow, callback))
            callback?.Invoke(false);
    }

    /// <summary>Assembles the item, buying missing shards first. Always calls back.</summary>
    public void GetItem(bool showWindow, Action<bool>? callback)
    {
        if (Count < RequiredAmount)
            TryFillUp(showWindow, callback);
        else
            ClaimItem(callback, showWindow);
    }

    public void InteractionViewed() => service.InteractionPresented(ItemDef.Id);
}
