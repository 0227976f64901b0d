namespace Brakmoor.Client.Core;

/// <summary>Slots in which one list plans a task for another to run later, such as entering a room. A slot is a type of task.</summary>
public sealed class TaskPlanningService
{
    private readonly Dictionary<Type, (Task Task, bool IsOnce)> _scripts = [];
    private readonly Dictionary<Type, object> _latestRuns = [];

    public bool IsPlanned<T>() where T : Task => _scripts.ContainsKey(typeof(T));

    /// <summary>Plans a task until another replaces it.</summary>
    public void SetScriptedTask<T>(T task) where T : Task => _scripts[typeof(T)] = (task, IsOnce: false);

    /// <summary>Plans a task until it has completed once.</summary>
    public void SetOnceScriptedTask<T>(T task) where T : Task => _scripts[typeof(T)] = (task, IsOnce: true);

    /// <summary>Empties the slot, unless another task has been planned into it meanwhile.</summary>
    public void DropPlan<T>(Task task) where T : Task
    {
        if (_scripts.GetValueOrDefault(typeof(T)).Task == task)
            _scripts.Remove(typeof(T));
    }

    /// <summary>Runs the planned task. No callback is invoked for an empty slot, or for a run superseded by a later one.</summary>
    public void ExecuteScript<T>(Action<Task, Exception> onTaskFailed, Action<Task> onTaskComplete) where T : Task
    {
        if (!_scripts.TryGetValue(typeof(T), out var script))
            return;

        object run = new object();
        _latestRuns[typeof(T)] = run;
        script.Task.RunTask(Completed, Failed);

        void Completed(Task task)
        {
            if (_latestRuns[typeof(T)] != run)
                return;

            if (_scripts.GetValueOrDefault(typeof(T)).IsOnce)
                DropPlan<T>(task);
            onTaskComplete(task);
        }

        void Failed(Task task, Exception exception)
        {
            if (_latestRuns[typeof(T)] == run)
                onTaskFailed(task, exception);
        }
    }
}
