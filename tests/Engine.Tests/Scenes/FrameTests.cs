/*
 * Pins down what happens within a frame and in which order: physics steps, updates, routines, late
 * updates, destruction, drawing and the end of the frame. Probes report each callback they get,
 * and the tests compare these records after stepping the world. Further tests cover components
 * that throw or are switched in mid-frame, and the memory a steady frame takes.
 */
using System.Collections;

namespace Brakmoor.Engine.Tests.Scenes;

public sealed class FrameTests : WorldTest
{
    [Fact]
    public void Two_thousand_objects_are_called_in_the_same_order_for_a_thousand_frames()
    {
        const int Objects = 2_000;
        List<(int Number, string Callback)> calls = [];
        var probes = Enumerable.Range(0, Objects)
            .Select(number => World.Add(new Probe((_, callback) => calls.Add((number, callback)))))
            .ToArray();
        World.Drawing += () => calls.Add((0, "draw"));
        // Both routines yield before they record anything, so starting them adds no call. One
        // continues between the updates and the late updates, the other after drawing.
        probes[0].StartRoutine(Repeat(null, "routine"));
        probes[0].StartRoutine(Repeat(Wait.EndOfFrame, "end of frame"));
        (int, string)[] updates = [.. All("update"), (0, "routine"), .. All("late")], drawing = [(0, "draw"), (0, "end of frame")];
        (int, string)[] steady = [.. All("fixed"), .. updates, .. drawing];

        // The first frame has the start callbacks but no physics step yet. From the second on,
        // each begins with one step.
        AssertFrame([.. All("start"), .. updates, .. drawing]);
        for (int frame = 2; frame < 1_000; frame++)
            AssertFrame(steady);
        probes[7].Destroy();
        // Destroy only marks the object, so probe 7 still gets its callbacks in this frame and
        // goes after the late updates, before drawing.
        AssertFrame([.. All("fixed"), .. updates, (7, "disabled"), (7, "destroyed"), .. drawing]);

        IEnumerable<(int, string)> All(string callback) => Enumerable.Range(0, Objects).Select(number => (number, callback));

        void AssertFrame((int, string)[] expected)
        {
            // Drops what was recorded before the frame too, such as the created and enabled
            // callbacks from adding the probes.
            calls.Clear();
            Step();
            Assert.True(calls.SequenceEqual(expected), $"Frame {World.Clock.Frame} was called in another order.");
        }

        IEnumerator Repeat(Wait? wait, string name)
        {
            while (true)
            {
                yield return wait;
                calls.Add((0, name));
            }
        }
    }

    /// <summary>
    /// A physics step covers 0.02 seconds of game time, so half speed gives 25 in a second. In the
    /// last case a single frame lasts the whole second and gets 5 steps instead of 50, as the
    /// catching up is limited, while real time still reaches 1.
    /// </summary>
    [Theory]
    [InlineData(30, 1f, 50)]
    [InlineData(50, 1f, 50)]
    [InlineData(144, 1f, 50)]
    [InlineData(60, 0.5f, 25)]
    [InlineData(60, 0f, 0)]
    [InlineData(1, 1f, 5)]
    public void A_second_has_as_many_physics_steps_as_game_time_passed(int framesPerSecond, float scale, int steps)
    {
        World.Clock.Scale = scale;
        World.Run(1, framesPerSecond);
        Assert.Equal(steps, World.Clock.Steps);
        Assert.Equal(1, World.Clock.RealNow, 4);
    }

    [Fact]
    public void A_component_that_throws_everywhere_is_logged_once_for_each_callback_and_stops_nobody()
    {
        List<string> calls = [];
        var thrower = new Probe((_, callback) => throw new Exception(callback));
        var root = World.Add(new SceneObject { Components = [thrower, new Probe(calls, "b")] });
        Step(3);
        root.DestroyNow();

        // Three frames ran, yet each callback is logged once. "fixed" follows "late" because the
        // first frame has no physics step.
        Assert.Equal(
            ["created", "enabled", "start", "update", "late", "fixed", "disabled", "destroyed"],
            TakeLog().Select(line => line.Exception!.Message));
        Assert.Equal(3, calls.Count(call => call == "b update"));
        Assert.Equal("b destroyed", calls[^1]);
    }

    [Fact]
    public void A_component_disabled_during_the_updates_gets_none_and_one_enabled_again_gets_one()
    {
        List<string> calls = [];
        Probe off = new(calls, "off"), again = new(calls, "again");
        World.Add(new Probe((_, callback) =>
        {
            // The assignments run from left to right, so "again" is switched off and then on. This
            // probe was added first and so is updated before the other two.
            if (callback == "update")
                (off.IsEnabled, again.IsEnabled, again.IsEnabled) = (false, false, true);
        }));
        World.Add(off);
        World.Add(again);
        Step();
        Assert.Equal(["again update"], calls.Where(call => call.EndsWith("update")));
    }

    [Fact]
    public void An_object_that_reactivates_itself_in_its_update_is_updated_once_a_frame()
    {
        int updates = 0;
        World.Add(new Probe((probe, callback) =>
        {
            // The limit of 100 ends the test with a wrong count, not an endless loop, if
            // reactivating ever led to another update in the same frame.
            if (callback == "update" && ++updates < 100)
                (probe.SceneObject.IsActive, probe.SceneObject.IsActive) = (false, true);
        }));
        Step(3);
        Assert.Equal(3, updates);
    }

    [Fact]
    public void A_steady_frame_allocates_nothing()
    {
        var host = World.Add(new Probe((probe, _) => probe.Transform.Position += probe.Transform.Forward));
        // The routine yields the same Wait object over and over, so a wait has to start afresh
        // each time and costs no memory.
        host.StartRoutine(Tick(Wait.Seconds(0.05f)));
        host.CallLater(0, () => { }, interval: 0.05f);
        World.Drawing += () => { };
        // Lets start callbacks, first-time compilation and growing lists happen before the
        // measurement.
        Step(10);

        Assert.Equal(0, Allocations.Of(() => Step(100)));

        static IEnumerator Tick(Wait wait)
        {
            while (true)
                yield return wait;
        }
    }
}
