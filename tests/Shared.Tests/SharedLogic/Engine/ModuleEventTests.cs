/*
 * Checks the two kinds of events that modules raise. A ScheduledAction holds its calls until the
 * hook of its caller is raised, and an OrderedScheduledAction puts them into a queue shared with
 * others. The test class acts as the caller itself, so Flush raises the hook for deferred events
 * while the queue is run with Execute. What subscribers receive is collected in one list, whose
 * order the tests compare.
 */
namespace Brakmoor.Shared.Tests.SharedLogic;

public sealed class ModuleEventTests : IScheduledActionCaller
{
    private readonly OrderedScheduledActionCaller _queue = new();
    private readonly List<string> _heard = [];

    public Action? OnExecuteScheduled { get; set; }

    [Fact]
    public void Deferred_events_are_flushed_one_after_the_other_in_the_order_of_their_creation()
    {
        // Created first but scheduled last, and still delivered first.
        var first = new ScheduledAction<string>(this);
        var second = new ScheduledAction<string, int>(this);
        first.Subscribe(_heard.Add);
        second.Subscribe((name, number) =>
        {
            _heard.Add(name + number);
            // The turn of the first event has passed in this flush, so "late" waits for the next
            // one.
            first.Schedule("late");
        });
        second.Schedule("b", 1);
        first.Schedule("a");

        Flush();
        Assert.Equal(["a", "b1"], _heard);

        Flush();
        Assert.Equal(["a", "b1", "late"], _heard);
    }

    [Fact]
    public void What_a_subscriber_schedules_joins_the_running_flush_even_if_it_raises_the_hook_again()
    {
        var countdown = new ScheduledAction<int>(this);
        countdown.Subscribe(left =>
        {
            if (left > 0)
                countdown.Schedule(left - 1);
            // A nested flush must not deliver at once: the value 1 would then be heard before 2 is
            // added, and the list would come out reversed.
            Flush();
            _heard.Add($"{left}");
        });
        countdown.Schedule(2);

        Flush();

        Assert.Equal(["2", "1", "0"], _heard);
    }

    [Fact]
    public void A_failing_subscriber_drops_the_rest_of_a_deferred_event_but_only_its_own_ordered_delivery()
    {
        var deferred = new ScheduledAction<string>(this);
        var ordered = new OrderedScheduledAction<string>(_queue);
        deferred.Subscribe(HearOrFail);
        ordered.Subscribe(HearOrFail);
        deferred.Schedule("");
        deferred.Schedule("dropped");
        ordered.Schedule("");
        ordered.Schedule("kept");

        // The failure on the empty text takes "dropped" with it, yet the event stays usable and
        // delivers "next". The queue loses only the failed entry, and its second run delivers
        // "kept".
        Assert.Throws<IOException>(Flush);
        Assert.Throws<IOException>(_queue.Execute);
        deferred.Schedule("next");
        Flush();
        _queue.Execute();

        Assert.Equal(["next", "kept"], _heard);

        void HearOrFail(string text) => _heard.Add(text == "" ? throw new IOException() : text);
    }

    [Fact]
    public void Ordered_events_keep_their_order_among_each_other()
    {
        var one = new OrderedScheduledAction<string>(_queue);
        var other = new OrderedScheduledAction(_queue);
        other.Subscribe(() => _heard.Add("b"));
        one.Schedule("a");
        other.Schedule();
        one.Schedule("c");
        // An event scheduled while nobody listened reaches those who subscribe before the run. One
        // that had a subscriber when it was scheduled is not passed to later ones.
        one.Subscribe(_heard.Add);
        other.Subscribe(() => _heard.Add("too late"));

        _queue.Execute();

        Assert.Equal(["a", "b", "c"], _heard);
    }

    [Fact]
    public void An_endless_chain_of_ordered_events_is_spread_over_several_runs()
    {
        int deliveries = 0;
        var endless = new OrderedScheduledAction<int>(_queue);
        // Every delivery schedules the next, so the queue never empties. A run stops after 100,000
        // deliveries and leaves the pending one for the next run.
        endless.Subscribe(_ => endless.Schedule(++deliveries));
        endless.Schedule(0);

        _queue.Execute();
        Assert.Equal(100_000, deliveries);

        _queue.Execute();
        Assert.Equal(200_000, deliveries);
    }

    private void Flush() => OnExecuteScheduled?.Invoke();
}
