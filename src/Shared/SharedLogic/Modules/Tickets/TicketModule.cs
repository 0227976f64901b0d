/*
 * Keeps one ticket count and two deadlines in the state, and compares them with the command time
 * instead of running a timer. UpdateState adds the tickets that have come due and resets the
 * advertisement counter, so the summaries are only as fresh as its last run. RemoveItem restarts
 * the regeneration deadline when a full stock is first used. For battle admissions the state
 * remembers one refund id, while RefundModule holds the refund itself; scheduling, cancelling and
 * executing all pass through SettleRefund.
 */
namespace MorvelLib.SharedLogic.Modules;

/// <summary>Keeps the tickets for rating battles: they regenerate over time and are refunded when a battle did not take place.</summary>
public sealed class TicketModule : SharedLogicModule<TicketModuleState>, IItemTypeStorage, ITimedModule,
    IPerkAttackPoint<TicketMaxCountPerk>
{
    /// <summary>
    /// If no active row has this key, GetValue returns 0 and the maximum consists of the perk bonus
    /// alone.
    /// </summary>
    public const string MaxAmountConfigKey = "max_rating_battle_tickets";
    public const string FillupProductId = "ticket_battle_rating";
    public const int AdPurchaseLimit = 2;

    public static readonly TimeSpan TicksToGain = TimeSpan.FromHours(2);
    public static readonly TimeSpan AdResetTime = TimeSpan.FromHours(2);

    private static readonly TimeSpan _RefundExpiration = TimeSpan.FromHours(4);

    [Dependency] private readonly List<ProductPriceDef> _ProductPriceDefs = null!;
    [Dependency] private readonly ItemRoutingModule _ItemRoutingModule = null!;
    [Dependency] private readonly RefundModule _RefundModule = null!;
    [Dependency] private readonly RemoteConfigModule _RemoteConfigModule = null!;
    [Dependency] private readonly AdsPurchaseModule _AdsPurchaseModule = null!;

    public TicketModule() => TicketsUpdated = new(ScheduledActionCaller);

    public ScheduledAction TicketsUpdated { get; }

    public ItemType[] SupportedItemTypes { get; } = [ItemType.Ticket];
    /// <summary>
    /// Not saved in the state; it holds the bonus of the perk that was attached last, because
    /// AttachPerk replaces the value and does not add to it.
    /// </summary>
    public int MaxCountBuff { get; private set; }

    /// <summary>Tickets regenerate up to this count. Gifts may exceed it.</summary>
    public int GetMaxTicketAmount() => _RemoteConfigModule.GetValue<int>(MaxAmountConfigKey) + MaxCountBuff;

    /// <summary>
    /// Negative when gifts exceed the maximum: 7 tickets with a maximum of 5 give -2, which callers
    /// treat as full.
    /// </summary>
    public int GetMissingTicketAmount() => GetMaxTicketAmount() - State.CurrentCount;

    public (int Count, int Max) GetTicketAmountSummary() => (State.CurrentCount, GetMaxTicketAmount());

    /// <summary>
    /// NextUptick has a meaning for the player only while IsFull is false.
    /// </summary>
    public (bool IsFull, long NextUptick) GetUptick() => (GetMissingTicketAmount() <= 0, State.NextUptick);

    public (bool CanWatch, long ResetTick) GetAdBuySummary() => (State.AdWatches < AdPurchaseLimit, State.AdWatchResetTick);

    public void AttachPerk(TicketMaxCountPerk perk) => MaxCountBuff = perk.AdditionalTickets;

    public void DetachPerk(TicketMaxCountPerk perk) => MaxCountBuff = 0;

    /// <summary>
    /// There is a single kind of ticket, so both arguments are ignored.
    /// </summary>
    public long GetItemCount(ItemType type, string itemId) => State.CurrentCount;

    public bool ItemCanBeAdded(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData) =>
        GetItemCount(type, item.ItemId).HasRoomFor(item.Count);

    /// <summary>
    /// The regeneration maximum is not applied here, which is how gifts can exceed it.
    /// </summary>
    public void AddItem(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData)
    {
        State.CurrentCount += item.Count;
        TicketsUpdated.Schedule();
    }

    public bool RemoveItem(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData)
    {
        if (State.CurrentCount < item.Count)
            return false;

        // Must come before the subtraction, while the stock still counts as full. Afterwards one
        // ticket would be missing, the old deadline would stay, and if it had passed, the next
        // UpdateState would return the ticket at once.
        RestartTimerIfFull();
        State.CurrentCount -= item.Count;
        TicketsUpdated.Schedule();
        return true;
    }

    /// <summary>
    /// Recomputes both deadlines from the command time and the full length of their wait.
    /// </summary>
    public void EndImpossibleWaits()
    {
        State.NextUptick = CommandTimestamp.EndOfWait(State.NextUptick, TicksToGain);
        State.AdWatchResetTick = CommandTimestamp.EndOfWait(State.AdWatchResetTick, AdResetTime);
    }

    /// <summary>Catches up with the time that has passed: no timer runs in the rules.</summary>
    [SharedCommand]
    private void UpdateState()
    {
        long now = CommandTimestamp.Ticks;
        // Each counted watch moves this deadline, so the counter resets two hours after the last
        // one, not after the first.
        if (now >= State.AdWatchResetTick)
            State.AdWatches = 0;

        int countBefore = State.CurrentCount;
        int max = GetMaxTicketAmount();
        // The deadline advances in whole steps, which preserves partly elapsed time. With 2 of 5
        // tickets, a deadline of 10:00 and a command at 13:00, tickets are added for 10:00 and
        // 12:00; the count becomes 4 and the next is due at 14:00.
        while (State.CurrentCount < max && now >= State.NextUptick)
        {
            State.CurrentCount++;
            State.NextUptick += TicksToGain.Ticks;
        }
        if (State.CurrentCount != countBefore)
            TicketsUpdated.Schedule();
        // A stock that has just filled up, or was full already, gets a fresh deadline, so time
        // spent at the maximum earns nothing.
        RestartTimerIfFull();
    }

    [SharedCommand]
    private void AdWatched()
    {
        // With a full stock the watch is not counted either, so the player keeps it for later.
        if (State.AdWatches >= AdPurchaseLimit || GetMissingTicketAmount() <= 0)
            return;

        State.AdWatches++;
        State.AdWatchResetTick = (CommandTimestamp + AdResetTime).Ticks;
        // Runs inside this command as a plain call. The product must exist, since the purchase
        // looks it up with an indexer that throws for a missing key.
        _AdsPurchaseModule.PurchaseProduct(FillupProductId, null, 1);
    }

    [SharedCommand]
    private void ScheduleTicketRefund(string productId)
    {
        if (!IsBattleAdmission(productId))
        {
            Log($"The product {productId} is not a battle admission and cannot be refunded.");
            return;
        }

        // The state has room for one refund id. An older refund is paid out first, because
        // overwriting its id would leave it pending with nothing to settle it by.
        ExecuteTicketRefund();
        State.BattleAdmissionRefundId = _RefundModule.ScheduleRefund(productId, _RefundExpiration, 1);
    }

    /// <summary>
    /// Drops the pending refund without paying, so the admission stays spent.
    /// </summary>
    [SharedCommand]
    private void CancelTicketRefund() => SettleRefund(_RefundModule.DropRefund);

    /// <summary>
    /// Gives the tickets back by executing the pending refund; without one it does nothing.
    /// </summary>
    [SharedCommand]
    private void ExecuteTicketRefund() => SettleRefund(_RefundModule.ExecuteRefund);

    private void SettleRefund(Action<string> settle)
    {
        if (string.IsNullOrEmpty(State.BattleAdmissionRefundId))
            return;

        // RefundModule ignores an id that it no longer holds, so an expired refund pays nothing
        // and its id is still cleared here.
        settle(State.BattleAdmissionRefundId);
        State.BattleAdmissionRefundId = "";
    }

    /// <summary>A refund pays the price whether or not the product was bought, so it must never pay anything but tickets.</summary>
    private bool IsBattleAdmission(string productId)
    {
        var price = _ProductPriceDefs.FindAll(row => row.ProductId == productId);
        // The count is checked because TrueForAll is true for an empty list, and a product without
        // a price would otherwise pass as an admission.
        return price.Count > 0 && price.TrueForAll(row => _ItemRoutingModule.GetItemType(row.CurrencyId) == ItemType.Ticket);
    }

    private void RestartTimerIfFull()
    {
        if (GetMissingTicketAmount() == 0)
            State.NextUptick = (CommandTimestamp + TicksToGain).Ticks;
    }
}
