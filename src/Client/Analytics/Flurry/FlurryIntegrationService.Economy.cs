/*
 * Turns signals about earned, spent, crafted and claimed items into events for SendFlurryEvent,
 * which drops them while analytics are off. The handlers hear nothing until Load has called
 * LoadEconomy, which subscribes them. Gains pass through SendGains, which keeps the currencies and
 * sends one event for each, and prices paid go through SendCurrencySpentEvent. Nothing is stored
 * here: level, league and experiment group are looked up at the moment of sending.
 */
using Brakmoor.Client.Backend;
using Brakmoor.Client.Features;
using Common.Core.Features.Shards;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Analytics;

// Currencies gained and spent, and what the player makes and claims.
public sealed partial class FlurryIntegrationService
{
    /// <summary>
    /// Events carry the member's name as Source, not its number, so renaming a member changes what
    /// is reported.
    /// </summary>
    public enum GainSource
    {
        LevelUp = 0,
        InApp = 1,
        Battle = 2,
        Offer = 3,
        Chest = 4,
        DailyReward = 5,
        BattlePassPremium = 6,
        BattlePassCommon = 7,
    }

    public enum PurchaseSource
    {
        Purchase = 0,
        Upgrade = 1,
        BattlePassBuyLevel = 2,
    }

    /// <summary>
    /// The payment is one event and the currencies inside the product follow as gains, so a product
    /// holding two currencies gives three events.
    /// </summary>
    public override void IAPEvent(PurchaseInfo purchaseInfo)
    {
        SendFlurryEvent(
            "InAppPurchase",
            ("ProductId", purchaseInfo.ProductId),
            ("ProductType", GetProductType(purchaseInfo.ProductId, out _)),
            ("PlayerLevel", CurrentLevel),
            ("PurchaseIndex", Find<InappsPurchaseModule>()?.IAPCount),
            Group);
        SendGains(ProductItems(purchaseInfo.ProductId), GainSource.InApp);
    }

    /// <param name="level">0 for the player's current level.</param>
    public void SendCurrencyGainedEvent(string itemId, int count, GainSource source, int level) => SendFlurryEvent(
        "Currency_Gained",
        ("CurrencyType", itemId),
        ("Source", source),
        ("Amount", count),
        ("PlayerLevel", level != 0 ? level : CurrentLevel),
        Group);

    /// <summary>
    /// Amount is sent as passed and is not multiplied by itemCount here. The interpolation makes
    /// CurrencyType a text in any case: a null from AsCurrencyType would go out as empty text,
    /// while null stays null in the other values.
    /// </summary>
    public void SendCurrencySpentEvent(string? currencyItemId, int count, int itemCount, PurchaseSource source, string itemId) =>
        SendFlurryEvent(
            "CurrencySpent",
            ("CurrencyType", $"{currencyItemId.AsCurrencyType()}"),
            ("Source", source),
            ("ItemId", itemId),
            ("ItemCount", itemCount),
            ("Amount", count),
            ("PlayerLevel", CurrentLevel),
            Group);

    private void LoadEconomy()
    {
        // The level comes from the signal, so the gains are booked on the level just reached,
        // whatever CurrentLevel returns at that moment.
        Listen<PlayerLevelChangedSignal>(signal => SendGains(RewardsForReaching(signal.NewLevel), GainSource.LevelUp, signal.NewLevel));
        Listen<DailyRewardClaimedSignal>(OnDailyRewardClaimed);
        Listen<ChestOpenedSignal>(signal => SendGains(signal.Loot, GainSource.Chest));
        // A failed purchase becomes an empty list, for which SendGains sends nothing.
        Listen<OfferPurchasedSignal>(signal => SendGains(signal.Success ? OfferItems(signal.OfferId) : [], GainSource.Offer));
        // Wrapped in a list of one, the reward passes the same currency filter as other gains, so
        // a claimed item that is no currency sends no event.
        Listen<BattlePassRewardClaimedSignal>(signal => SendGains(
            [new InventoryItemData(signal.RewardItemId, signal.RewardItemCount)],
            signal.IsPremium ? GainSource.BattlePassPremium : GainSource.BattlePassCommon));
        Listen<ProductPurchasedSignal>(OnProductPurchased);
        Listen<ServicePurchasedSignal>(OnServicePurchased);
        Listen<ItemUpgradedSignal>(OnItemUpgraded);
        Listen<BattlePassLevelPurchasedSignal>(OnPassLevelPurchased);
        Listen<BattlePassChallengeRewardClaimedSignal>(OnChallengeRewardClaimed);
        Listen<ProductionStartedSignal>(OnProductionStarted);
        Listen<ItemsMergedSignal>(OnItemsMerged);
        Listen<ItemDisassemledSignal>(OnItemDisassembled);
    }

