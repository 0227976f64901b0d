/*
 * Collects two independent signals and moves on to SpawningState once both have arrived, in either
 * order. Each handler sets its flag and asks the state service to check.
 */
using GameServerCommon.Services.State;
using GameServerCommon.Signals;

namespace TarvexPlugin.Services;

/// <summary>Waits for the players to load and for the master client to describe the scene.</summary>
public sealed class LoadingState : StateBase
{
    private readonly SpawningState _NextState = new();

    public bool PlayersLoaded { get; private set; }

    public bool SceneConfigsReceived { get; private set; }

    public override bool CheckConditions() => PlayersLoaded && SceneConfigsReceived;

    protected override void Initialize()
    {
        _SignalBus.Subscribe<PlayersLoadingEndSignal>(OnPlayersLoadingEnd, this);
        _SignalBus.Subscribe<SceneConfigsReceivedSignal>(OnSceneConfigsReceived, this);
    }

    private void OnPlayersLoadingEnd(PlayersLoadingEndSignal signal)
    {
        PlayersLoaded = true;
        // If the players finish first, the scene flag is still false and nothing happens; the
        // scene's signal then makes the move. The flag must be set before this call.
        StateService.CheckCurrentStateConditions(this, _NextState);
    }

    private void OnSceneConfigsReceived(SceneConfigsReceivedSignal signal)
    {
        SceneConfigsReceived = true;
        StateService.CheckCurrentStateConditions(this, _NextState);
    }
}
