using Brakmoor.Client.Core;
using Brakmoor.Engine.Navigation;
using Brakmoor.Testing;
using GameServerProtocol.Sources.Snapshots;

namespace Brakmoor.Playground;

/// <summary>One battle of twelve bots that has been played to its end.</summary>
internal sealed record BotBattle(BotPairing Pairing, BotWatch Watch, byte? Winner, GameEndReason Ending, string[] Errors, NavMesh? Ground)
{
    /// <summary>A player who loses their last vehicle has lost, whatever becomes of their team.</summary>
    public required bool HasOwnSeatSurvived { get; init; }

    /// <summary>One after the other, in the game of one new player.</summary>
    public static BotBattle[] PlayAll(SceneType map, IEnumerable<BotPairing> pairings, Func<float>? frameLength = null)
    {
        using var game = Series.NewGame();
        game.FrameLength = frameLength ?? FrameLengths.Default;
        return [.. pairings.Select(pairing => Play(game, map, pairing))];
    }

    public override string ToString() =>
        $"{Pairing}  {Watch.Seconds,3:0} s  team {Winner} by {Ending,-14}  "
        + $"{Watch.Kills,2} kills  {Watch.Captures.Count,2} captures from {Watch.Captures.FirstOrDefault().Seconds,3:0} s  "
        + $"still {Watch.LongestStandstill.Seconds,4:0.0} s";

    private static BotBattle Play(RunningGame game, SceneType map, BotPairing pairing)
    {
        var battle = RunningBattle.Enter(game, pairing.PlanFor(game) with { Map = map });
        var ground = game.World.Navigation.Mesh;
        var watch = BotWatch.RunToEnd(battle);
        bool hasSurvived = battle.OwnVehicle != null;
        battle.Leave();
        return new BotBattle(pairing, watch, battle.State.WinnerTeamIndex, battle.State.GameEndReason, game.Log.TakeErrors(), ground)
        {
            HasOwnSeatSurvived = hasSurvived,
        };
    }
}
