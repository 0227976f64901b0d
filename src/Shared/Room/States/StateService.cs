/*
 * Runs the state machine: Initialize enters the first state, and afterwards each state reports
 * here when something it waits for has happened. A report from a state that has been left is
 * ignored, so its remaining subscriptions do no harm.
 */
using GameServerCommon.Services.Synchronization;
using GameServerCommon.Signals;

namespace GameServerCommon.Services.State;

/// <summary>Switches the match's states, signals each change, and provides the state's snapshot.</summary>
public abstract class StateService<TFirstState, TSnapshotType> : IService, IStateService, ISnapshotDataProvider<TSnapshotType>
    where TFirstState : StateBase
    where TSnapshotType : class
{
    [Dependency] protected readonly SignalBus _SignalBus = null!;
    [Dependency] protected readonly Container _Container = null!;

    public StateBase? CurrentState { get; private set; }

    public abstract TSnapshotType SnapshotData { get; }

    protected abstract TFirstState FirstState { get; }

    public void Initialize() => ChangeState(FirstState);

    public void CheckCurrentStateConditions<TUpdated, TNext>(TUpdated updatedState, TNext nextState)
        where TUpdated : StateBase
        where TNext : StateBase
    {
        if (ReferenceEquals(updatedState, CurrentState) && updatedState.CheckConditions())
            ChangeState(nextState);
    }

    private void ChangeState<TState>(TState state)
        where TState : StateBase
    {
        // The order matters: Initialize needs the injected signal bus, and StateEnabled may force
        // a snapshot, which must already see the new CurrentState.
        _Container.BuildUp(state);
        state.TryInitialize();
        CurrentState?.StateDisabled();
        CurrentState = state;
        state.StateEnabled();
        // The signal's type follows the argument's static type, so callers must pass the concrete
        // state, not a StateBase.
        _SignalBus.FireSignal(new StateChangedSignal<TState>(state));
    }
}
