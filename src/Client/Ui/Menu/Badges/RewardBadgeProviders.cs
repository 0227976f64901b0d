/*
 * Gives each reward of the season a badge that lasts until the player has seen it as claimable.
 * The constructor rebuilds the whole set when the season changes. Each provider then follows the
 * level, premium and claim signals itself, and combines the service's answer with its own memory
 * of having been seen.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Keeps one provider for each reward of the current season.</summary>
public sealed class BattlePassRewardNotificationsProviderConstructor : NotificationProvidersConstructor
{
    [Dependency] private readonly BattlePassService _BattlePassService = null!;

    private List<DynamicBattlePassRewardNotificationProvider> _Providers = [];

    public override void Initialize()
    {
        On<BattlePassSeasonChangedSignal>(_ => RebuildProviders());
        RebuildProviders();
    }

    private void RebuildProviders()
    {
        // The old providers must go first: registration ignores a taken path, so a reward id that
        // occurs in both seasons would otherwise end up without a provider.
        _Providers.ForEach(_BadgeNotificationsService.UnregisterDynamicProvider);
        var rewards = _BattlePassService.AllCurrentSeasonRewards;
        _Providers = [.. rewards.Select(reward => new DynamicBattlePassRewardNotificationProvider(reward.Id))];
        _Providers.ForEach(_BadgeNotificationsService.RegisterDynamicProvider);
    }
}

/// <summary>Shows that a reward can be claimed, until its cell has been in view.</summary>
public sealed class DynamicBattlePassRewardNotificationProvider(string rewardId) : DynamicNotificationProvider(BadgePaths.Reward(rewardId))
{
    [Dependency] private readonly BattlePassService _BattlePassService = null!;

    /// <summary>
    /// Lives as long as the provider, so a rebuild for a new season starts again with unseen
    /// rewards.
    /// </summary>
    private bool _wasSeen;

    private bool IsAvailable => _BattlePassService.GetBattlePassRewardAvailable(rewardId);

    public override void OnRegistered()
    {
        On<BattlePassLevelChangedSignal>(_ => SetupInitialValue());
        On<BattlePassPremiumReceivedSignal>(_ => SetupInitialValue());
        On<BattlePassRewardTakenSignal>(_ => SetupInitialValue());
        On<BattlePassRewardWidgetVisibleSignal>(OnCellVisible);
    }

    public override void SetupInitialValue() => Show(!_wasSeen && IsAvailable);

    private void OnCellVisible(BattlePassRewardWidgetVisibleSignal signal)
    {
        // The signal reaches the provider of every reward, hence the id check. Seeing a reward
        // that is still locked does not count, so its badge can still appear when it becomes
        // available.
        if (signal.RewardId != rewardId || !IsAvailable)
            return;

        _wasSeen = true;
        Dismiss();
    }
}
