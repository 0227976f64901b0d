namespace GameServerCommon.Services.State;

/// <summary>One state of a match. It keeps its subscriptions when it is left, but can no longer move the match on.</summary>
public abstract class StateBase
{
    [Dependency] protected readonly IStateService StateService = null!;
    [Dependency] protected readonly SignalBus _SignalBus = null!;

    private bool _initialized;

    public void TryInitialize()
    {
        if (_initialized)
            return;

        Initialize();
        _initialized = true;
    }

    public virtual void StateEnabled() { }

    public virtual void StateDisabled() { }

    /// <summary>Whether the state has all that it waits for.</summary>
    public abstract bool CheckConditions();

    protected virtual void Initialize() { }
}
