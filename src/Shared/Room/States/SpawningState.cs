/*
 * Lasts until PlayersSpawnEndSignal arrives, which SpawnService fires when the spawn timeout is
 * over, and then hands over to GameState.
 */
using GameServerCommon.Services.State;
using GameServerCommon.Signals;

namespace TarvexPlugin.Services;

/// <summary>The countdown in which players choose their first vehicle.</summary>
public sealed class SpawningState : StateBase
{
    private readonly GameState _NextState = new();

    public bool PlayersSpawned { get; private set; }

    /// <summary>
    /// Sends the finished loading at once rather than at the next timed snapshot; CurrentState is
    /// already this state when it runs.
    /// </summary>
    public override void StateEnabled() => _SignalBus.FireSignal(new ForceSnapshotIterationSignal());

    public override bool CheckConditions() => PlayersSpawned;

    protected override void Initialize() => _SignalBus.Subscribe<PlayersSpawnEndSignal>(OnPlayersSpawnEnd, this);

    private void OnPlayersSpawnEnd(PlayersSpawnEndSignal signal)
    {
        PlayersSpawned = true;
        StateService.CheckCurrentStateConditions(this, _NextState);
    }
}
