using CommonProtocol.Constants;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Keeps and opens chests. Each yields one item and some points, and enough points within a month buy the mega chest.</summary>
public sealed class ChestModule : SharedLogicModule<ChestModuleState>, IItemTypeStorage, ITimedModule
{
    public const int ChestPointsTimeOutSeconds = 30 * 24 * 60 * 60;

    /// <summary>Keeps the backend's work for one command small.</summary>
    public const int MaxChestsAtOnce = 50;

    private static readonly TimeSpan ChestPointsTimeOut = TimeSpan.FromSeconds(ChestPointsTimeOutSeconds);

    [Dependency] private readonly Dictionary<string, ChestDef> _ChestDefs = null!;
    [Dependency] private readonly ItemRoutingModule _ItemRoutingModule = null!;
    [Dependency] private readonly PurchaseModule _PurchaseModule = null!;
    [Dependency] private readonly LootModule _LootModule = null!;

    public ItemType[] SupportedItemTypes { get; } = [ItemType.Chest];

    /// <summary>Expired points are still counted, until the next chest is opened.</summary>
    public int ChestPoints => (int)_ItemRoutingModule.GetItemCount(ItemsConstants.CurrencyMegaKeys);

    public int MegaChestCost =>
        _PurchaseModule.GetPrice(ItemsConstants.MegaChestId)?[0].Count
        ?? throw new InvalidOperationException($"{ItemsConstants.MegaChestId} has no price.");

    /// <summary>In ticks.</summary>
    public long GetMegaChestPointsTimeLeft(DateTime currentTime) =>
        ChestPoints < 1 ? 0 : Math.Max(State.ChestPointsExpirationTimestamp - currentTime.Ticks, 0);

    public bool IsAvailableMegaChest(DateTime currentTime) => GetMegaChestPointsTimeLeft(currentTime) > 0 && ChestPoints >= MegaChestCost;

    public long GetItemCount(ItemType type, string itemId) => State.OwnedChests.GetValueOrDefault(itemId);

    public bool ItemCanBeAdded(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData) =>
        _ChestDefs.ContainsKey(item.ItemId) && GetItemCount(type, item.ItemId).HasRoomFor(item.Count);

    public void AddItem(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData)
    {
        if (item.Count > 0 && ItemCanBeAdded(type, item, transactionData))
            State.OwnedChests[item.ItemId] = State.OwnedChests.GetValueOrDefault(item.ItemId) + item.Count;
    }

    /// <summary>Chests are removed only by opening them.</summary>
    public bool RemoveItem(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData) => false;

    public void EndImpossibleWaits()
    {
        if (!CommandTimestamp.IsTooEarlyFor(State.ChestPointsExpirationTimestamp, ChestPointsTimeOut))
            return;

        // The month of these points began while the clock was far ahead. Those before them may have expired only by that clock.
        State.ChestPointsExpirationTimestamp = (CommandTimestamp + ChestPointsTimeOut).Ticks;
        if (State.ExpiredPointsExpirationTimestamp > CommandTimestamp.Ticks)
        {
            State.ChestPointsExpirationTimestamp = State.ExpiredPointsExpirationTimestamp;
            _ItemRoutingModule.AddItem(new InventoryItemData(ItemsConstants.CurrencyMegaKeys, State.ExpiredPoints));
        }

        State.ExpiredPoints = 0;
    }

    /// <summary>Returns the loot, or null if there was no chest to open. Chests beyond the limit wait for the next command.</summary>
    [SharedCommand]
    private List<InventoryItemData>? OpenAllChests(string chestId)
    {
        int owned = State.OwnedChests.GetValueOrDefault(chestId);
        if (owned <= 0 || !_ChestDefs.TryGetValue(chestId, out var chest))
            return null;

        var loot = new List<InventoryItemData>();
        for (int left = Math.Min(owned, MaxChestsAtOnce); left > 0; left--)
        {
            State.OwnedChests[chestId]--;
            loot.AddRange(_LootModule.GenerateLoot(chest.LootPoolId, itemCount: 1, transferReward: true));
            AddPoints(chest.MegaChestPoints);
        }

        return loot;
    }

    /// <summary>The first point starts the month; later ones do not extend it.</summary>
    private void AddPoints(int points)
    {
        if (GetMegaChestPointsTimeLeft(CommandTimestamp) == 0)
        {
            State.ExpiredPoints = ChestPoints;
            State.ExpiredPointsExpirationTimestamp = State.ChestPointsExpirationTimestamp;
            State.ChestPointsExpirationTimestamp = (CommandTimestamp + ChestPointsTimeOut).Ticks;
            _ItemRoutingModule.RemoveItem(new InventoryItemData(ItemsConstants.CurrencyMegaKeys, ChestPoints));
        }

        _ItemRoutingModule.AddItem(new InventoryItemData(ItemsConstants.CurrencyMegaKeys, points));
    }
}
