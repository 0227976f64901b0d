/*
 * Starts an endless routine on registration that replaces its reminders every half hour, counting
 * the delays from that moment, so a running game keeps the first one at least 35.5 hours away.
 */
using System.Collections;

namespace Brakmoor.Client.Features;

/// <summary>Reminds an absent player. While the game runs, the reminders keep being postponed.</summary>
public sealed class MissYouNotificationProvider : PushNotificationProvider
{
    private const float RefreshSeconds = 1800;

    private static readonly (string Name, TimeSpan Delay)[] _Notifications =
        [("36hours", TimeSpan.FromHours(36)), ("120hours", TimeSpan.FromHours(120))];

    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;

    public override void OnRegistered() => _EngineEventProvider.StartRoutine(UpdateInterval());

    private IEnumerator UpdateInterval()
    {
        while (true)
        {
            SetupNotifications();
            yield return Wait.RealSeconds(RefreshSeconds);
        }
    }

    private void SetupNotifications()
    {
        // Without this the old reminders would stay beside the new: two names with four
        // notifications each, so eight more on each refresh.
        CancelScheduled();
        foreach (var (name, delay) in _Notifications)
            Schedule("long_inactive", $"PushNotifications/Inactivity/{name}", LocalNow + delay);
    }
}
