namespace Brakmoor.Client.Core;

/// <summary>A synchronous task: it completes when its step returns and fails when it throws.</summary>
public abstract class AutoCompletedTask : Task
{
    public override void Run()
    {
        if (Attempt(AutoCompletedRun))
            Complete();
    }

    protected abstract void AutoCompletedRun();
}
