/*
 * Covers several small services, each loaded or created by its own test. Time passes only when a
 * test runs the world, steps it or skips the clock, so the exact moment of a call can be checked.
 * Most tests count calls in _calls, which starts at zero because xUnit creates a new instance for
 * each test.
 */
using Brakmoor.Client.Backend;
using Common.Core.Features.DelayedAction;

namespace Brakmoor.Client.Tests.App;

public sealed class SmallServiceTests : GameTest
{
    private int _calls;

    [Fact]
    public void A_timer_first_ticks_one_interval_after_its_due_time_and_skips_missed_ticks()
    {
        var timers = Load<RoutineTimerProvider>();
        // The first tick is due after 500 + 1000 = 1500 ms: none has come at 1.4 seconds, one at
        // 1.6.
        object? timer = timers.CreateTimer(() => _calls++, intervalMs: 1000, dueTimeMs: 500);
        World.Run(1.4f);
        Assert.Equal(0, _calls);
        World.Run(0.2f);
        Assert.Equal(1, _calls);

        // Three hundred intervals pass at once, but they bring a single tick.
        Time.Skip(TimeSpan.FromMinutes(5));
        Step(5);
        Assert.Equal(2, _calls);

        // Stopping also sets the caller's variable to null, so a stopped timer cannot be used by
        // mistake.
        timers.StopTimer(ref timer);
        World.Run(3);
        Assert.Equal((2, null), (_calls, timer));
    }

    [Fact]
    public void An_action_without_a_delay_runs_at_once_and_only_once()
    {
        Load<RoutineTimerProvider>().ScheduledAction(() => _calls++, dueTimeMs: 0);
        Assert.Equal(1, _calls);

        Step(5);
        Assert.Equal(1, _calls);
    }

    [Fact]
    public void A_delayed_action_runs_when_its_condition_changes()
    {
        bool isBusy = true;
        Load<DelayedActionsService>().WaitWhile(() => isBusy, () => _calls++);
        Step(3);
        Assert.Equal(0, _calls);

        isBusy = false;
        Step(3);
        Assert.Equal(1, _calls);
    }

    [Fact]
    public void Scheduled_events_wait_until_a_handler_of_their_type_is_registered()
    {
        var events = new SheduledEventService();
        var (handler, other) = (new Handler(), new Handler());
        events.ScheduleEvent(2);
        events.ScheduleEvent(3);

        // Both waiting events are delivered together in one call. Registering the same handler
        // again does nothing, while a second handler for the type is refused.
        events.RegisterHandler(handler);
        events.RegisterHandler(handler);
        Assert.Throws<InvalidOperationException>(() => events.RegisterHandler(other));
        // This handler was never registered, so removing it must not affect the other one, which
        // still receives 4.
        events.UnregisterHandler(other);
        events.ScheduleEvent(4);
        events.UnregisterHandler(handler);
        // No handler is left, so 5 does not reach the old one.
        events.ScheduleEvent(5);

        Assert.Equal([[2, 3], [4]], handler.Calls);
    }

    [Fact]
    public void Stored_data_is_kept_as_JSON_and_damaged_data_counts_as_missing()
    {
        var notes = Load<UnsafeDataStorageService>();
        notes.SaveData("Note", new Note { LoadedScenes = [3, 5] });
        Assert.Equal("""{"LoadedScenes":[3,5]}""", World.Preferences.GetText("Note"));
        Assert.Equal([3, 5], notes.LoadData<Note>("Note")?.LoadedScenes);

        World.Preferences.Set("Note", """{"LoadedSc""");

        Assert.Null(notes.LoadData<Note>("Note"));
        // The second read finds nothing either, but the damage is logged only once.
        Assert.Null(notes.LoadData<Note>("Note"));
        Assert.Single(TakeErrors());
    }

    [Theory, InlineData("00000001", false), InlineData("01000002", true)]
    public void The_first_group_of_a_players_id_decides_the_test_group(string firstGroup, bool isExperimental) =>
        Assert.Equal(isExperimental, ABTestService.IsExperimentalId(new Guid(firstGroup + "-0000-0000-0000-000000000000")));

    private sealed class Note
    {
        /// <summary>
        /// A public field, not a property, so the storage has to include fields in its JSON.
        /// </summary>
        public List<int> LoadedScenes = [];
    }

    private sealed class Handler : IScheduledEventHandler<int>
    {
        public List<int[]> Calls { get; } = [];

        /// <summary>
        /// Each call is kept as an array of its own, so the test sees how the events were grouped.
        /// </summary>
        public void HandleEvents(IEnumerable<int> data) => Calls.Add([.. data]);
    }
}
