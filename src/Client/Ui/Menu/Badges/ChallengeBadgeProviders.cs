/*
 * Drives three kinds of challenge badge. One provider counts finished challenges with unclaimed
 * rewards, and recounts on each signal that can change the number. Two refresh providers share a
 * base class that raises a flag when new challenges are due and clears it when the challenges tab
 * opens. The constructor gives each newly started challenge a provider of its own, keyed by
 * challenge id, and removes it once the challenge is seen or cancelled.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Counts the finished challenges whose rewards have not been claimed.</summary>
public sealed class BattlePassChallengeProvider() : SignalBadgeProvider(BadgePaths.Challenges)
{
    [Dependency] private readonly BattlePassService _BattlePassService = null!;
    [Dependency] private readonly ChallengesService _ChallengesService = null!;

    public override void OnRegistered()
    {
        // The handlers ignore the signal's content and recount from the services, so a missed or
        // repeated signal cannot make the number drift.
        On<ChallengeUpdatedSignal>(_ => SetupInitialValue());
        On<BattlePassChallengeRewardClaimedSignal>(_ => SetupInitialValue());
        On<ChallengeCanceledSignal>(_ => SetupInitialValue());
    }

    public override void SetupInitialValue()
    {
        // Daily and epic lists are joined so that one id lookup covers both.
        var unclaimed = _BattlePassService.UnClaimedDailyChallenges.Concat(_BattlePassService.UnClaimedEpicChallenges);
        // Holds a real count, unlike the providers that show 0 or 1. With three completed
        // challenges, two of them in the unclaimed lists, the badge gets 2.
        Value.Value = _ChallengesService.Challenges
            .Count(challenge => challenge.Completed && unclaimed.Any(state => state.Id == challenge.Id));
    }
}

/// <summary>Shows that new challenges are due, until the challenges tab is opened.</summary>
public abstract class ChallengeRefreshNotificationProvider(string path) : SignalBadgeProvider(path)
{
    [Dependency] protected readonly BattlePassService _BattlePassService = null!;

    protected abstract bool IsDue { get; }

    public override void OnRegistered()
    {
        // Checks again on each return to the home screen, so a refresh that falls due during the
        // visit is noticed. A dismissed badge comes back there if IsDue still holds.
        OnHomeShown(SetupInitialValue);
        On<BattlePassChallengesTabOpenedSignal>(_ => Dismiss());
    }

    public override void SetupInitialValue()
    {
        // Can raise the badge but does not lower it: when nothing is due the value stays as it is,
        // and clearing is left to the opened tab.
        if (_BattlePassService.AnySeasonStarted && IsDue)
            Show(true);
    }
}

/// <summary>New daily challenges are due.</summary>
public sealed class BattlePassDailyChallengeRefreshNotificationProvider() : ChallengeRefreshNotificationProvider(BadgePaths.DailyChallenges)
{
    protected override bool IsDue => _BattlePassService.DailyChallengesUpdateAvailable;
}

/// <summary>New season challenges are due.</summary>
public sealed class BattlePassEpicChallengeRefreshNotificationProvider() : ChallengeRefreshNotificationProvider(BadgePaths.EpicChallenges)
{
    protected override bool IsDue => _BattlePassService.EpicChallengesUpdateAvailable;
}

/// <summary>Gives each new challenge a badge, until its card has been in view or it is cancelled.</summary>
public sealed class BattlePassChallengeNotificationsProviderConstructor : NotificationProvidersConstructor
{
    /// <summary>
    /// Holds the providers by challenge id, so that a later signal, which carries just the id, can
    /// find the one to remove.
    /// </summary>
    private readonly Dictionary<string, DynamicNotificationProvider> _providers = [];

    public override void Initialize()
    {
        On<BattlePassNewDailiesStartedSignal>(signal => Add(
            signal.NewDailys, id => new DynamicBattlePassDailyChallengeNotificationProvider(id)));
        On<BattlePassNewEpicsStartedSignal>(signal => Add(
            signal.NewEpics, id => new DynamicBattlePassEpicChallengeNotificationProvider(id)));
        On<ChallengeCanceledSignal>(signal => Remove(signal.Id));
        // A card that leaves the view passes null, which Remove ignores.
        On<BattlePassChallengeVisibleSignal>(signal => Remove(signal.Visible ? signal.ChallengeId : null));
    }

    private void Add(IEnumerable<BattlePassChallengeState> challenges, Func<string, DynamicNotificationProvider> create)
    {
        // The filter runs lazily, as the loop reaches each challenge, so it also catches repeats
        // within one batch. With a known and a, b, b arriving, only the first b gets a provider.
        foreach (var challenge in challenges.Where(challenge => !_providers.ContainsKey(challenge.Id)))
        {
            _providers[challenge.Id] = create(challenge.Id);
            _BadgeNotificationsService.RegisterDynamicProvider(_providers[challenge.Id]);
        }
    }

    private void Remove(string? challengeId)
    {
        // A challenge can be seen and then cancelled; the second call finds no entry and does
        // nothing.
        if (challengeId != null && _providers.Remove(challengeId, out var provider))
            _BadgeNotificationsService.UnregisterDynamicProvider(provider);
    }
}

/// <summary>A challenge that the player has not seen yet.</summary>
public abstract class NewChallengeNotificationProvider(string challengeId) : DynamicNotificationProvider(BadgePaths.Challenge(challengeId))
{
    /// <summary>
    /// Needs no condition, because the provider itself exists only while the challenge counts as
    /// new.
    /// </summary>
    public override void SetupInitialValue() => Show(true);
}

/// <inheritdoc/>
public sealed class DynamicBattlePassDailyChallengeNotificationProvider(string challengeId) : NewChallengeNotificationProvider(challengeId);

/// <inheritdoc/>
public sealed class DynamicBattlePassEpicChallengeNotificationProvider(string challengeId) : NewChallengeNotificationProvider(challengeId);
