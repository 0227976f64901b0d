/*
 * Connects the reminder schedule to the system's notifications and runs the permission dialog.
 * Load settles what the last run left behind and then creates the providers, whose reminders come
 * back through SendNotificationPlatform. Apart from that, each load of the menu scene may start a
 * routine that waits until the menu is free and then asks for the permission. Saved reminder
 * records serve the delivery reports, and two preferences limit how often the player is asked.
 */
using System.Collections;
using Brakmoor.Client.Tutorials;
using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Features;

/// <summary>Sends the reminders through <see cref="ILocalNotifications"/>, reports delivered ones, and asks for the permission.</summary>
public sealed class AndroidPushNotificationService : PushNotificationService, ILoadableService
{
    private const string FtueTutorialId = TutorialService.SoftTutorialId;
    private const string PermissionAskCountKey = "push_permission_ask_count", PermissionAskedAtKey = "push_permission_asked_at";

    private static readonly TimeSpan PermissionReaskDelay = TimeSpan.FromDays(7);

    [Dependency] private readonly ILocalNotifications _LocalNotifications = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly ISceneStatus _SceneStatus = null!;
    [Dependency] private readonly UIWindowGatesService _UIWindowGatesService = null!;
    [Dependency] private readonly TutorialService _TutorialService = null!;
    [Dependency] private readonly World _World = null!;

    private readonly NotificationChannel _NotificationChannel = new("channel_id", Game.Name, $"{Game.Name} notifications");
    /// <summary>
    /// Keeps a second menu load from starting another routine while one is still waiting or asking.
    /// </summary>
    private bool _PermissionRequestRunning;

    /// <summary>Asks once after the controls tutorial, and once more a week later if the player said no.</summary>
    private bool ShouldAskPermission => _TutorialService.TutorialCompleted(FtueTutorialId) && _LocalNotifications.Permission switch
    {
        NotificationPermission.NotRequested => true,
        NotificationPermission.Denied =>
            _World.Preferences.GetInt(PermissionAskCountKey) == 1 && _Time.GetUtcNow().Ticks - AskedAt >= PermissionReaskDelay.Ticks,
        _ => false,
    };

    /// <summary>
    /// A missing or unreadable time becomes 0, which lies far more than a week back, so it does not
    /// hold up the second request.
    /// </summary>
    private long AskedAt => long.TryParse(_World.Preferences.GetText(PermissionAskedAtKey), out long ticks) ? ticks : 0;

    private bool IsInMenu => _SceneStatus.CurrentScene == SceneType.Menu;

    /// <summary>Every start begins afresh: what an earlier run scheduled is reported if it was delivered, and then cancelled.</summary>
    public void Load()
    {
        _SignalBus.Subscribe<SceneLoadEndSignal>(OnSceneLoadEnd, this);
        // The order matters from here on. The report needs the old records and must precede
        // CancelAll and Clear. The providers come last, because they may schedule at once: the
        // channel must exist by then, and a later clean-up would wipe their new reminders.
        ReportDelivered();
        _LocalNotifications.RegisterChannel(_NotificationChannel);
        _LocalNotifications.CancelAll();
        SavedData.ScheduledPushNotifications.Clear();
        SaveData();
        // Also removes the saved record, so the next start does not report this notification.
        _LocalNotifications.Received += id => CancelNotification($"{id}");
        CreateNotificationProviders();
    }

    /// <summary>
    /// The game's name heads each notification, so the reminder's own wording comes from its
    /// description. The numeric id is returned as text, which CancelNotificationOnPlatform parses
    /// back.
    /// </summary>
    protected override string SendNotificationPlatform(
        string type, string title, string description, DateTime adjustedTime, string? largeIconId, string? smallIconId) =>
        $"{_LocalNotifications.Post(new LocalNotification(Game.Name, description, "push_icon_logo", adjustedTime, _NotificationChannel.Id))}";

    protected override void CancelNotificationOnPlatform(string id) =>
        _LocalNotifications.Cancel(
            int.TryParse(id, out int number) ? number : throw new ArgumentException("push notification id is not a number"));

    private void ReportDelivered()
    {
        foreach (var record in SavedData.ScheduledPushNotifications)
        {
            // The preferences can be edited, so a record may be anything.
            if (!int.TryParse(record?.Id, out int id) || id == -1 || !_LocalNotifications.IsDelivered(id))
                continue;

            // The DateTime constructor throws for ticks out of range, so an edited value is
            // clamped: -5 becomes 0.
            var fireTime = new DateTime(Math.Clamp(record.FireTicks, 0, DateTime.MaxValue.Ticks));
            bool opened = _LocalNotifications.OpeningId == id;
            EngineLog.Info(
                $"push status update fireTimeUtc{fireTime} type {record.Type} opened {opened} click time {_Time.GetUtcNow().DateTime}");
            _SignalBus.FireSignal(new PushNotificationStatusUpdateSignal(fireTime, record.Type, opened, _Time.GetLocalNow().DateTime));
        }
    }

    private void OnSceneLoadEnd(SceneLoadEndSignal signal)
    {
        if (signal.Scene == SceneType.Menu && !_PermissionRequestRunning && ShouldAskPermission)
            _EngineEventProvider.StartRoutine(RequestPermissionWhenMenuIsFree());
    }

    private IEnumerator RequestPermissionWhenMenuIsFree()
    {
        _PermissionRequestRunning = true;
        yield return Wait.RealSeconds(1);
        // Leaving the menu ends this wait too, so the scene is checked again below. In that case
        // nothing is counted as asked, and a later menu load can try again.
        yield return Wait.While(() => IsInMenu && (_UIWindowGatesService.MenuGateShowing || _TutorialService.TutorialPendingOrRunning));
        if (IsInMenu && !_SceneStatus.IsLoading)
            yield return RequestPermission();
        _PermissionRequestRunning = false;
    }

    private IEnumerator RequestPermission()
    {
        var preferences = _World.Preferences;
        // Count and time are saved before the dialog opens, so a request still counts if the game
        // is closed while it is showing.
        preferences.Set(PermissionAskCountKey, preferences.GetInt(PermissionAskCountKey) + 1);
        preferences.Set(PermissionAskedAtKey, $"{_Time.GetUtcNow().Ticks}");
        preferences.Save();
        _LocalNotifications.RequestPermission();
        // If no dialog is pending, neither signal is sent. Otherwise null announces the dialog,
        // and then true or false gives the answer, true for Allowed alone.
        if (_LocalNotifications.Permission == NotificationPermission.RequestPending)
        {
            _SignalBus.FireSignal(new PushPermissionDialogSignal(Granted: null));
            yield return Wait.While(() => _LocalNotifications.Permission == NotificationPermission.RequestPending);
            _SignalBus.FireSignal(new PushPermissionDialogSignal(_LocalNotifications.Permission == NotificationPermission.Allowed));
        }

        EngineLog.Info($"Notification permission: {_LocalNotifications.Permission}");
    }
}
