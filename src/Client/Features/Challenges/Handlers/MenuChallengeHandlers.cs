/*
 * Turns rewards, purchases, chests and workshop runs into challenge progress. Except for chests,
 * the handlers leave both steps of the base class as they are, so each signal counts as exactly 1
 * and has no parameter for the rules to filter by. A purchase therefore counts once whatever its
 * price.
 */
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Features;

/// <summary>Counts daily rewards.</summary>
[ChallengeHandler(ChallengeType.ClaimDailyReward)]
public sealed class ClaimDailyRewardChallengeHandler(IChallengeProgressEventSender sender, ChallengeDef def)
    : EventOnSignalChallengeHandler<DailyRewardClaimedSignal>(sender, def);

/// <summary>Counts purchases for money.</summary>
[ChallengeHandler(ChallengeType.PurchaseInapp)]
public sealed class PurchaseInappProductChallengeHandler(IChallengeProgressEventSender sender, ChallengeDef def)
    : EventOnSignalChallengeHandler<InappProductPurchasedSignal>(sender, def);

/// <summary>Counts opened chests.</summary>
[ChallengeHandler(ChallengeType.OpenChest)]
public sealed class OpenChestChallengeHandler(IChallengeProgressEventSender sender, ChallengeDef def)
    : EventOnSignalChallengeHandler<ChestOpenedSignal>(sender, def)
{
    /// <summary>
    /// Chests opened together make one event: a signal with a Count of 10 sends amount 10, with the
    /// item id for challenges about one kind of chest.
    /// </summary>
    protected override void SendEvent(ChestOpenedSignal signal) => Send(signal.Count, ItemIdParameter(signal.ItemId));
}

/// <summary>Counts collected workshop runs.</summary>
[ChallengeHandler(ChallengeType.CompleteWorkshopBlueprints)]
public sealed class CompleteWorkshopProductionChallengeHandler(IChallengeProgressEventSender sender, ChallengeDef def)
    : EventOnSignalChallengeHandler<ProductionProductCollectedSignal>(sender, def);

/// <summary>Counts started workshop runs.</summary>
[ChallengeHandler(ChallengeType.StartWorkshopProductionTimes)]
public sealed class StartWorkshopProductionTimesChallengeHandler(IChallengeProgressEventSender sender, ChallengeDef def)
    : EventOnSignalChallengeHandler<WorkshopProductionRunStartedSignal>(sender, def);
