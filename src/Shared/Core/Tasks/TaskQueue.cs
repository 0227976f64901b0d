namespace MorvelLib.TaskQueueLib;

/// <summary>Runs tasks strictly one after another and stops at the first that fails. It catches nothing.</summary>
public sealed class TaskQueue
{
    public Action<Task> OnBeforeTaskStart = delegate { };

    public Action? OnQueueComplete;

    public Action<Task, Exception>? OnQueueFailed;

    private readonly Queue<Task> _tasks = new();

    public void AddTask(Task task) => _tasks.Enqueue(task);

    public void RunQueue()
    {
        if (!_tasks.TryDequeue(out var task))
        {
            OnQueueComplete?.Invoke();
            return;
        }

        // The hook comes first, so that the handlers which it adds are called before the queue moves on.
        OnBeforeTaskStart(task);
        task.OnComplete += OnTaskComplete;
        task.OnFailed += OnTaskFailed;
        task.Run();
    }

    private void OnTaskComplete(Task task)
    {
        task.RemoveHandlers(OnTaskComplete, OnTaskFailed);
        RunQueue();
    }

    private void OnTaskFailed(Task task, Exception exception)
    {
        task.RemoveHandlers(OnTaskComplete, OnTaskFailed);
        OnQueueFailed?.Invoke(task, exception);
    }
}
