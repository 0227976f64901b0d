/*
 * Checks the stock of battle tickets: how it grows back over time, how advertisements and gifts
 * add to it, and how an admission is refunded. The maximum is set to 5, and the constructor runs
 * one state update, so each test starts from a full stock. Tickets that grow back are added only
 * when UpdateState runs, so a test has to move the clock and then run it.
 */
using MorvelLib.SharedLogic.Modules;
using S;

namespace Brakmoor.Shared.Tests.SharedLogic;

public sealed class TicketTests
{
    private const string Ticket = "ticket_battle_rating";
    private const string Admission = "admission_battle_rating";

    private readonly TestPlayer _player = new(TestPlayer.TablesWith(tables => tables.RemoteConfigDefs =
        [new() { Key = TicketModule.MaxAmountConfigKey, ValueType = ConfigValueType.Int, Value = "5" }]));

    public TicketTests() => _player.Run(new TicketModule_UpdateState());

    /// <summary>
    /// One ticket returns every two hours after the first purchase. With 4 spent, 1 is left; after
    /// 7 hours 3 have returned, making 4, and the next is an hour away. With 3 spent, the same 7
    /// hours fill the stock, and the next is a full two hours off.
    /// </summary>
    [Theory]
    [InlineData(4, 1, 1, 1)]
    [InlineData(4, 2, 2, 2)]
    [InlineData(4, 7, 4, 1)]
    [InlineData(3, 7, 5, 2)]
    public void Tickets_grow_back_from_the_moment_the_first_is_spent(int spent, int hoursLater, int count, int hoursToNext)
    {
        _player.Clock.Advance(TimeSpan.FromMinutes(90));
        _player.Buy(Admission);
        _player.Clock.Advance(TimeSpan.FromMinutes(30));
        _player.Buy(Admission, spent - 1);

        // Half an hour has already passed since the first purchase, so it is taken off to count
        // from there.
        _player.Clock.Advance(TimeSpan.FromHours(hoursLater - 0.5));
        _player.Run(new TicketModule_UpdateState());

        Assert.Equal(count, _player.Count(Ticket));
        Assert.Equal((count == 5, _player.Clock.Now.AddHours(hoursToNext).Ticks), _player.Module<TicketModule>().GetUptick());
    }

    [Fact]
    public void Gifts_may_exceed_the_maximum()
    {
        _player.Give(Ticket, 3);
        _player.Clock.Advance(TimeSpan.FromDays(1));
        _player.Run(new TicketModule_UpdateState());

        // The 3 gifts on top of 5 are neither trimmed nor added to by a day of waiting.
        Assert.Equal(8, _player.Count(Ticket));
    }

    [Fact]
    public void Advertisements_refill_twice_in_a_window_and_never_a_full_stock()
    {
        _player.Refused(new TicketModule_AdWatched());
        _player.Buy(Admission, 5);
        _player.Run(new TicketModule_AdWatched());
        _player.Run(new TicketModule_AdWatched());
        _player.Refused(new TicketModule_AdWatched());
        Assert.Equal(2, _player.Count(Ticket));

        _player.Clock.Advance(TimeSpan.FromHours(2));
        _player.Run(new TicketModule_UpdateState());
        _player.Run(new TicketModule_AdWatched());

        // Of the 4, two came from the first advertisements, one grew back in two hours, and one
        // came from an advertisement in the new window.
        Assert.Equal(4, _player.Count(Ticket));
    }

    [Fact]
    public void An_admission_comes_back_once_and_marked_as_a_refund()
    {
        List<ItemAddResult> added = [];
        _player.Module<ItemRoutingModule>().ItemAdded.Subscribe((results, _) => added.AddRange(results));
        Admit();

        _player.Run(new TicketModule_ExecuteTicketRefund());
        _player.Refused(new TicketModule_ExecuteTicketRefund());

        Assert.Equal(5, _player.Count(Ticket));
        Assert.True(Assert.Single(added).IsRefund);
    }

    [Fact]
    public void A_second_admission_pays_back_the_first_and_a_started_battle_keeps_its_ticket()
    {
        Admit();
        Admit();

        _player.Run(new TicketModule_CancelTicketRefund());
        _player.Refused(new TicketModule_ExecuteTicketRefund());

        // Two tickets were spent and the first came back when the second admission was scheduled:
        // 5 - 2 + 1 = 4.
        Assert.Equal(4, _player.Count(Ticket));
    }

    /// <summary>
    /// The limit is exclusive: at 240 minutes the refund is gone. No state update runs, so tickets
    /// due to grow back do not blur the count.
    /// </summary>
    [Theory]
    [InlineData(239, 5)]
    [InlineData(240, 4)]
    public void A_refund_survives_a_restart_for_four_hours(int minutes, int tickets)
    {
        Admit();
        _player.Clock.Advance(TimeSpan.FromMinutes(minutes));

        var restarted = _player.Restarted();
        restarted.Run(new TicketModule_ExecuteTicketRefund());

        Assert.Equal(tickets, restarted.Count(Ticket));
    }

    [Theory]
    [InlineData("vehicle_cobra")]
    [InlineData("hardpack_1")]
    [InlineData("nothing")]
    public void Only_battle_admissions_can_be_refunded(string product)
    {
        Admit();

        _player.Refused(new TicketModule_ScheduleTicketRefund { productId = product });
    }

    private void Admit()
    {
        _player.Buy(Admission);
        _player.Run(new TicketModule_ScheduleTicketRefund { productId = Admission });
    }
}
