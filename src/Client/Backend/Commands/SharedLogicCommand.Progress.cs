/*
 * Sends the commands for the battle pass, battle rewards and statistics, challenges, daily
 * rewards, holidays and tickets to the command processor by way of Run. Methods return before
 * anything else is queued here, as Run calls Process directly and hands back its result. Inside
 * this class the name of a nested class hides an imported type of the same name, so a module type
 * with such a name would have to be qualified.
 */
using MorvelLib.SharedLogic.Modules;
using S;

namespace MorvelLib.SharedLogicClient;

// The commands of battles, the battle pass and the calendar.
public static partial class SharedLogicCommand
{
    public static class BattlePassModule
    {
        /// <summary>
        /// As with the other bool commands here, false covers two cases: the command ran and
        /// returned false, or the processor was blocked and it did not run. Don't take it as proof
        /// that a condition was evaluated.
        /// </summary>
        public static bool TryToStartSeasonSwitch() => Run<bool, BattlePassModule_TryToStartSeasonSwitch>(new());

        public static bool SwitchSeason() => Run<bool, BattlePassModule_SwitchSeason>(new());

        public static void RescheduleSeasonEnd() => Run(new BattlePassModule_RescheduleSeasonEnd());

        /// <summary>
        /// The two flags have the same type, so swapping them at a call compiles; named arguments
        /// prevent that. Inside, the initializer pairs values by name, and its order has no effect
        /// on which member gets which value.
        /// </summary>
        public static bool TakeReward(string rewardId, bool showItemReceivedWindow, bool autoClaimed) =>
            Run<bool, BattlePassModule_TakeReward>(new()
            {
                rewardId = rewardId,
                showItemReceivedWindow = showItemReceivedWindow,
                autoClaimed = autoClaimed,
            });

        public static bool PurchaseNextLevel() => Run<bool, BattlePassModule_PurchaseNextLevel>(new());

        public static bool RefreshDailyChallenges() => Run<bool, BattlePassModule_RefreshDailyChallenges>(new());

        public static bool RefreshEpicChallenges() => Run<bool, BattlePassModule_RefreshEpicChallenges>(new());

        public static bool ClaimChallengeReward(string id) => Run<bool, BattlePassModule_ClaimChallengeReward>(new() { id = id });
    }

    public static class BattleRewardModule
    {
        public static void DoubleReward() => Run(new BattleRewardModule_DoubleReward());

        /// <summary>
        /// The result is null when the processor is blocked, so test it before reading the summary.
        /// </summary>
        public static BattleRewardSummary? ScheduleReward(BattleStatisticsPackage battleScore) =>
            Run<BattleRewardSummary, BattleRewardModule_ScheduleReward>(new() { battleScore = battleScore });

        public static void GiveReward() => Run(new BattleRewardModule_GiveReward());
    }

    public static class BattleStatisticsModule
    {
        public static void FinishScheduledBattle() => Run(new BattleStatisticsModule_FinishScheduledBattle());
    }

    public static class ChallengeModule
    {
        public static void AddProgress(ChallengeEvent challengeEvent) =>
            Run(new ChallengeModule_AddProgress { challengeEvent = challengeEvent });

        public static void ForceCompleteChallenge(string challengeId) =>
            Run(new ChallengeModule_ForceCompleteChallenge { challengeId = challengeId });
    }

    public static class DailyRewardModule
    {
        public static void ClaimReward() => Run(new DailyRewardModule_ClaimReward());

        /// <summary>
        /// A null extraType is accepted and sent as null, which leaves its meaning to the command.
        /// </summary>
        public static void ClaimExtraReward(string? extraType) => Run(new DailyRewardModule_ClaimExtraReward { extraType = extraType });
    }

    public static class HolidayModule
    {
        /// <summary>
        /// Null and an empty list differ: a blocked processor gives null, the default of a
        /// reference type, while an empty list can only come from the command. Loops over the
        /// result need a null check first; the other list results here follow the same rule.
        /// </summary>
        public static List<InventoryItemData>? UpgradeForNextEvent() =>
            Run<List<InventoryItemData>, HolidayModule_UpgradeForNextEvent>(new());

        /// <summary>
        /// Zero may be the command's own answer or the int default of a command that did not run.
        /// </summary>
        public static int GetFreePoints() => Run<int, HolidayModule_GetFreePoints>(new());

        public static bool AddProgress() => Run<bool, HolidayModule_AddProgress>(new());

        public static List<InventoryItemData>? CollectAllCompletedStepsRewards(bool addProgress) =>
            Run<List<InventoryItemData>, HolidayModule_CollectAllCompletedStepsRewards>(new() { addProgress = addProgress });

        public static List<InventoryItemData>? TransferHolidayReward(int rewardCost) =>
            Run<List<InventoryItemData>, HolidayModule_TransferHolidayReward>(new() { rewardCost = rewardCost });
    }

    public static class TicketModule
    {
        public static void UpdateState() => Run(new TicketModule_UpdateState());

        public static void AdWatched() => Run(new TicketModule_AdWatched());

        /// <summary>
        /// Only this refund command carries a product id; cancelling and executing take no
        /// argument, so neither can name the product it is meant for.
        /// </summary>
        public static void ScheduleTicketRefund(string productId) => Run(new TicketModule_ScheduleTicketRefund { productId = productId });

        public static void CancelTicketRefund() => Run(new TicketModule_CancelTicketRefund());

        public static void ExecuteTicketRefund() => Run(new TicketModule_ExecuteTicketRefund());
    }
}
