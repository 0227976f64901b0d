/*
 * Load subscribes handlers that translate signals into three kinds of event, all passed to the
 * outlet by Send, which drops them while analytics are off. Milestones become a
 * GameAnalyticsQuery, whose text is the event's name. Currency changes go through
 * SendResourcesEvent, where the sign of the amount decides the flow, so handlers for spending pass
 * negative numbers. Payments arrive through IAPEvent, which also reports the currencies the
 * product contains. The experiment group is set apart from these, as a dimension.
 */
using Brakmoor.Client.Features;
using CommonProtocol.Constants;
using Menu.UserInfoManagement;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Analytics;

/// <summary>Reports milestones as design events, currency flows as resource events, and payments as business events.</summary>
public sealed class GameAnalyticsIntegrationService : AnalyticsIntegrationService
{
    public const string Outlet = "game_analytics";

    private const string TutorialGameSoftId = "tutorial_game_soft";

    /// <summary>
    /// Null when the service is absent; OnApplicationStart then skips the first session's graphics
    /// event.
    /// </summary>
    [Dependency(IsOptional = true)] private readonly AccountInfoService? _AccountInfoService = null;

    public enum Root
    {
        FirstFunnel = 0,
        Tutorial = 1,
        Account = 2,
        Graphics = 3,
        BattlePass = 4,
        AB = 5,
    }

    /// <summary>
    /// The names of these members and of Root become parts of the event ids, so renaming one starts
    /// a new id in the reports.
    /// </summary>
    public enum Event
    {
        ApplicationStart = 0,
        FirstSceneLoadStart = 1,
        TutorialStart = 2,
        TutorialStepComplete = 3,
        TutorialEnd = 4,
        FirstBattleEnd = 5,
        NewSlotPurchase = 6,
        LevelUp = 7,
        DefaultLevel = 8,
        BattleGraphicsLevel = 9,
    }

    public override void Load()
    {
        Listen<TutorialStartedSignal>(signal => SendTutorialEvent(signal.Id, Event.TutorialStart));
        Listen<TutorialCompleteSignal>(signal => SendTutorialEvent(signal.Id, Event.TutorialEnd));
        Listen<TutorialStepCompletedSignal>(OnTutorialStepCompleted);
        Listen<ItemAddedSignal>(OnItemAdded);
        Listen<ApplicationStartSignal>(_ => OnApplicationStart());
        Listen<FirstSceneLoadStartSignal>(_ => SendFunnelEvent(Event.FirstSceneLoadStart));
        Listen<ProductPurchasedSignal>(OnProductPurchased);
        Listen<ServicePurchasedSignal>(OnServicePurchased);
        Listen<ItemUpgradedSignal>(signal => OnItemUpgraded(signal.Result));
        Listen<BattleRewardGivenSignal>(signal => SendGains(signal.BattleRewardGiven, "BattleReward"));
        Listen<BattleFinishedSignal>(OnBattleFinished);
        Listen<PlayerLevelChangedSignal>(OnPlayerLevelChanged);
        Listen<OfferPurchasedSignal>(signal => SendGains(signal.Success ? OfferItems(signal.OfferId) : [], "DailyReward"));
        Listen<DailyRewardClaimedSignal>(signal => SendGains(signal.Rewards, "DailyReward"));
        Listen<ChestOpenedSignal>(signal => SendGains(signal.Loot, "Chest"));
        Listen<GameStartedSignal>(_ => SendGraphicsEvent(Event.BattleGraphicsLevel));
        Listen<BattlePassLevelChangedSignal>(signal =>
            SendDesignEvent(Query(Root.BattlePass).AddChildren(Event.LevelUp).AddChildren(signal.NewLevel)));
        Listen<ExperimentExposedSignal>(signal =>
            SendDesignEvent(Query(Root.AB).AddChildren(signal.ExperimentId).AddChildren(signal.Variant)));
    }

    /// <summary>
    /// Sent straight to the outlet as a dimension, not as an event, with the group's name instead
    /// of the flag.
    /// </summary>
    public override void SetABGroup(bool inTestGroup) =>
        _AnalyticsOutlet.Send(Outlet, AnalyticsKind.Dimension, "01", ("value", GetExperimentGroupName(inTestGroup)));

    public override void IAPEvent(PurchaseInfo purchaseInfo)
    {
        EngineLog.Info("game analytics business event");
        // Leaves before anything is sent, so neither the payment nor the gains are reported while
        // analytics are off.
        if (!AnalyticsEnabled)
            return;

        string? currency = purchaseInfo.IsoCurrencyCode;
        string id = purchaseInfo.ProductId;
        string? type = GetProductType(id, out _);
        // The amount is in hundredths, so a price of 2.50 gives 250; the cast drops any smaller
        // fraction.
        long cents = (long)(purchaseInfo.LocalizedPrice * 100);
        string cart = purchaseInfo.CartType.ToString();
        EngineLog.Info($"currency {currency}, modifiedRevenue {cents}, type {type}, productId {id}, cartType {cart}");
        Send("business", ("currency", currency), ("amount", cents), ("item_type", type), ("item_id", id), ("cart_type", cart));
        SendGains(ProductItems(id), "IAP");
    }

    public void SendDesignEvent(GameAnalyticsQuery query) => Send(query);

    /// <summary>
    /// Widened because the outlet takes doubles but no floats.
    /// </summary>
    public void SendDesignEvent(GameAnalyticsQuery query, float value) => Send(query, ("value", (double)value));

