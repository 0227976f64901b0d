namespace Brakmoor.Client.Core;

/// <summary>Plans a task in its slot, permanently or for one run.</summary>
public sealed class SetScriptTask<T>(T task, bool isRepetable) : AutoCompletedTask where T : Task
{
    [Dependency] private readonly TaskPlanningService _TaskPlanningService = null!;

    protected override void AutoCompletedRun()
    {
        if (isRepetable)
            _TaskPlanningService.SetScriptedTask(task);
        else
            _TaskPlanningService.SetOnceScriptedTask(task);
    }
}

/// <summary>Runs the task that is planned in a slot. Its failure is reported twice: as the planned task's, then as this one's.</summary>
/// <param name="mayBeEmpty">If true, an empty slot is not a failure: what was never loaded need not be unloaded.</param>
public sealed class ExecuteScriptTask<T>(bool mayBeEmpty = false) : Task where T : Task
{
    [Dependency] private readonly TaskPlanningService _TaskPlanningService = null!;

    public override void Run()
    {
        if (_TaskPlanningService.IsPlanned<T>())
        {
            _TaskPlanningService.ExecuteScript<T>(OnScriptFailed, _ => Complete());
            return;
        }

        string complaint = $"no task is planned for {typeof(T).Name}";
        if (!mayBeEmpty)
        {
            Fail(new InvalidOperationException(complaint));
            return;
        }

        EngineLog.Warning(complaint);
        Complete();
    }

    private void OnScriptFailed(Task script, Exception exception)
    {
        OnFailed(script, exception);
        Fail(exception);
    }
}
