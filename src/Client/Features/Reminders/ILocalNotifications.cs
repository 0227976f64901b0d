namespace Brakmoor.Client.Features;

/// <summary>The system's local notifications. All times are local, and all events are raised on the main thread.</summary>
public interface ILocalNotifications
{
    /// <summary>Raised with the id of a notification that is delivered while the game runs.</summary>
    event Action<int>? Received;

    /// <summary>The id of the notification through which the player started the game, or null.</summary>
    int? OpeningId { get; }

    NotificationPermission Permission { get; }

    void RegisterChannel(NotificationChannel channel);

    /// <summary>Returns the notification's id, or -1 if it was not scheduled.</summary>
    int Post(LocalNotification notification);

    bool IsDelivered(int id);

    void Cancel(int id);

    void CancelAll();

    /// <summary><see cref="Permission"/> is pending for as long as the system's dialog is open.</summary>
    void RequestPermission();
}

public enum NotificationPermission { NotRequested, Allowed, Denied, DeniedDontAskAgain, RequestPending, NotificationsBlockedForApp }

public sealed record NotificationChannel(string Id, string Name, string Description);

public sealed record LocalNotification(string Title, string Text, string SmallIcon, DateTime FireTime, string ChannelId);
