/*
 * Waits for an EndGameSignal and passes its winner and reason to a new RewardingState, which
 * cannot be built earlier because it needs both.
 */
using GameServerCommon.Services.State;
using GameServerCommon.Signals.Gameplay;

namespace TarvexPlugin.Services;

/// <summary>The fight. The first rule that ends it decides winner and reason.</summary>
public sealed class GameState : StateBase
{
    public bool GameIsEnding { get; private set; }

    public override bool CheckConditions() => GameIsEnding;

    protected override void Initialize() => _SignalBus.Subscribe<EndGameSignal>(OnEndGame, this);

    private void OnEndGame(EndGameSignal signal)
    {
        // Must be set before the check, which reads it. A later signal changes nothing, as this
        // state is no longer current.
        GameIsEnding = true;
        StateService.CheckCurrentStateConditions(this, new RewardingState(signal.WinnerTeamIndex, signal.EndReason));
    }
}
