/*
 * Gathers item, league and workshop signals over a frame and logs them as currency_change,
 * content_unlock, item_unlock, item_remove and league_change events. The handlers fill the pending
 * lists, the claims and the frame's reason; FlushFrame then matches, logs and empties them, so the
 * joining relies on it running once a frame. Battle pass activation is an exception and is logged
 * at once. Tickets are also compared with _knownTickets, which RememberTickets has to set
 * beforehand, to find those restored without a signal.
 */
using Brakmoor.Client.Features;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;
using static Brakmoor.Client.Analytics.AnalyticsText;

namespace Brakmoor.Client.Analytics;

// The signals that change a balance carry no reason, and those that explain a change carry no balance. Both come in the same frame,
// in any order, so they are collected and joined once a frame: a change takes the reason of a claim for the same item and amount,
// or else the reason that the frame's last explaining signal named.
public sealed partial class FirebaseAnalyticsIntegrationService
{
    private const string BattleRewardReason = "battle_reward", LevelRewardReason = "level_reward", ShopPurchaseReason = "shop_purchase";
    private const string TicketRestoreReason = "ticket_restore";

    [Dependency(IsOptional = true)] private readonly TicketModule? _TicketModule = null;

    private readonly List<CurrencyChange> _PendingCurrencyChanges = [];
    private readonly List<CurrencyClaim> _CurrencyClaims = [];
    private readonly List<string> _PendingDeckSlots = [], _PendingUnlocks = [];
    private readonly List<ItemsDisassembledSignal.Item> _PendingRemovals = [];
    private string? _FrameReason, _FrameReasonContext;
    private int? _PendingLeagueBefore, _RatingBefore, _RatingAfter;
    /// <summary>
    /// Not reset with the others, because it is read only when _PendingLeagueBefore is set.
    /// </summary>
    private int _PendingLeagueAfter;

    // The count at the login, plus all changes collected since.
    private int _knownTickets;

    private static int? TicketsIn(TicketModule? module) => (int?)module?.GetItemCount(ItemType.Ticket, ItemsConstants.TicketId);

    private void LoadCurrency()
    {
        Listen<ItemAddedSignal>(OnItemAdded);
        Listen<ItemRemovedSignal>(OnItemRemoved);
        Listen<BattleRewardGivenSignal>(signal => Explain(signal.BattleRewardGiven, BattleRewardReason, null));
        Listen<ItemSoldSignal>(_ => SetFrameReason("sell", null));
        Listen<ProductionStartedSignal>(signal => SetFrameReason("workshop", signal.RecipeId));
        Listen<ProductionBoostedSignal>(_ => SetFrameReason("workshop_boost", null));
        Listen<ProductionProductCollectedSignal>(_ => SetFrameReason("workshop", null));
        Listen<HolidayEventUpgradedSignal>(_ => SetFrameReason("holiday", null));
    }

    private void LoadItems()
    {
        Listen<ItemsDisassembledSignal>(OnItemsDisassembled);
        Listen<LeagueRatingChangedSignal>(OnLeagueRatingChanged);
        Listen<LeagueIdChangedSignal>(OnLeagueIdChanged);
    }

    /// <summary>
    /// Replaces both values, so a context does not outlive the reason that it came with.
    /// </summary>
    private void SetFrameReason(string? reason, string? context)
    {
        _FrameReason = reason;
        _FrameReasonContext = context;
    }

    private void Claim(string itemId, int delta, string reason, string? context)
    {
        if (delta != 0)
            _CurrencyClaims.Add(new CurrencyClaim(itemId, delta, reason, context));
    }

    /// <param name="context">Null for each item's own id.</param>
    /// <param name="factor">The number of purchases, or -1 for a price.</param>
    private void ClaimItems(IEnumerable<InventoryItemData> items, string reason, string? context, int factor = 1)
    {
        // Amount and sign have to equal those of the change: three purchases of 50 claim 150, and
        // a price of 200 with factor -1 claims -200, the delta that a removal collects.
        foreach (var item in items)
            Claim(item.ItemId, item.Count * factor, reason, context ?? item.ItemId);
    }

    /// <summary>Claims the items, and gives the frame the same reason.</summary>
    private void Explain(IEnumerable<InventoryItemData> items, string reason, string? context, int factor = 1)
    {
        ClaimItems(items, reason, context, factor);
        SetFrameReason(reason, context);
    }

    // The rewards come with the experience, long before the menu announces the level. The frame keeps the reason of the experience.
    private void ClaimLevelRewards(int newLevel) => Guard(() => ClaimItems(RewardsForReaching(newLevel), LevelRewardReason, null));

