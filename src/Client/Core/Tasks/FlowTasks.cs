using System.Collections;

namespace Brakmoor.Client.Core;

/// <summary>Fires a signal on the application's bus.</summary>
public sealed class FireSignalTask<TSignal>(TSignal signal = default) : AutoCompletedTask where TSignal : struct
{
    [Dependency] private readonly SignalBus _SignalBus = null!;

    protected override void AutoCompletedRun() => _SignalBus.FireSignal(signal);
}

/// <summary>Waits for the next signal of a type.</summary>
public sealed class WaitForSignalTask<T> : Task
{
    [Dependency] private readonly SignalBus _SignalBus = null!;

    public override void Run() => Attempt(() => _SignalBus.Subscribe<T>(OnSignal, this));

    private void OnSignal(T signal)
    {
        _SignalBus.UnSubscribe<T>(this);
        Complete();
    }
}

/// <summary>Waits in game time. Meant for debugging only, so it logs an error.</summary>
public sealed class WaitForSecondsTask(int seconds) : Task
{
    [Dependency] private readonly EngineEventProvider _EventProvider = null!;

    public override void Run()
    {
        if (Attempt(() => _EventProvider.StartRoutine(WaitAndComplete())))
            EngineLog.Error($"a task list waits for {seconds} seconds");
    }

    private IEnumerator WaitAndComplete()
    {
        yield return Wait.Seconds(seconds);
        Complete();
    }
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
