/*
 * Checks how tickets are spent, refunded, regenerated and refilled, both through TicketsService
 * and through the windows that show their number. Spend brings a test to a known count, and then
 * the clock, an advert or a button changes it. Restart stands for closing and reopening the game,
 * which is when an open admission is refunded.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using CommonProtocol.Constants;
using MorvelLib.ServerClientUtils;
using MorvelLib.SharedLogicBase;
using QV.UI.Menu.Base;
using QV.UI.StrategicMap;

namespace Brakmoor.Client.Tests.Features;

public sealed class TicketTests : StoreTest
{
    private const string Ticket = ItemsConstants.TicketId, Admission = "admission_battle_rating";
    /// <summary>
    /// The number a new player starts with as well as the maximum. Some texts below spell it out as
    /// 6.
    /// </summary>
    private const int Max = 6;

    private TicketsService Tickets => Game.Get<TicketsService>();

    /// <summary>
    /// The admission takes one of six tickets. The first restart gives it back unless the battle
    /// has started, and the second must not add another.
    /// </summary>
    [Theory]
    [InlineData(true, Max - 1)]
    [InlineData(false, Max)]
    public void An_admission_is_refunded_once_unless_its_battle_starts(bool starts, int left)
    {
        Assert.True(Tickets.RefundablePurchaseValidation(Admission));
        Assert.Equal(Max - 1, Owned(Ticket));
        if (starts)
            Fire(new PlayersLoadedSignal());

        Restart();
        Restart();

        Assert.Equal(left, Owned(Ticket));
    }

    [Fact]
    public void Tickets_regenerate_while_the_game_runs_and_while_it_is_closed()
    {
        Spend(Max);
        // Without a ticket the admission is refused, and the wait for it equals the time to the
        // next ticket.
        Assert.False(Tickets.RefundablePurchaseValidation(Admission));
        Assert.Equal(Tickets.GetUptickInfo(Ticket).NextUptick, Tickets.GetLongestRefillTime(Admission));

        // One ticket returns every two hours: one after the first skip, and two more over the four
        // hours before the restart.
        Game.Time.Skip(TimeSpan.FromHours(2));
        Settle();
        Assert.Equal(1, Owned(Ticket));

        Game.Time.Skip(TimeSpan.FromHours(4));
        Restart();
        Assert.Equal(3, Owned(Ticket));
    }

    [Fact]
    public void A_device_clock_ahead_of_the_backend_sends_no_commands()
    {
        Spend(1);
        var serverTime = Game.Time.GetUtcNow();
        Game.Time.Skip(TimeSpan.FromDays(1));
        // The backend's time is set a day behind the device's. Refills due only by the device
        // clock must not be sent as commands.
        Game.Get<SharedTime>().Synchronize(serverTime.UtcTicks);
        int commands = Game.Get<ISharedLogic>().CommandSerialNumber;

        Game.RunFor(5);

        Assert.Equal(commands, Game.Get<ISharedLogic>().CommandSerialNumber);
    }

    [Fact]
    public void The_window_follows_two_adverts_their_reset_and_a_fill_up()
    {
        PlayerScript.Give(ItemsConstants.CurrencyHard, 100);
        Spend(Max);
        Tickets.GetMoreTickets(Ticket);
        Settle();

        Click("Menu/UI/Tickets/Watch");
        // A skipped advert pays nothing, so the count stays at zero.
        Click("Menu/Advert/Skip");
        Assert.Contains("0 / 6", Words);

        // Three adverts are tried but only two pay, hence 2 / 6. The rewards window is closed only
        // if it came.
        for (int advert = 0; advert < 3; advert++)
        {
            Click("Menu/UI/Tickets/Watch");
            WatchAdvert();
            if (IsOpen<RewardsWindow>())
                Escape();
        }

        Assert.Contains("2 / 6", Words);
        Game.Time.Skip(TimeSpan.FromHours(2));
        Settle();
        Assert.Contains(TextOf("Menu/UI/Tickets/ForAdvert"), Words);

        Click("Menu/UI/Tickets/FillUp");
        Player.Press(Key.Enter);
        Settle();
        Assert.Contains("6 / 6", Words);
    }

    /// <summary>
    /// A null button stands for waiting two hours, which brings one ticket without a click.
    /// </summary>
    [Theory, InlineData("Watch", 1), InlineData("FillUp", Max), InlineData(null, 1)]
    public void Every_refill_reaches_the_window_the_arena_panel_and_the_top_bar(string? button, int tickets)
    {
        Game.ReachLevel(3).StartSeason();
        PlayerScript.Give(ItemsConstants.CurrencyHard, 100);
        Spend(Max);
        Click("Menu/UI/Battle/Start");
        Click("Menu/UI/MapModes/Rating/Name");
        Click("Menu/UI/Map/GetMore");

        if (button == null)
            Game.Time.Skip(TimeSpan.FromHours(2));
        else
            Click($"Menu/UI/Tickets/{button}");
        if (button == "FillUp")
            Player.Press(Key.Enter);
        // Runs in each case. Only Watch has an advert to finish; for the others it merely lets
        // time pass.
        WatchAdvert();
        if (IsOpen<RewardsWindow>())
            Escape();

        Assert.Contains($"{tickets} / {Max}", WordsOn(The<BuyTicketsWindow>()));
        Assert.Contains($"{tickets} / {Max}", WordsOn(The<RatingModePanelContent>()));
        Assert.Contains($"{tickets}", WordsOn(The<TicketsWidget>()));

        IEnumerable<string> WordsOn(Component owner) =>
            Game.World.FindAll<Text>().Where(text => text.SceneObject.IsWithin(owner.SceneObject)).Select(text => text.Value);
    }

    [Fact]
    public void Above_the_maximum_neither_an_advert_nor_a_purchase_is_offered()
    {
        // Two tickets on top of the full six, so both ways to get more must open no window.
        PlayerScript.Give(Ticket, 2);

        Tickets.FillUp(Ticket);
        Tickets.TryAdBuy(Ticket);
        Settle();

        Assert.False(Game.Get<UIWindowsService>().AnyWindow);
    }

    private void Spend(int count)
    {
        for (int i = 0; i < count; i++)
        {
            // Cancelling the refund after each admission makes the loss final. Otherwise a later
            // restart would give a ticket back.
            Tickets.RefundablePurchaseValidation(Admission);
            Tickets.CancelRefunds();
        }
    }
}
