/*
 * Reports the player's progress outside battle: LoadMeta subscribes one handler per signal, and
 * most of the work is turning each signal into one flat list of parameters. Handlers that grant or
 * cost items also call Explain, ClaimItems or SetFrameReason with a reason and an id, next to
 * sending their own event. Shared senders such as LogBattlePassAction, LogTaskAction and
 * LogItemUpgrade keep the parameters of an event alike whichever signal caused it. Values that the
 * signals do not supply are sent as NotCounted.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using MorvelLib.SharedLogic.Modules;
using static Brakmoor.Client.Analytics.AnalyticsText;

namespace Brakmoor.Client.Analytics;

// Levels, equipment, the workshop, daily rewards, chests, the battle pass, upgrades and merges.
public sealed partial class FirebaseAnalyticsIntegrationService
{
    [Dependency] private readonly Dictionary<string, WorkshopRecipeDef> _WorkshopRecipeDefs = null!;

    /// <summary>
    /// Holds the ids already reported as completed; it is not stored, so it starts empty with each
    /// new instance.
    /// </summary>
    private readonly HashSet<string> _TasksCompletedThisSession = [];

    /// <summary>
    /// The first group is greedy, so only the last number is split off: "week_1_7" gives "week_1"
    /// and 7.
    /// </summary>
    [GeneratedRegex(@"^(.+)_(\d+)$")]
    private static partial Regex RewardDayPattern { get; }

    private string PassTier => _BattlePassService is { HasPremium: true } ? "premium" : "free";

    private int PassLevel => _BattlePassService?.CurrentLevel ?? 0;

    /// <summary>
    /// Gives each item as id and count, such as "gold:50".
    /// </summary>
    private static string RewardString(IEnumerable<InventoryItemData> items) => Join(items.Select(item => $"{item.ItemId}:{item.Count}"));

    private void LoadMeta()
    {
        Listen<PlayerLevelChangedSignal>(OnPlayerLevelChanged);
        Listen<ItemEquipChangedSignal>(OnItemEquipChanged);
        Listen<WorkshopActionSignal>(OnWorkshopAction);
        Listen<DailyRewardClaimedSignal>(OnDailyRewardClaimed);
        Listen<ChestOpenedSignal>(OnChestOpened);
        Listen<BattlePassRewardTakenSignal>(OnBattlePassRewardTaken);
        Listen<BattlePassLevelPurchasedSignal>(OnBattlePassLevelPurchased);
        Listen<BattlePassLevelChangedSignal>(OnBattlePassLevelChanged);
        Listen<ChallengeUpdatedSignal>(OnChallengeUpdated);
        Listen<BattlePassChallengeRewardClaimedSignal>(signal => LogTaskAction(signal.ChallengeId, "claim"));
        Listen<ItemUpgradedSignal>(signal => OnItemUpgraded(signal.Result));
        Listen<ItemsMergedSignal>(OnItemsMerged);
    }

    private void OnPlayerLevelChanged(PlayerLevelChangedSignal signal)
    {
        LogEvent("level_up", [new("level", signal.NewLevel)]);
        UpdateUserProperties();
    }

    private void OnItemEquipChanged(ItemEquipChangedSignal signal) => LogEvent("item_equip",
    [
        new("item_id", signal.ItemId),
        new("item_type", ToSnakeCase(signal.ItemType)),
        new("action", signal.Equipped ? "equip" : "unequip"),
        new("equip_slot", signal.Slot),
        new("unit_id", signal.UnitId),
    ]);

    private void OnWorkshopAction(WorkshopActionSignal signal)
    {
        // An unknown recipe still sends the event, with no item and the quantity as NotCounted.
        var recipe = _WorkshopRecipeDefs.GetValueOrDefault(signal.RecipeId);
        LogEvent("craft",
        [
            new("action", signal.Action),
            new("recipe_id", signal.RecipeId),
            new("item_id", recipe?.ShardId),
            new("quantity", recipe?.ProducedCount ?? NotCounted),
            new("timer_sec", signal.TimerSec),
            new("pay_type", PayType(signal.PayItemId)),
            new("price", signal.Price),
        ]);
    }

    private void OnDailyRewardClaimed(DailyRewardClaimedSignal signal)
    {
        ClaimItems(signal.Rewards, "daily_reward", null);
        SetFrameReason("daily_reward", signal.RewardId);
        LogDailyReward("claim", signal.RewardId, signal.Rewards);
    }

    private void LogDailyRewardAvailable()
    {
        // Announces a waiting reward with an empty reward list, as its contents are only known
        // from the claim signal.
        if (_DailyRewardsService is { RewardAvailable: true })
            LogDailyReward("available", _DailyRewardsService.CurrentReward, []);
    }

    private void LogDailyReward(string action, string rewardId, IEnumerable<InventoryItemData> rewards)
    {
        // An id that does not fit the pattern is used whole as the calendar. Its second group is
        // then empty, fails to parse and makes the day NotCounted, as does a number too large for
        // an int.
        var match = RewardDayPattern.Match(rewardId);
        LogEvent("daily_reward",
        [
            new("calendar_id", match.Success ? match.Groups[1].Value : rewardId),
            new("action", action),
            new("calendar_day", int.TryParse(match.Groups[2].Value, CultureInfo.InvariantCulture, out int day) ? day : NotCounted),
            new("cycle_num", NotCounted),
            new("reward", RewardString(rewards)),
        ]);
    }

    // One event for each item of the loot, and each repeats the price of the whole batch.
    private void OnChestOpened(ChestOpenedSignal signal)
    {
        Explain(signal.Loot, "chest", signal.ItemId);
        // This is the price of one chest: 2 chests at 100 report 200 on each event below.
        var (currencyId, price) = GetProductPrice(signal.ChestProductId);
        foreach (var item in signal.Loot)
        {
            LogEvent("gacha_pull",
            [
                new("gacha_id", signal.ItemId),
                new("pull_num", NotCounted),
                new("batch_size", signal.Count),
                new("pay_type", PayType(currencyId)),
                new("price", price * signal.Count),
                new("reward_id", item.ItemId),
                new("reward_rarity", Rarity(item.ItemId)),
                new("reward_quantity", item.Count),
            ]);
        }
    }

    private void OnBattlePassRewardTaken(BattlePassRewardTakenSignal signal)
    {
        // Wrapped in an array because both Explain and RewardString take a list of items.
        InventoryItemData[] reward = [new(signal.RewardItemId, signal.RewardItemCount)];
        Explain(reward, "battle_pass", signal.RewardId);
        LogBattlePassAction("claim", PassLevel, RewardString(reward));
    }

    private void OnBattlePassLevelPurchased(BattlePassLevelPurchasedSignal signal)
    {
        // The factor of -1 turns the price into a loss. Without a price the list is empty, but the
        // purchase is still logged below.
        Explain(signal.Price is { } price ? [price] : [], "battle_pass_level", _BattlePassService?.CurrentSeasonId, factor: -1);
        LogBattlePassAction("buy_level", PassLevel);
    }

    private void OnBattlePassLevelChanged(BattlePassLevelChangedSignal signal)
    {
        // Takes the level from the signal rather than from PassLevel, so the event does not depend
        // on whether the service has updated yet.
        LogBattlePassAction("level_up", signal.NewLevel);
        UpdateUserProperties();
    }

    private void LogBattlePassAction(string action, int level, string reward = "")
    {
        var now = _Time.GetUtcNow().UtcDateTime;
        // The season is taken to end with the calendar month in UTC. At noon on the 10th of a
        // 30-day month 20.5 days remain, and Days cuts this to 20; on the last day it is 0.
        // AddMonths carries December into the next year.
        var nextMonth = new DateTime(now.Year, now.Month, 1).AddMonths(1);
        LogEvent("battle_pass_action",
        [
            new("bp_id", _BattlePassService?.CurrentSeasonId),
            new("action", action),
            new("bp_tier", PassTier),
            new("bp_level", level),
            new("reward", reward),
            new("days_left", (nextMonth - now).Days),
        ]);
    }

    private void OnChallengeUpdated(ChallengeUpdatedSignal signal)
    {
        // The id is added only when the task is completed, so earlier progress updates do not use
        // it up. Later updates of a completed task send nothing.
        if (signal.Completed && _TasksCompletedThisSession.Add(signal.Id))
            LogTaskAction(signal.Id, "complete");
    }

    private void LogTaskAction(string taskId, string action) => LogEvent("task_action",
    [
        new("task_type", TaskTypeOf(taskId)),
        new("task_id", taskId),
        new("action", action),
        new("reward", FindPassChallenge(taskId) is { } task ? $"{task.RewardItemId}:{task.RewardCount}" : ""),
        new("cycle_num", NotCounted),
    ]);

    private void OnItemUpgraded(UpgradeResult result)
    {
        // Only a successful upgrade books its price as spent, while a failed one is still logged
        // below with the result "fail".
        if (result is { Success: true, Price: not null })
            Explain(result.Price, "upgrade", result.ItemId, factor: -1);

        // One upgrade sends one event: when the tier rises, the tier is reported and the level is
        // left out.
        var (upgradeType, newLevel) = result.TierUp ? ("tier", result.Tier) : ("level", result.Lvl);
        // The event has room for a single price, so only the first entry is sent; Explain above
        // gets the full list.
        var price = result.Price is [var first, ..] ? first : null;
        LogItemUpgrade(result.ItemId, result.ItemType, upgradeType, newLevel, result.Success, price);
    }

    private void OnItemsMerged(ItemsMergedSignal signal)
    {
        SetFrameReason("merge", signal.RecipeId);
        // If the recipe leads to no item, the event still goes out with an empty id and no item
        // type.
        string itemId = MergedItemOf(signal.RecipeId) ?? "";
        LogItemUpgrade(itemId, ItemsDefsDict.GetValueOrDefault(itemId)?.ItemType, "merge", NotCounted, isSuccess: true, price: null);
    }

    /// <summary>
    /// A null price, as merges pass, is sent as 0.
    /// </summary>
    private void LogItemUpgrade(string itemId, ItemType? type, string upgradeType, int level, bool isSuccess, InventoryItemData? price) =>
        LogEvent("item_upgrade",
        [
            new("item_id", itemId),
            new("item_type", ToSnakeCase(type)),
            new("upgrade_type", upgradeType),
            new("new_level", level),
            new("result", isSuccess ? "success" : "fail"),
            new("pay_type", PayType(price?.ItemId)),
            new("price", price?.Count ?? 0),
        ]);
}
