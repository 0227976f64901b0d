using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The badge of a cell of the rewards track.</summary>
public sealed class BattlePassRewardBadgeNotificationWidget : DynamicBadgeNotificationWidget
{
    public void SetReward(string? rewardId) => SetPath(rewardId == null ? NullPath : BadgePaths.Reward(rewardId));
}

/// <summary>The badge of a challenge card.</summary>
public sealed class BattlePassChallengeBadgeNotificationWidget : DynamicBadgeNotificationWidget
{
    public BattlePassChallengeBadgeNotificationWidget(ChallengeInfoWidget card) =>
        card.ChallengeInfoUpdated += challengeId => SetPath(challengeId == null ? NullPath : BadgePaths.Challenge(challengeId));
}