    /// <summary>
    /// The sign goes into the flow and the amount is never negative: -60 becomes a "Sink" of 60,
    /// and 0 counts as "Source". Widening to long before Math.Abs gives the outlet a type it
    /// accepts and avoids the overflow that int.MinValue would cause.
    /// </summary>
    public void SendResourcesEvent(string? resourceId, int resourceDelta, string? itemType, string itemId) => Send(
        "resource",
        ("flow", resourceDelta < 0 ? "Sink" : "Source"),
        ("currency", $"{resourceId.AsCurrencyType()}"),
        ("amount", Math.Abs((long)resourceDelta)),
        ("item_type", itemType),
        ("item_id", itemId));

    private static GameAnalyticsQuery Query(Root root) => new(root);

    /// <summary>
    /// Values are passed on with their types, so callers must supply only strings, longs, doubles
    /// or null.
    /// </summary>
    private void Send(string name, params (string Name, object? Value)[] parameters)
    {
        if (AnalyticsEnabled)
            _AnalyticsOutlet.Send(Outlet, AnalyticsKind.Event, name, parameters);
    }

    private void SendFunnelEvent(Event step) => SendDesignEvent(Query(Root.FirstFunnel).AddChildren(step));

    private void SendGraphicsEvent(Event when) => SendDesignEvent(Query(Root.Graphics).AddChildren(when).AddChildren($"{GraphicsLevel}"));

    /// <summary>
    /// The soft game tutorial counts as part of the first funnel, giving
    /// "FirstFunnel:TutorialStart"; any other is filed under its own id, as in
    /// "Tutorial:intro:TutorialStart".
    /// </summary>
    private void SendTutorialEvent(string tutorialId, Event step)
    {
        if (tutorialId == TutorialGameSoftId)
            SendFunnelEvent(step);
        else
            SendDesignEvent(Query(Root.Tutorial).AddChildren(tutorialId).AddChildren(step));
    }

    /// <summary>
    /// The item id serves twice, as the currency and as the id of what was gained.
    /// </summary>
    private void SendGains(IEnumerable<InventoryItemData> items, string itemType)
    {
        foreach (var item in CurrenciesAmong(items))
            SendResourcesEvent(item.ItemId, item.Count, itemType, item.ItemId);
    }

    private void OnApplicationStart()
    {
        SendFunnelEvent(Event.ApplicationStart);
        if (_AccountInfoService?.CurrentSessionNumber == 1)
            SendGraphicsEvent(Event.DefaultLevel);
    }

    private void OnTutorialStepCompleted(TutorialStepCompletedSignal signal)
    {
        // For this tutorial only the start and the end are reported, through SendTutorialEvent.
        if (signal.TutorialId == TutorialGameSoftId)
            return;

        // Counted from 1 in the report: step number 0 with the id "move" in "intro" gives
        // "Tutorial:intro:TutorialStepComplete:1_move".
        string step = $"{signal.StepNumber + 1}_{signal.StepId}";
        SendDesignEvent(Query(Root.Tutorial).AddChildren(signal.TutorialId).AddChildren(Event.TutorialStepComplete).AddChildren(step));
    }

    private void OnBattleFinished(BattleFinishedSignal signal)
    {
        // The count is 1 for the first battle alone, so later battles leave the funnel untouched.
        if (signal.BattlesCount == 1)
            SendFunnelEvent(Event.FirstBattleEnd);
    }

    private void OnItemAdded(ItemAddedSignal signal)
    {
        if (TypeOf(signal.Id) == ItemType.DeckSlot)
            SendFunnelEvent(Event.NewSlotPurchase);
    }

    private void OnPlayerLevelChanged(PlayerLevelChangedSignal signal)
    {
        int battles = Find<BattleStatisticsModule>()?.BattlesCount ?? 0;
        // The number of battles is the event's value: reaching level 5 after 12 battles sends
        // "Account:LevelUp:5" with 12. Without the statistics module the value is 0.
        SendDesignEvent(Query(Root.Account).AddChildren(Event.LevelUp).AddChildren(signal.NewLevel), battles);
        SendGains(RewardsForReaching(signal.NewLevel), "LevelReward");
    }

    private void OnProductPurchased(ProductPurchasedSignal signal)
    {
        string? type = GetProductType(signal.ProductId, out bool premium);
        if (premium)
            return;

        var (currencyId, price) = GetProductPrice(signal.ProductId);
        // Negative to mark spending: 3 pieces at 20 give -60, a "Sink" of 60. Premium products
        // have already left above.
        SendResourcesEvent(currencyId, -signal.Count * price, type, signal.ProductId);
    }

    private void OnServicePurchased(ServicePurchasedSignal signal)
    {
        // Each price entry is its own event, so a service paid in two currencies gives two sinks.
        foreach (var price in signal.Price)
            SendResourcesEvent(price.ItemId, -price.Count, "Service", signal.ServiceId);
    }

    private void OnItemUpgraded(UpgradeResult result)
    {
        if (!result.Success)
            return;

        // Only the first price counts. If Price is null or empty, the negated count is null too
        // and falls back to 0, so the upgrade is still reported, with a null resource id passed
        // on.
        var price = result.Price is [var first, ..] ? first : null;
        SendResourcesEvent(price?.ItemId, -price?.Count ?? 0, "Upgrade", result.ItemId);
    }
}
