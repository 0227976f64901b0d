/*
 * Runs service tasks as a queue and checks which events a service receives, and in what order.
 * Radar and the callbacks in Run write to one list, which the constructor registers so that it can
 * be injected into Radar. Comparing that whole list also catches events that come too early, too
 * late or twice.
 */
namespace Brakmoor.Client.Tests.Core;

public sealed class ServiceTaskTests : GameTest
{
    private readonly List<string> _events = [];

    public ServiceTaskTests() => Container.RegisterInstance(_events);

    [Fact]
    public void A_service_gets_frame_and_pause_events_only_between_its_load_and_its_unload()
    {
        // This frame comes before the load and the last one after the unload; neither may add
        // "frame".
        Step();
        Run(new RegisterAndLoadServiceTask<Radar>());
        // The service must outlive the scene and still receive the two frames that follow.
        ChangeScene();
        Step(2);
        World.Application.SetPaused(true);
        Run(new UnregisterAndUnloadServiceTask<Radar>());
        Step();

        Assert.Equal(["injected", "initialized", "loaded", "done", "frame", "frame", "paused", "unloaded", "done"], _events);
        Assert.False(Container.IsRegistred<Radar>());
    }

    [Fact]
    public void A_failing_task_ends_the_list_once_with_its_name()
    {
        Run(new RegisterAndLoadServiceTask<object>(), new RegisterAndLoadServiceTask<Broken>(), new RegisterAndLoadServiceTask<Radar>());

        // The first task passes silently, Broken ends the queue, and so neither Radar's events nor
        // "done" appear.
        Assert.Equal(["RegisterAndLoadServiceTask<Broken>: no power"], _events);
    }

    [Fact]
    public void A_task_that_runs_again_tells_only_its_new_list()
    {
        Task[] tasks = [new RegisterAndLoadServiceTask<object>()];

        tasks.RunTasksListAsQueue(null, null, _ => _events.Add("first"));
        // The same task object runs again; had it kept the first list's callback, "first" would
        // appear twice.
        tasks.RunTasksListAsQueue(null, null, _ => _events.Add("second"));

        Assert.Equal(["first", "second"], _events);
    }

    [Fact]
    public void A_missing_dependency_is_a_line_in_the_log()
    {
        Container.Unregister<EngineEventProvider>();

        Container.BuildUp(new Radar());

        string where = $"field \"_EngineEvents\" of class \"{typeof(Radar).FullName}\"";
        // BuildUp reports the gap instead of throwing, and only once, because the list for _Events
        // is registered.
        Assert.Equal([$"Cannot resolve dependency for type EngineEventProvider ({where})"], TakeErrors());
    }

    private void Run(params Task[] tasks) =>
        tasks.RunTasksListAsQueue(() => _events.Add("done"), (task, exception) => _events.Add($"{task}: {exception.Message}"));

    private sealed class Radar : IDependent, IInitialized, ILoadableService, IUnloadableService
    {
        [Dependency] private readonly List<string> _Events = null!;
        [Dependency] private readonly EngineEventProvider _EngineEvents = null!;

        public void OnInjected() => _Events.Add("injected");

        public void Initialize() => _Events.Add("initialized");

        public void Load()
        {
            _Events.Add("loaded");
            // Load and Unload must add and remove the same handlers, or the service would still
            // hear frames after its unload.
            _EngineEvents.OnUpdate += OnFrame;
            _EngineEvents.OnAppPause += OnPause;
        }

        public void Unload()
        {
            _Events.Add("unloaded");
            _EngineEvents.OnUpdate -= OnFrame;
            _EngineEvents.OnAppPause -= OnPause;
        }

        private void OnFrame() => _Events.Add("frame");

        private void OnPause(bool isPaused) => _Events.Add(isPaused ? "paused" : "resumed");
    }

    private sealed class Broken : ILoadableService
    {
        public void Load() => throw new InvalidOperationException("no power");
    }
}
