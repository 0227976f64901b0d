namespace Brakmoor.Client.App;

/// <summary>Slots in which one list plans a task for another to run later, such as the way into a room. A slot is a type of task.</summary>
public sealed class TaskPlanningService
{
    private readonly Dictionary<Type, (Task Task, bool IsOnce)> _scripts = [];

    public bool IsPlanned<T>() where T : Task => _scripts.ContainsKey(typeof(T));

    /// <summary>Plans a task until another takes its place.</summary>
    public void SetScriptedTask<T>(T task) where T : Task => _scripts[typeof(T)] = (task, IsOnce: false);

    /// <summary>Plans a task until it has completed once.</summary>
    public void SetOnceScriptedTask<T>(T task) where T : Task => _scripts[typeof(T)] = (task, IsOnce: true);

    /// <summary>Empties the slot, unless another task has been planned into it meanwhile.</summary>
    public void DropPlan<T>(Task task) where T : Task
    {
        if (_scripts.GetValueOrDefault(typeof(T)).Task == task)
            _scripts.Remove(typeof(T));
    }

    /// <summary>Runs what is planned. An empty slot calls nobody back.</summary>
    public void ExecuteScript<T>(Action<Task, Exception> onTaskFailed, Action<Task> onTaskComplete) where T : Task
    {
        if (_scripts.TryGetValue(typeof(T), out var script))
            script.Task.RunTask(Completed, onTaskFailed);

        void Completed(Task task)
        {
            if (_scripts.GetValueOrDefault(typeof(T)).IsOnce)
                DropPlan<T>(task);
            onTaskComplete(task);
        }
    }
}
