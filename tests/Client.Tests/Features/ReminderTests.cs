/*
 * Checks which desktop reminders are scheduled, at what hours, and how they are reported at a
 * later start. FireTimes reads the current schedule, so the tests compare its length or times
 * before and after an action. Twelve reminders from the start itself are the base for the counts.
 */
using Brakmoor.Client.App;
using Brakmoor.Client.Features;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Tests.Features;

public sealed class ReminderTests : WholeGameTest
{
    private DateTime[] FireTimes => [.. Game.Get<DesktopNotifications>().Scheduled.Select(notification => notification.FireTime)];

    [Fact]
    public void A_start_leaves_eight_absence_and_four_ticket_reminders_and_none_at_night()
    {
        Assert.Equal(12, FireTimes.Length);
        // Both ends are included, so times from 10:00 to 22:59 pass.
        Assert.All(FireTimes, time => Assert.InRange(time.Hour, 10, 22));
    }

    /// <summary>
    /// Ten minutes are added first: 09:55 becomes 10:05 and stands, 08:20 becomes 08:30 and moves
    /// to late morning, and 22:55 becomes 23:05 and moves to the next day.
    /// </summary>
    [Theory]
    [InlineData("08:20", 0, "11:00", "12:00")]
    [InlineData("09:55", 0, "10:05")]
    [InlineData("22:55", 1, "11:00", "12:00")]
    public void A_reminder_comes_ten_minutes_late_and_not_at_night(string requested, int daysLater, params string[] allowed)
    {
        // A date far ahead lets the filter below leave out the reminders of the start.
        var day = new DateTime(2030, 1, 1);

        Game.Get<PushNotificationService>().ScheduleNotification("test", "", "", day + TimeSpan.Parse(requested), repeat: true);

        DateTime[] times = [.. FireTimes.Where(time => time >= day).Order()];
        Assert.Contains(times[0], allowed.Select(time => day.AddDays(daysLater) + TimeSpan.Parse(time)));
        // Repeats come 1, 3 and 7 days after the first, each ten minutes later in the day, which
        // is taken off before comparing.
        Assert.Equal([1, 3, 7], times[1..].Select(time => (time.AddMinutes(-10) - times[0]).TotalDays));
    }

    [Fact]
    public void A_production_has_its_reminders_until_it_is_cancelled()
    {
        Game.ReachLevel(5);
        PlayerScript.Give(ItemsConstants.CurrencySoft, 100_000);
        var workshop = Game.Get<WorkshopService>();
        string slot = workshop.GetOrderedSlotIdList()[0];

        workshop.SetProduction(slot, "recipe_vehicle_journey");
        Game.Step(2);
        // The production adds four to the twelve; cancelling must remove just those.
        Assert.Equal(16, FireTimes.Length);

        workshop.CancelProduction(slot);
        Game.Step(2);
        Assert.Equal(12, FireTimes.Length);
    }

    [Fact]
    public void A_start_two_days_later_reports_the_due_reminders_once()
    {
        // Counted before the clock moves, because the next start makes a new schedule.
        int due = FireTimes.Count(time => time <= Game.Time.GetLocalNow().DateTime.AddDays(2));
        Game.Time.Skip(TimeSpan.FromDays(2));

        Assert.InRange(due, 2, 4);
        Assert.Equal([due, 0], [ReportsOfStart(), ReportsOfStart()]);
    }

    private int ReportsOfStart()
    {
        int reports = 0;
        // Subscribes before the game runs on to the menu, so reports made while loading are
        // counted.
        Game.Start().Get<SignalBus>().Subscribe<PushNotificationStatusUpdateSignal>(_ => reports++, this);
        Game.RunTo(SceneType.Menu);
        return reports;
    }
}
