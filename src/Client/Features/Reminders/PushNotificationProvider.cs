using Brakmoor.Client.Ui.Framework;
using Menu.UserInfoManagement;

namespace Brakmoor.Client.Features;

/// <summary>Decides when one kind of reminder is due, and replaces its notifications whenever that changes.</summary>
public abstract class PushNotificationProvider
{
    /// <summary>How long the player is left alone when the thing to remind of is there already.</summary>
    protected static readonly TimeSpan IdleDelay = TimeSpan.FromHours(6);

    [Dependency] protected readonly PushNotificationService _PushNotificationService = null!;
    [Dependency] protected readonly AccountInfoService _AccountInfoService = null!;
    [Dependency] protected readonly ILocalization _Localization = null!;
    [Dependency] protected readonly SignalBus _SignalBus = null!;
    [Dependency] protected readonly TimeProvider _Time = null!;

    private readonly List<string> _ScheduledNotifications = [];

    protected DateTime LocalNow => _Time.GetLocalNow().DateTime;

    public virtual void OnRegistered() { }

    protected void CancelScheduled()
    {
        _ScheduledNotifications.ForEach(_PushNotificationService.CancelNotification);
        _ScheduledNotifications.Clear();
    }

    /// <param name="keyPrefix">Of the title and the description, which may name the player.</param>
    protected void Schedule(string type, string keyPrefix, DateTime fireTime)
    {
        string title = _Localization.Get($"{keyPrefix}/Title");
        string description = _Localization.GetFormat($"{keyPrefix}/Description", _AccountInfoService.Nickname);
        _ScheduledNotifications.AddRange(_PushNotificationService.ScheduleNotification(type, title, description, fireTime, repeat: true));
    }
}
