namespace Brakmoor.Client.Core;

/// <summary>Runs tasks, each built up from the application's container just before it starts.</summary>
public static class TasksExtensions
{
    /// <param name="onTaskCompleted">Called for each completed task before the next one starts.</param>
    public static TaskQueue RunTasksListAsQueue(
        this IEnumerable<Task>? tasks,
        Action? onQueueComplete,
        Action<Task, Exception>? onQueueFailed,
        Action<Task>? onTaskCompleted = null)
    {
        var container = ContainerHolder.Container;
        var queue = new TaskQueue { OnQueueComplete = onQueueComplete, OnQueueFailed = onQueueFailed };
        queue.OnBeforeTaskStart = task =>
        {
            container.BuildUp(task.GetType(), task);
            FollowOneRun(task, onTaskCompleted, null);
        };
        tasks?.ForEach(queue.AddTask);
        queue.RunQueue();
        return queue;
    }

    public static void RunTask(this Task task, Action? onComplete, Action<Task, Exception>? onFail) =>
        task.RunTask(_ => onComplete?.Invoke(), onFail);

    public static void RunTask(this Task task, Action<Task>? onComplete, Action<Task, Exception>? onFail)
    {
        FollowOneRun(task, onComplete, onFail);
        ContainerHolder.Inject(task);
        task.Run();
    }

    /// <summary>The handlers are removed after the task's first outcome, since a list may run the same task again.</summary>
    private static void FollowOneRun(Task task, Action<Task>? onComplete, Action<Task, Exception>? onFail)
    {
        task.OnComplete += Completed;
        task.OnFailed += Failed;

        void Completed(Task finished)
        {
            task.RemoveHandlers(Completed, Failed);
            onComplete?.Invoke(finished);
        }

        void Failed(Task failed, Exception exception)
        {
            task.RemoveHandlers(Completed, Failed);
            onFail?.Invoke(failed, exception);
        }
    }
}
