namespace Brakmoor.Client.App;

/// <summary>A task of one step, which is over when that step returns and has failed when it throws.</summary>
public abstract class AutoCompletedTask : Task
{
    public override void Run()
    {
        if (Attempt(AutoCompletedRun))
            Complete();
    }

    protected abstract void AutoCompletedRun();
}
