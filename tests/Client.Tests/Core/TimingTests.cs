/*
 * Tests routines, delays and the countdown timer on a host component. Callbacks write to a shared
 * list, and the tests advance the world by set amounts of time, so the results don't depend on the
 * speed of the machine.
 */
using MorvelLib.Utils;
using Timer = MorvelLib.Utils.Timer;

namespace Brakmoor.Client.Tests.Core;

public sealed class TimingTests : GameTest
{
    private readonly List<string> _events = [];
    private readonly UpdateProvider _host;

    public TimingTests() => _host = Container.Require<UpdateProvider>();

    [Fact]
    public void StartRoutineSafe_replaces_the_previous_routine_unless_the_host_is_inactive()
    {
        var inactive = World.Add(new SceneObject { IsActive = false }).AddComponent<UpdateProvider>();
        Routine? slot = null;

        _host.StartRoutineSafe(Utils.DelayedActionTask(0, () => _events.Add("first")), ref slot);
        _host.StartRoutineSafe(Utils.DelayedActionTask(0, () => _events.Add("second")), ref slot);
        // The inactive host neither starts "third" nor cancels "second", though both use the same
        // slot.
        inactive.StartRoutineSafe(Utils.DelayedActionTask(0, () => _events.Add("third")), ref slot);
        Assert.Empty(_events);
        Step();

        Assert.Equal(["second"], _events);
    }

    [Fact]
    public void A_pause_holds_game_time_delays_but_not_real_ones()
    {
        Utils.DelayedAction(_host, 0.5f, () => _events.Add("game"));
        Utils.DelayedAction(_host, 0.5f, () => _events.Add("real"), realtime: true);
        TimeSwitcher.SetTimescale(TimeType.Game, 0.5f);

        TimeSwitcher.SetTimescale(TimeType.Pause, 0);
        World.Run(2);
        TimeSwitcher.SetTimescale(TimeType.Pause, 1);
        // At half speed 0.9 s adds 0.45 s of game time, just short of the 0.5 s delay; the next
        // 0.2 s bring it to 0.55.
        World.Run(0.9f);
        Assert.Equal(["real"], _events);

        World.Run(0.2f);
        Assert.Equal(["real", "game"], _events);
    }

    [Fact]
    public void A_timer_ticks_each_second_and_ends_once_whatever_its_callbacks_do()
    {
        using var timer = new Timer(_host, 3);
        // The middle callback throws on purpose: each of its three failures is logged, and the
        // countdown still ends with a single "over" in five frames.
        timer.SetCallbacks(() => _events.Add("over"), (_, _) => throw new IOException(), second => _events.Add($"{second}"));
        timer.SetUnscaledTime(true);

        timer.Run();
        for (int second = 0; second < 5; second++)
            World.Frame(1);

        Assert.Equal(["2", "1", "0", "over"], _events);
        Assert.Equal(3, TakeErrors().Length);
    }
}
