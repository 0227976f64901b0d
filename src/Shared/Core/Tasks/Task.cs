namespace MorvelLib.TaskQueueLib;

/// <summary>One step of start-up or scene work, which calls back when it has finished, perhaps many frames later.</summary>
public abstract class Task
{
    public Action<Task> OnComplete = delegate { };

    public Action<Task, Exception> OnFailed = delegate { };

    /// <summary>The task's name in logs: its class with its type arguments.</summary>
    public virtual string Name => GetType().ReadableName();

    public abstract void Run();

    /// <summary>Removes a subscriber's two handlers.</summary>
    public void RemoveHandlers(Action<Task> onComplete, Action<Task, Exception> onFailed)
    {
        OnComplete = OnComplete - onComplete ?? delegate { };
        OnFailed = OnFailed - onFailed ?? delegate { };
    }

    public override string ToString() => Name;

    /// <summary>The tasks that follow run inside this call: never catch around it.</summary>
    protected void Complete() => OnComplete(this);

    protected void Fail(Exception exception) => OnFailed(this, exception);

    /// <summary>Runs one step of the task's own work; if it throws, fails the task and returns false.</summary>
    protected bool Attempt(Action step)
    {
        try
        {
            step();
            return true;
        }
        catch (Exception exception)
        {
            Fail(exception);
            return false;
        }
    }
}