    /// <summary>
    /// Without this starting count, tickets held at the login would look restored: 5 held against 0
    /// known would be logged as a gain of 5.
    /// </summary>
    private void RememberTickets() => _knownTickets = TicketsIn(Find<TicketModule>()) ?? 0;

    private void Collect(CurrencyChange change)
    {
        _PendingCurrencyChanges.Add(change);
        // Keeping the count in step with the signals stops CollectRestoredTickets from reporting
        // the same tickets again.
        if (TypeOf(change.ItemId) == ItemType.Ticket)
            _knownTickets += change.Delta;
    }

    // Tickets that come back with time raise no item signal.
    private void CollectRestoredTickets()
    {
        if (TicketsIn(_TicketModule) is not { } count || count <= _knownTickets)
            return;

        // With 3 known and 5 held, 2 were restored. The claim keeps them from taking the reason of
        // another signal in the frame, and Collect raises the known count to 5, so the next frame
        // finds nothing new.
        int restored = count - _knownTickets;
        Claim(ItemsConstants.TicketId, restored, TicketRestoreReason, null);
        Collect(new CurrencyChange(ItemsConstants.TicketId, restored, count, Refund: false));
    }

    private void OnItemAdded(ItemAddedSignal signal)
    {
        bool isRefund = signal.Reason == ItemAddReason.Refunded;
        switch (TypeOf(signal.Id))
        {
            case ItemType.Currency or ItemType.Ticket:
                // signal.Count is the count before the addition, so 100 with a delta of 20 gives a
                // balance of 120. OnItemRemoved gets the count after the removal and uses it
                // unchanged.
                Collect(new CurrencyChange(signal.Id, signal.Delta, signal.Count + signal.Delta, isRefund));
                break;
            // Only a first copy is an unlock: a count of 0 means that none was held before. A
            // refunded item is not one either.
            case ItemType.Chassis or ItemType.Weapon or ItemType.Suspension or ItemType.Ability or ItemType.PassiveAbility or ItemType.Perk
                when signal.Count == 0 && !isRefund:
                _PendingUnlocks.Add(signal.Id);
                break;
            case ItemType.DeckSlot:
                _PendingDeckSlots.Add(signal.Id);
                break;
            case ItemType.BattlePass:
                LogBattlePassAction("activate", PassLevel);
                break;
        }
    }

    private void OnItemRemoved(ItemRemovedSignal signal)
    {
        if (TypeOf(signal.Id) is ItemType.Currency or ItemType.Ticket)
            Collect(new CurrencyChange(signal.Id, -signal.Delta, signal.Count, Refund: false));
    }

    private void OnItemsDisassembled(ItemsDisassembledSignal signal)
    {
        _PendingRemovals.AddRange(signal.Items);
        SetFrameReason("disassemble", signal.Items is [var only] ? only.ItemId : null);
    }

    private void OnLeagueRatingChanged(LeagueRatingChangedSignal signal)
    {
        // Several changes in a frame merge into one: 100 to 120 and then 120 to 110 gives 100
        // before and 110 after.
        _RatingBefore ??= signal.OldRating;
        _RatingAfter = signal.NewRating;
    }

    private void OnLeagueIdChanged(LeagueIdChangedSignal signal)
    {
        _PendingLeagueBefore ??= signal.OldId;
        _PendingLeagueAfter = signal.NewId;
    }

    private void FlushFrame()
    {
        try
        {
            // Comes first, because it may add to the list that the loop goes through, and adding
            // during the loop would throw.
            CollectRestoredTickets();
            foreach (var change in _PendingCurrencyChanges)
                LogCurrencyChange(change);

            FlushMetaFrame();
            FlushItemsFrame();
        }
        finally
        {
            // Cleared even after an exception, so that the frame's changes do not go out again and
            // its reason does not pass to the next frame.
            _PendingCurrencyChanges.Clear();
            _CurrencyClaims.Clear();
            _PendingDeckSlots.Clear();
            _PendingUnlocks.Clear();
            _PendingRemovals.Clear();
            _PendingLeagueBefore = _RatingBefore = _RatingAfter = null;
            SetFrameReason(null, null);
        }
    }

    private void FlushMetaFrame()
    {
        foreach (string id in _PendingDeckSlots)
            LogEvent("content_unlock", [new("content_id", id), new("content_type", "deck_slot"), new("unlock_source", UnlockSource(id))]);

        foreach (string id in _PendingUnlocks)
            LogEvent("item_unlock", [.. ItemParameters(id), new("unlock_source", UnlockSource(id))]);
    }

