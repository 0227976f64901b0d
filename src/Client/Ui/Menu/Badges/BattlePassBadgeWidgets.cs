using Brakmoor.Client.Ui.Framework;
using QV.UI.Markers;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The badge of a cell of the rewards track.</summary>
public sealed class BattlePassRewardBadgeNotificationWidget : DynamicBadgeNotificationWidget
{
    public BattlePassRewardBadgeNotificationWidget(BPRewardMarkerWidget cell) =>
        cell.RewardInfoUpdated += rewardId => SetPath(BadgePaths.Reward(rewardId));
}

/// <summary>The badge of a challenge card.</summary>
public sealed class BattlePassChallengeBadgeNotificationWidget : DynamicBadgeNotificationWidget
{
    public BattlePassChallengeBadgeNotificationWidget(ChallengeInfoWidget card) =>
        card.ChallengeInfoUpdated += challengeId => SetPath(challengeId == null ? NullPath : BadgePaths.Challenge(challengeId));
}
