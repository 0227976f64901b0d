namespace Brakmoor.Client.Core;

/// <summary>Fires a signal on the application's bus.</summary>
public sealed class FireSignalTask<TSignal>(TSignal signal = default) : AutoCompletedTask where TSignal : struct
{
    [Dependency] private readonly SignalBus _SignalBus = null!;

    protected override void AutoCompletedRun() => _SignalBus.FireSignal(signal);
}

/// <summary>Runs a list as one task, which fails if any entry fails.</summary>
public sealed class ExecuteTaskQueueTask(params IEnumerable<Task> tasks) : Task
{
    public override void Run() => tasks.RunTasksListAsQueue(Complete, (_, exception) => Fail(exception));
}

/// <summary>Sets the thread priority of background loading.</summary>
public sealed class BackgroundLoadingPriorityTask(ThreadPriority priority) : AutoCompletedTask
{
    protected override void AutoCompletedRun() => ContainerHolder.World.Resources.BackgroundPriority = priority;
}
