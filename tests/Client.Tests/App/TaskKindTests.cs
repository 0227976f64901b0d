using Brakmoor.Client.App;

namespace Brakmoor.Client.Tests.App;

public sealed class TaskKindTests : GameTest
{
    private readonly List<string> _reports = [];

    public TaskKindTests() => Load<TaskPlanningService>();

    public static TheoryData<Func<Task>, string> Failures => new()
    {
        { () => new BaseConfigInitializationTask<Note>(), "\"Config/Note\" could not be loaded." },
        { () => new BaseLoadUIManagerTask("Nothing"), "\"Nothing\" could not be loaded." },
        { () => new MapRegisteredServiceTo<Version, object>(), "service not exists in container System.Version" },
        { () => new ExecuteTaskQueueTask(new FailingTask()), "It broke." },
        { () => new ExecuteScriptTask<Note>(), "no task is planned for Note" },
        { () => new SetActiveSceneTask(SceneType.Forest), "The scene Forest is not loaded." },
    };

    [Theory, MemberData(nameof(Failures), DisableDiscoveryEnumeration = true)]
    public void A_task_that_cannot_do_its_work_fails_once_and_stops_its_list(Func<Task> make, string message)
    {
        var task = make();

        Run(task, new Note(_reports, "next"));
        Step(2);

        Assert.Equal([$"{task}: {message}"], _reports);
        TakeLog();
    }

    [Fact]
    public void WaitForSignalTask_ignores_earlier_signals_and_completes_once()
    {
        Bus.FireSignal(new ApplicationStartSignal());
        Run(new WaitForSignalTask<ApplicationStartSignal>());
        Assert.Empty(_reports);

        Bus.FireSignal(new ApplicationStartSignal());
        Bus.FireSignal(new ApplicationStartSignal());

        Assert.Equal(["done"], _reports);
    }

    [Theory]
    [InlineData(true, "a a done")]
    [InlineData(false, "a done")]
    public void A_planned_task_runs_every_time_or_only_once(bool isRepeatable, string expected)
    {
        Run(new SetScriptTask<Note>(new Note(_reports, "a"), isRepeatable), Execute(), Execute());

        Assert.Equal(expected, string.Join(' ', _reports));
    }

    [Fact]
    public void A_one_time_task_may_plan_the_next_one_while_it_runs()
    {
        var planning = Container.Require<TaskPlanningService>();
        planning.SetOnceScriptedTask(new Note(_reports, "a") { Then = () => planning.SetOnceScriptedTask(new Note(_reports, "b")) });

        Run(Execute(), Execute(), Execute());

        Assert.Equal(["a", "b", "done"], _reports);
    }

    private static ExecuteScriptTask<Note> Execute() => new(mayBeEmpty: true);

    private void Run(params Task[] tasks) =>
        tasks.RunTasksListAsQueue(() => _reports.Add("done"), (task, exception) => _reports.Add($"{task}: {exception.Message}"));

    private sealed class Note(List<string> reports, string text) : AutoCompletedTask
    {
        public Action? Then { get; init; }

        protected override void AutoCompletedRun()
        {
            reports.Add(text);
            Then?.Invoke();
        }
    }
}
