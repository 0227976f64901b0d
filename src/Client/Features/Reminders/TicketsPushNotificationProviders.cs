/*
 * Keeps a reminder for the moment the battle tickets are full: registration and each change of the
 * ticket item run Refresh, which cancels what was scheduled and schedules anew from the current
 * count.
 */
using CommonProtocol.Constants;

namespace Brakmoor.Client.Features;

/// <summary>Reminds the player when all battle tickets are back.</summary>
public sealed class TicketsPushNotificationProviders : PushNotificationProvider
{
    [Dependency] private readonly TicketsService _TicketsService = null!;

    public override void OnRegistered()
    {
        Refresh();
        _SignalBus.Subscribe<ItemAddedSignal>(signal => OnItemChanged(signal.Id), this);
        _SignalBus.Subscribe<ItemRemovedSignal>(signal => OnItemChanged(signal.Id), this);
    }

    private void OnItemChanged(string itemId)
    {
        if (itemId == ItemsConstants.TicketId)
            Refresh();
    }

    private void Refresh()
    {
        // Counted first: reading may add the tickets that have grown, which refreshes too.
        int missing = _TicketsService.GetMaxTicketsAmount() - _TicketsService.GetTicketCount(ItemsConstants.TicketId);
        CancelScheduled();
        // With three tickets missing, the reminder fires three full regeneration times from now.
        // Gifts can raise the count above the maximum, so a negative number is treated like zero
        // and gets IdleDelay.
        ScheduleTicketPushNotification(LocalNow + (missing > 0 ? new TimeSpan(_TicketsService.TicksToGain * missing) : IdleDelay));
    }

    private void ScheduleTicketPushNotification(DateTime fireTime) =>
        Schedule("tickets_max", "PushNotifications/Tickets/PlayerHaveMaxTicketsCount", fireTime);
}
