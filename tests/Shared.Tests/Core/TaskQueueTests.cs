/*
 * Checks the order in which a queue runs its tasks and reports its end. Running a WaitingTask only
 * notes its name, so the tests decide when it finishes by calling OnComplete or OnFailed
 * themselves. Queue and tasks write to one shared list, whose order is what is compared.
 */
namespace Brakmoor.Shared.Tests.Core;

public sealed class TaskQueueTests
{
    private readonly List<string> _events = [];
    private readonly TaskQueue _queue = new();

    public TaskQueueTests()
    {
        _queue.OnQueueComplete = () => _events.Add("done");
        _queue.OnQueueFailed = (task, exception) => _events.Add($"{task}: {exception.Message}");
    }

    [Fact]
    public void A_task_starts_only_after_the_one_before_and_its_hook_have_finished()
    {
        // The hook adds its handler before the task runs. "after first" must come before "second",
        // so the next task waits for that handler as well.
        _queue.OnBeforeTaskStart = task => task.OnComplete += finished => _events.Add($"after {finished}");
        var (first, second) = (Add("first"), Add("second"));

        _queue.RunQueue();
        Assert.Equal(["first"], _events);

        first.OnComplete(first);
        second.OnComplete(second);
        Assert.Equal(["first", "after first", "second", "after second", "done"], _events);
    }

    [Fact]
    public void Only_the_first_report_of_a_task_counts()
    {
        var (first, second, _) = (Add("first"), Add("second"), Add("third"));
        _queue.RunQueue();

        first.OnComplete(first);
        first.OnComplete(first);
        first.OnFailed(first, new Exception("late"));
        second.OnFailed(second, new Exception("broken"));
        second.OnFailed(second, new Exception("again"));
        second.OnComplete(second);

        // A second completion of the first task must not start the third. After the failure the
        // queue stops: neither "third" nor "done" appears.
        Assert.Equal(["first", "second", "second: broken"], _events);
    }

    private Task Add(string name)
    {
        var task = new WaitingTask(name, _events);
        _queue.AddTask(task);
        return task;
    }

    private sealed class WaitingTask(string name, List<string> events) : Task
    {
        public override string Name => name;

        public override void Run() => events.Add(name);
    }
}
