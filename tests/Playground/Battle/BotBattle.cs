/*
 * Plays one battle from the menu to its end and keeps the results, which ToString puts on one line
 * in columns of fixed width. Play enters the battle planned by the pairing, lets the watch run it
 * out, leaves it and closes the game on return.
 */
using Brakmoor.Engine.Navigation;
using Brakmoor.Testing;
using GameServerProtocol.Sources.Snapshots;

namespace Brakmoor.Playground;

/// <summary>One battle of twelve bots that has been played to its end, in a game of its own.</summary>
internal sealed record BotBattle(BotPairing Pairing, BotWatch Watch, byte? Winner, GameEndReason Ending, string[] Errors, NavMesh? Ground)
{
    public required bool HasOwnSeatSurvived { get; init; }

    public static BotBattle Play(BotPairing pairing)
    {
        using var game = RunningGame.InMenu();
        var battle = RunningBattle.Enter(game, pairing.PlanFor(game));
        var ground = game.World.Navigation.Mesh;
        var watch = BotWatch.RunToEnd(battle);
        // Read before Leave, while the battle still has its vehicles. The errors are taken after
        // it, so those logged while leaving are included.
        bool hasSurvived = battle.OwnVehicle != null;
        battle.Leave();
        return new BotBattle(pairing, watch, battle.State.WinnerTeamIndex, battle.State.GameEndReason, game.Log.TakeErrors(), ground)
        {
            HasOwnSeatSurvived = hasSurvived,
        };
    }

    public override string ToString() =>
        $"seed {Pairing.Seed,3}  league {Pairing.League,2}  {Watch.Seconds,3:0} s  team {Winner} by {Ending,-14}  "
        + $"{Watch.Kills,2} kills  {Watch.Captures,2} captures  still {Watch.LongestStandstill.Seconds,4:0.0} s";
}
