/*
 * Tests the order in which UIWindowsService shows windows and when it refuses, reuses or drops
 * them. Ask schedules a dialog and returns its id, ShownTitles waits for the fades and lists what
 * is on screen, and Told collects the results. The last tests go one level higher, to the gates
 * that offer a series of windows when the menu has loaded.
 */
using Brakmoor.Client.Ui.Framework;
using static Brakmoor.Client.Ui.Framework.WindowParameters;

namespace Brakmoor.Client.Tests.Ui;

public sealed class WindowServiceTests : UiTest
{
    [Fact]
    public void Waiting_windows_take_turns_by_priority_and_then_by_arrival()
    {
        var allClosed = Listen<AllWindowsClosedSignal>();
        // This one opens at once because nothing else is there; priority matters only among those
        // that wait.
        Ask("first", Default);
        Ask("a", Default);
        Ask("b", Default);
        Ask("urgent", Default with { Priority = HighPriority });

        foreach (string expected in new[] { "first", "urgent", "a", "b" })
        {
            Assert.Equal([expected], ShownTitles());
            // The signal must not come in the short gap between one window and the next.
            Assert.Empty(allClosed);
            Player.Click("Yes");
        }

        Assert.Single(allClosed);
        Assert.False(Windows.AnyWindow);
    }

    [Fact]
    public void A_modal_window_holds_back_the_queue_and_uncovers_the_one_below()
    {
        string shown = Ask("shown", Default);
        Ask("waiting", Default);
        Ask("lower", DefaultCachedModal);
        Ask("upper", DefaultCachedModal);

        // Although the place is free now, "waiting" stays in the queue until both modal windows
        // are gone.
        Windows.CloseWindow(shown);
        Assert.Equal(["lower", "upper"], ShownTitles());
        // Both dialogs have a No button; the click reaches the upper one, as the log below
        // confirms.
        Player.Click("No");
        Assert.Equal(["lower"], ShownTitles());
        Player.Click("Yes");

        Assert.Equal(["waiting"], ShownTitles());
        // A shown window that is closed by code reports None, while a button reports its own
        // result.
        Assert.Equal(["shown None", "upper Decline", "lower Accept"], Told);
    }

    [Fact]
    public void A_withdrawn_window_leaves_the_screen_without_an_answer()
    {
        var closed = Listen<WindowClosedSignal>();
        string covered = Ask("covered", DefaultCachedModal);
        Ask("upper", DefaultCachedModal);
        Ask("shown", Default);
        string waiting = Ask("waiting", Default);

        Windows.CloseWindow(covered);
        // A window that has never been on screen can be withdrawn as well, and it still sends
        // WindowClosedSignal.
        Windows.CloseWindow(waiting);
        // An unknown id is ignored: it neither throws nor sends a signal.
        Windows.CloseWindow("nobody");

        Assert.Equal(["shown", "upper"], ShownTitles());
        Assert.Equal([covered, waiting], closed.Select(signal => signal.Id));
        Assert.Empty(Told);
    }

    [Fact]
    public void A_window_that_allows_no_second_one_is_refused_while_another_is_open()
    {
        string first = Ask("first", DefaultCachedModal);
        // The service returns null for a refused window, which Ask turns into an empty string.
        Assert.Empty(Ask("second", DefaultOnly));

        Windows.CloseWindow(first);
        // No time passes after the close, so a window that is still fading out must not count as
        // open.
        Assert.NotEmpty(Ask("third", DefaultOnly));
    }

    [Theory, InlineData(true, true), InlineData(true, false), InlineData(false, true)]
    public void A_cached_window_is_reused_without_its_previous_result(bool isCached, bool isSeen)
    {
        var opened = Listen<WindowOpenedSignal>();
        Ask("first", Default with { Cache = isCached });
        Settle();
        Player.Click("Yes");
        Settle();
        string id = Ask("second", Default with { Cache = isCached });
        // In the case with false, the interface is hidden before the window closes, so the result
        // must arrive without a visible fade.
        Ui.IsActive = isSeen;
        Windows.CloseWindow(id);
        Settle();
        Ask("third", Default);

        // With the cache, one instance serves all three openings; without it, each opening gets a
        // new one.
        Assert.Equal(isCached ? 1 : 3, opened.Select(signal => signal.Window).Distinct().Count());
        // The reused window still held Accept from its first use; None shows that it was reset.
        Assert.Equal(["first Accept", "second None"], Told);
    }

    [Fact]
    public void A_window_whose_interface_is_hidden_while_it_fades_out_does_not_come_back()
    {
        string id = Ask("closing", Default);
        Settle();
        Windows.CloseWindow(id);

        // Off and on again in the middle of the fade: the window must end up closed, not restored
        // to full view.
        Ui.IsActive = false;
        Ui.IsActive = true;

        Assert.Empty(ShownTitles());
    }

