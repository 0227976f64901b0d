namespace GameServerCommon.Services.State;

/// <summary>Holds the state that a match is in.</summary>
public interface IStateService
{
    StateBase? CurrentState { get; }

    /// <summary>Moves on to the next state if the updated one is still current and its conditions hold.</summary>
    void CheckCurrentStateConditions<TUpdated, TNext>(TUpdated updatedState, TNext nextState)
        where TUpdated : StateBase
        where TNext : StateBase;
}