    private void FlushItemsFrame()
    {
        foreach (var removal in _PendingRemovals)
            LogRemoval(removal);

        if (_PendingLeagueBefore is not { } leagueBefore)
            return;

        // Without a rating signal in the frame, the current rating serves as both before and
        // after.
        int rating = _RatingAfter ?? CurrentRating;
        LogEvent("league_change",
        [
            new("league_before", LeagueName(leagueBefore)),
            new("league_after", LeagueName(_PendingLeagueAfter)),
            new("reason", _FrameReason == BattleRewardReason ? "match" : _FrameReason ?? OtherReason),
            new("mmr_before", _RatingBefore ?? rating),
            new("mmr_after", rating),
        ]);
    }

    private void LogCurrencyChange(CurrencyChange change)
    {
        // A claim serves one change: of two gains of 50 with a single claim, the first takes the
        // claim and the second falls back on the frame's reason.
        var claim = _CurrencyClaims.Find(each => each.ItemId == change.ItemId && each.Delta == change.Delta);
        if (claim != null)
            _CurrencyClaims.Remove(claim);

        string currency = CurrencyTypeName(change.ItemId);
        if (currency is "soft" or "hard")
            SetUserProperty(currency + "_balance", change.Balance);

        // When a claim matched, its context is used even if it is null, so that the frame's
        // context is not paired with the claim's reason.
        LogEvent("currency_change",
        [
            new("currency_type", currency),
            new("amount", change.Delta),
            new("flow", change.Delta > 0 ? "source" : "sink"),
            new("eco_reason", claim?.Reason ?? UnclaimedReason(change)),
            new("item_id", claim == null ? _FrameReasonContext : claim.Context),
            new("balance", change.Balance),
        ]);
    }

    private void LogRemoval(ItemsDisassembledSignal.Item removal)
    {
        // Takes the gains of the whole frame, so several removals in it list the same ones. Costs
        // are left out.
        var gains =
            from change in _PendingCurrencyChanges
            where change.Delta > 0
            select $"{CurrencyTypeName(change.ItemId)}:{change.Delta}";
        LogEvent("item_remove",
        [
            .. ItemParameters(removal.ItemId),
            new("item_level", removal.Level),
            new("action", "dismantle"),
            new("quantity", removal.Count),
            new("reward", Join(gains)),
        ]);
    }

    private string UnclaimedReason(CurrencyChange change)
    {
        if (change.Refund)
            return "refund";

        // Used only if the frame has no reason: a ticket gained then counts as restored, and a
        // ticket spent as a ranked battle.
        string ticketReason = change.Delta > 0 ? TicketRestoreReason : "ranked_battle";
        return _FrameReason ?? (TypeOf(change.ItemId) == ItemType.Ticket ? ticketReason : OtherReason);
    }

    /// <summary>
    /// The claim is checked first, so a level reward counts as progression even when the frame's
    /// reason is the battle that brought the experience. Claims for unlocked items are still in the
    /// list here, as LogCurrencyChange removes only those that match a currency or ticket change.
    /// </summary>
    private string UnlockSource(string itemId) => _FrameReason switch
    {
        _ when _CurrencyClaims.Exists(claim => claim.ItemId == itemId && claim.Reason == LevelRewardReason) => "progression",
        null => "",
        ShopPurchaseReason or "iap" => "purchase",
        "chest" or "merge" or "offer" or "workshop" or "battle_pass" => _FrameReason,
        _ => "reward",
    };

    private Param[] ItemParameters(string itemId) =>
        [new("item_id", itemId), new("item_type", ToSnakeCase(TypeOf(itemId))), new("item_rarity", Rarity(itemId))];

    private string Rarity(string itemId) => ItemsDefsDict.TryGetValue(itemId, out var item) ? $"rarity_{item.Rarity}" : "";

    private string CurrencyTypeName(string itemId) => TypeOf(itemId) == ItemType.Ticket ? "tickets" : ToSnakeCase(itemId.AsCurrencyType());

    /// <summary>
    /// A price in tickets, or in another item that is not a currency, gives the item's id itself.
    /// </summary>
    private string PayType(string? currencyItemId) =>
        string.IsNullOrEmpty(currencyItemId) ? "free"
        : TypeOf(currencyItemId) == ItemType.Currency ? CurrencyTypeName(currencyItemId)
        : currencyItemId;

    /// <param name="Balance">After the change.</param>
    private readonly record struct CurrencyChange(string ItemId, int Delta, long Balance, bool Refund);

    /// <summary>
    /// A class and not a struct, so that Find returns null when nothing matches. Remove compares by
    /// value, which does no harm because equal claims are interchangeable.
    /// </summary>
    private sealed record CurrencyClaim(string ItemId, int Delta, string Reason, string? Context);
}