    [Theory, InlineData(Key.MouseLeft), InlineData(Key.Enter), InlineData(Key.Space)]
    public void A_press_that_was_meant_for_what_was_there_before_does_not_answer_a_new_window(Key key)
    {
        Ask("new", Default);
        World.Run(.1f);
        Player.PointAt(Player.FindControls("Yes").Single());
        // Gives the keyboard a focus in the dialog, so that Enter and Space have something to
        // press.
        Player.Press(Key.Tab);
        World.Run(.1f);
        // About 0.2 seconds after the opening the press is ignored; the same key at about 0.6
        // seconds is taken.
        World.Input.Feed.Tap(key);
        World.Run(.2f);
        Assert.Empty(Told);

        World.Run(.2f);
        World.Input.Feed.Tap(key);
        World.Run(.1f);
        Assert.Single(Told);
    }

    [Fact]
    public void A_critical_window_keeps_its_answer_and_the_keyboard_when_another_opens()
    {
        Ask("critical", CriticalWindow);
        Ask("late", DefaultCachedModal);
        Settle();

        // Escape closes neither window: the critical one keeps the keyboard, so the later one does
        // not receive the key.
        Player.Press(Key.Escape);
        Assert.Equal(["critical", "late"], ShownTitles());
        // Enter answers the critical window although "late" opened after it.
        Player.Press(Key.Enter);

        Assert.Equal(["late"], ShownTitles());
        Assert.Equal(["critical Accept"], Told);
    }

    [Fact]
    public void Windows_close_with_their_scene_but_critical_ones_stay()
    {
        Ask("shown", Default);
        Ask("waiting", Default);
        Ask("modal", DefaultCachedModal);
        string critical = Ask("critical", CriticalWindow);

        ChangeScene();
        OpenScene();
        // The shown, the waiting and the modal window are all gone, and the waiting one does not
        // move up in the new scene.
        Assert.Equal(["critical"], ShownTitles());
        Windows.CloseWindow(critical);
        // Shows that the queue works again once the critical window has left.
        Ask("next", Default);

        Assert.Equal(["next"], ShownTitles());
    }

    [Theory, InlineData(typeof(FaultyWindow)), InlineData(typeof(WindowBase))]
    public void A_window_that_cannot_be_shown_does_not_block_the_queue(Type broken)
    {
        string first = Ask("first", Default);
        Windows.ScheduleWindowOpening(broken, Default, SetupDataContainer.Empty);
        Ask("last", Default);

        // Frees the place for the broken window, whose failure must lead straight on to "last".
        Windows.CloseWindow(first);

        Assert.Equal(["last"], ShownTitles());
        Assert.Single(TakeErrors());
    }

    [Fact]
    public void A_gate_shows_its_windows_by_priority_if_they_are_still_wanted_and_skips_refused_ones()
    {
        // "high" goes first, so the count is no longer zero when "alone" is asked, and it is
        // skipped. The check of "refused" opens "namesake" itself; with that one open, a window
        // with DefaultOnly is turned down, and the gate has to go on without it.
        var gates = LoadMenuWith(
            Greeting("low", Default with { Priority = 5 }, _ => true),
            Greeting("high", Default with { Priority = 51 }, gate => gate.ShownWindowsCount == 0),
            Greeting("alone", Default, gate => gate.ShownWindowsCount == 0),
            Greeting("refused", DefaultOnly, _ => Ask("namesake", DefaultCachedModal) != ""));

        Assert.Equal(["high"], ShownTitles());
        Player.Click("Yes");
        Assert.Equal(["low", "namesake"], ShownTitles());
        Assert.True(gates.MenuGateShowing);
        Player.Click("Yes");
        Settle();
        Assert.False(gates.MenuGateShowing);
    }

    [Fact]
    public void The_greetings_of_the_menu_do_not_follow_into_the_next_scene()
    {
        var gates = LoadMenuWith(Greeting("first", Default, _ => true), Greeting("second", Default, _ => true));

        // "second" has not been shown yet at this point and has to be dropped with the menu.
        ChangeScene();
        OpenScene();

        Assert.Empty(ShownTitles());
        Assert.False(gates.MenuGateShowing);
    }

    private static UIWindowGateRequest Greeting(string title, WindowParameters parameters, Predicate<UIWindowGate> isWanted) =>
        new(typeof(NotificationDialogWindow), isWanted, parameters, Question(title));

    private UIWindowGatesService LoadMenuWith(params List<UIWindowGateRequest> requests)
    {
        var gates = Load<UIWindowGatesService>();
        // The handler must be in place before the scene signal is fired, because that is what
        // makes the gate ask for its requests.
        Bus.Subscribe<RegisterWindowGateRequestsSignal>(signal => requests.ForEach(signal.Gate.RegisterWindowRequest), this);
        Bus.FireSignal(new SceneLoadEndSignal(SceneType.Menu));
        return gates;
    }
}
