/*
 * Supplies the first state and translates the current one into the snapshot that clients receive.
 * The states themselves create their successors and ask the base class to switch, so this class
 * holds no transition logic.
 */
using GameServerCommon.Services.State;
using GameServerProtocol.Sources.Snapshots;

namespace TarvexPlugin.Services;

/// <summary>Leads a match through loading, spawning, the game and rewarding.</summary>
public sealed class CheckpointsModeStateService : StateService<LoadingState, GameStateSnapshot>
{
    private static readonly GameStateSnapshot Running = new() { PlayersLoaded = true, SceneConfigsReceived = true, GameStarted = true };

    /// <summary>
    /// Loading reports its own progress, while later states build on Running, which has both
    /// loading flags set. GameState adds nothing and falls to the last case.
    /// </summary>
    public override GameStateSnapshot SnapshotData => CurrentState switch
    {
        LoadingState loading => new GameStateSnapshot
        {
            PlayersLoaded = loading.PlayersLoaded,
            SceneConfigsReceived = loading.SceneConfigsReceived,
            GameStarted = false,
        },
        SpawningState spawning => Running with { GameStarted = spawning.PlayersSpawned },
        RewardingState rewarding => Running with { WinnerTeamIndex = rewarding.WinnerTeamIndex, GameEndReason = rewarding.EndReason },
        _ => Running,
    };

    protected override LoadingState FirstState { get; } = new();
}
