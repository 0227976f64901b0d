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
    [Dependency] private readonly AccountInfoModule _AccountInfoModule = null!;

    public ItemType[] SupportedItemTypes { get; } = [ItemType.Chest];

    /// <summary>Expired points are still counted, until the next chest is opened.</summary>
    public int ChestPoints => (int)_ItemRoutingModule.GetItemCount(ItemsConstants.CurrencyMegaKeys);

    public int MegaChestCost =>
        _PurchaseModule.GetPrice(ItemsConstants.MegaChestId)?[0].Count
        ?? throw new InvalidOperationException($"{ItemsConstants.MegaChestId} has no price.");

    /// <summary>In ticks.</summary>
    public long GetMegaChestPointsTimeLeft(DateTime currentTime) =>
        ChestPoints < 1 ? 0 : Math.Clamp(State.ChestPointsExpirationTimestamp - currentTime.Ticks, 0, ChestPointsTimeOut.Ticks);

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
        // The month of these points began on a date that no right clock shows.
        if (ChestPoints > 0 && !new DateTime(Math.Max(State.ChestPointsExpirationTimestamp - ChestPointsTimeOut.Ticks, 0)).IsPossible())
            State.ChestPointsExpirationTimestamp = (CommandTimestamp + ChestPointsTimeOut).Ticks;

        if (!CommandTimestamp.IsWithin(State.ExpiredPointsExpirationTimestamp, ChestPointsTimeOut))
            return;

        // Only a clock that was ahead has ended the month of these points.
        _ItemRoutingModule.AddItem(new InventoryItemData(ItemsConstants.CurrencyMegaKeys, State.ExpiredPoints));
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

    /// <summary>The first point starts the month; later ones do not extend it, unless the clock may be behind.</summary>
    private void AddPoints(int points)
    {
        bool isOver = GetMegaChestPointsTimeLeft(CommandTimestamp) == 0;
        if (isOver)
        {
            State.ExpiredPoints = ChestPoints;
            State.ExpiredPointsExpirationTimestamp = State.ChestPointsExpirationTimestamp;
            _ItemRoutingModule.RemoveItem(new InventoryItemData(ItemsConstants.CurrencyMegaKeys, ChestPoints));
        }

        // Counted from a clock that is behind, the month could be over as soon as it is put right.
        long latest = _AccountInfoModule.LatestTick;
        if (isOver || latest > CommandTimestamp.Ticks)
            State.ChestPointsExpirationTimestamp = latest + ChestPointsTimeOut.Ticks;

        _ItemRoutingModule.AddItem(new InventoryItemData(ItemsConstants.CurrencyMegaKeys, points));
    }
}
