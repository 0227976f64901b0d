namespace Brakmoor.Client.Features;

/// <summary>The reminders that are scheduled, in the order of their scheduling.</summary>
public sealed class PushNotificationsSavedData
{
    public List<ScheduledPushNotification> ScheduledPushNotifications { get; init; } = [];
}

/// <param name="Id">The platform's id, as decimal text.</param>
/// <param name="FireTicks">In local time.</param>
public sealed record ScheduledPushNotification(string Id, string Type, long FireTicks);