    /// <summary>
    /// The default level 0 is handed on and makes SendCurrencyGainedEvent use CurrentLevel. Of 50
    /// coins and a weapon only the coins pass the filter, giving one event with Amount 50.
    /// </summary>
    private void SendGains(IEnumerable<InventoryItemData> items, GainSource source, int level = 0)
    {
        foreach (var item in CurrenciesAmong(items))
            SendCurrencyGainedEvent(item.ItemId, item.Count, source, level);
    }

    private void OnDailyRewardClaimed(DailyRewardClaimedSignal signal)
    {
        SendGains(signal.Rewards, GainSource.DailyReward);
        SendFlurryEvent("Daily_bonus_claimed", ("League_id", CurrentLeague), ("PlayerLevel", CurrentLevel), Group);
    }

    private void OnProductPurchased(ProductPurchasedSignal signal)
    {
        // Only the premium flag is wanted here. Premium products and products with a price of 0
        // are not reported as currency spent.
        GetProductType(signal.ProductId, out bool premium);
        var (currencyId, price) = GetProductPrice(signal.ProductId);
        if (!premium && price != 0)
            SendCurrencySpentEvent(currencyId, price, signal.Count, PurchaseSource.Purchase, signal.ProductId);
    }

    private void OnServicePurchased(ServicePurchasedSignal signal)
    {
        foreach (var price in signal.Price)
            SendCurrencySpentEvent(price.ItemId, price.Count, signal.Count, PurchaseSource.Purchase, signal.ServiceId);
    }

    private void OnItemUpgraded(ItemUpgradedSignal signal)
    {
        // The pattern takes the first price alone. It fails on a null result, a failed upgrade and
        // a null or empty Price, so an upgrade without a price sends nothing.
        if (signal.Result is { Success: true, Price: [var price, ..] })
            SendCurrencySpentEvent(price.ItemId, price.Count, 1, PurchaseSource.Upgrade, signal.Result.ItemId);
    }

    private void OnPassLevelPurchased(BattlePassLevelPurchasedSignal signal)
    {
        if (signal.Price is { } price)
            SendCurrencySpentEvent(price.ItemId, price.Count, 1, PurchaseSource.BattlePassBuyLevel, "");
    }

    /// <summary>
    /// BP_day is the day of the month by the shared clock. A service or challenge that is not found
    /// leaves its value null, and the event is still sent.
    /// </summary>
    private void OnChallengeRewardClaimed(BattlePassChallengeRewardClaimedSignal signal) => SendFlurryEvent(
        "BattlePass_quest_claimed",
        ("BP_season", Find<BattlePassService>()?.CurrentSeasonId),
        ("BP_day", Find<SharedTimeService>()?.UtcNow.Day),
        ("BP_quest_id", signal.ChallengeId),
        ("BP_quest_group", TaskTypeOf(signal.ChallengeId)),
        ("BP_quest_points", FindPassChallenge(signal.ChallengeId)?.RewardCount),
        ("Player_lvl", CurrentLevel));

    private void OnProductionStarted(ProductionStartedSignal signal)
    {
        // The slot counts need the workshop, so without it there is no event. A missing shard item
        // only leaves the three item values null.
        if (Find<WorkshopService>() is not { } workshop)
            return;

        var (shardId, count) = workshop.GetRecipeDetails(signal.RecipeId);
        var item = Find<ShardsService>()?.GetShardItemDef(shardId);
        SendFlurryEvent(
            "Craft_started",
            ("PlayerLevel", CurrentLevel),
            ("LeagueTier", CurrentLeague),
            ("OpenSlots", workshop.AllSlots.Count(slot => slot.IsUnlocked)),
            ("ActiveSlots", workshop.CurrentProduction.Count()),
            ("ItemId", item?.Id),
            ("ItemRarity", item?.Rarity),
            ("ItemType", item?.ItemType),
            ("Count", count));
    }

    private void OnItemsMerged(ItemsMergedSignal signal)
    {
        if (MergedItemOf(signal.RecipeId) is not { } itemId)
            return;

        SendFlurryEvent(
            "Merge_complete",
            ("PlayerLevel", CurrentLevel),
            ("LeagueTier", CurrentLeague),
            ("RecipeId", signal.RecipeId),
            ("RecipeType", TypeOf(itemId)));
    }

    private void OnItemDisassembled(ItemDisassemledSignal signal) => SendFlurryEvent(
        "Item_dismantled",
        ("PlayerLevel", CurrentLevel),
        ("LeagueTier", CurrentLeague),
        ("ItemId", signal.ItemId),
        ("ItemRarity", ItemsDefsDict.GetValueOrDefault(signal.ItemId)?.Rarity),
        ("ItemType", TypeOf(signal.ItemId)));
}
