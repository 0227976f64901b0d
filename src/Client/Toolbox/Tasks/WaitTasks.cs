using System.Collections;

namespace Brakmoor.Client.Core;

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
