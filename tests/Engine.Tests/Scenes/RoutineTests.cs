/*
 * Checks when routines and later calls go on, end or are refused, depending on the clock and on
 * the state of their host. The constructor adds one host probe to the world, and Yield turns a
 * list of waits into a routine that ends after the last of them.
 */
using System.Collections;

namespace Brakmoor.Engine.Tests.Scenes;

public sealed class RoutineTests : WorldTest
{
    private readonly Probe _host;

    public RoutineTests() => _host = World.Add(new Probe());

    [Theory]
    [InlineData("frame", 1)]
    [InlineData("seconds", 10)]
    [InlineData("real seconds", 5)]
    [InlineData("condition", 7)]
    [InlineData("nested", 2)]
    [InlineData("other routine", 2)]
    public void Each_kind_of_wait_ends_in_the_expected_frame_at_half_speed(string kind, int frames)
    {
        // At half speed a frame passes 0.02 real seconds but 0.01 of game time, so 0.1 seconds
        // take 10 frames by the game clock and 5 by the real one.
        World.Clock.Scale = 0.5f;
        // The cast to object makes the chosen wait a single element of Yield's list, even when it
        // is null, which waits for one frame.
        var routine = _host.StartRoutine(Yield(kind switch
        {
            "seconds" => Wait.Seconds(0.1f),
            "real seconds" => Wait.RealSeconds(0.1f),
            "condition" => Wait.Until(() => World.Clock.Frame == 7),
            "nested" => Yield(null, null),
            "other routine" => _host.StartRoutine(Yield(null, null)),
            _ => (object?)null,
        }))!;

        // Stops one frame short, so that a wait which ends too early fails as well as one that
        // ends too late.
        Step(frames - 1);
        Assert.False(routine.IsOver);
        Step();
        Assert.True(routine.IsOver);
    }

    [Fact]
    public void A_disabled_host_keeps_its_routines_and_an_inactive_one_ends_and_refuses_them()
    {
        // Nine seconds can't pass here, as no frame is run, so only the host's state can end the
        // routine.
        var routine = _host.StartRoutine(Yield(Wait.Seconds(9)))!;
        _host.IsEnabled = false;
        Assert.False(routine.IsOver);

        _host.SceneObject.IsActive = false;
        Assert.True(routine.IsOver);
        Assert.Null(_host.StartRoutine(Yield()));
        Assert.Equal(Severity.Warning, Assert.Single(TakeLog()).Severity);
    }

    [Fact]
    public void An_exception_ends_its_own_routine_only()
    {
        var failing = _host.StartRoutine(Yield(Wait.Until(() => throw new Exception("broken"))))!;
        var other = _host.StartRoutine(Yield(null, null))!;
        Step();
        Assert.True(failing.IsOver && !other.IsOver);
        Step();

        Assert.True(other.IsOver);
        Assert.Equal("broken", Assert.Single(TakeLog()).Message);
    }

    [Fact]
    public void A_later_call_repeats_while_its_object_is_inactive_and_ends_with_it()
    {
        int calls = 0;
        _host.CallLater(0.1f, () => calls++, interval: 0.2f);
        _host.SceneObject.IsActive = false;
        _host.SceneObject.Destroy(seconds: 0.6f);
        World.Run(2);
        // The calls come at 0.1, 0.3 and 0.5 seconds; the object is gone at 0.6, before the next
        // one.
        Assert.Equal(3, calls);
    }

    [Fact]
    public void A_repeating_call_can_cancel_itself_and_leaves_those_of_others()
    {
        List<string> calls = [];
        _host.CallLater(0.1f, CallOnce, interval: 0.1f);
        // This call belongs to another component and comes after the host has cancelled its own.
        World.Add(new Probe((_, _) => { })).CallLater(0.5f, () => calls.Add("other"));

        World.Run(1);

        Assert.Equal(["own", "other"], calls);

        void CallOnce()
        {
            calls.Add("own");
            _host.CancelLaterCalls();
        }
    }

    /// <summary>
    /// Without arguments the list is empty and the routine has nothing to wait for.
    /// </summary>
    private static IEnumerator Yield(params object?[] waits) => waits.GetEnumerator();
}
