/*
 * Keeps the production reminder in step with the workshop: registration and the production signals
 * run Refresh, which drops the old reminder and derives a new one from the present state of the
 * slots.
 */
namespace Brakmoor.Client.Features;

/// <summary>Reminds the player when the workshop's last production is done.</summary>
public sealed class WorkshopPushNotificationProvider : PushNotificationProvider
{
    [Dependency] private readonly WorkshopService _WorkshopService = null!;

    public override void OnRegistered()
    {
        Refresh();
        RefreshOn<ProductionBoostedSignal>();
        RefreshOn<ProductionCanceledSignal>();
        RefreshOn<ProductionCompletedSignal>();
        RefreshOn<ProductionRestartedSignal>();
        RefreshOn<ProductionStartedSignal>();
        RefreshOn<ProductionProductCollectedSignal>();
    }

    private void RefreshOn<TSignal>() => _SignalBus.Subscribe<TSignal>(_ => Refresh(), this);

    private void Refresh()
    {
        CancelScheduled();
        // The cast to a nullable makes Max return null when there are no slots, instead of
        // throwing. Slots ending at ticks 100 and 250 give 250, which is in UTC and must become
        // local time. With no slot and nothing ready, no reminder replaces the cancelled one.
        if (_WorkshopService.CurrentProduction.Max(slot => (long?)slot.ProductionFinishTick) is { } finish)
            ScheduleWorkshopPushNotification(TimeZoneInfo.ConvertTimeFromUtc(new DateTime(finish, DateTimeKind.Utc), _Time.LocalTimeZone));
        else if (_WorkshopService.AnyProductionReady)
            ScheduleWorkshopPushNotification(LocalNow + IdleDelay);
    }

    private void ScheduleWorkshopPushNotification(DateTime fireTime) =>
        Schedule("production_complete", "PushNotifications/Workshop/ProductionComplete", fireTime);
}
