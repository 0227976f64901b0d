/*
 * Plays a seeded battle of bots through the whole game and judges it by what BotWatch recorded
 * until the end.
 */
using Gameplay.AI.Tasks.Data;

namespace Brakmoor.Client.Tests.Battle.Bots;

public sealed class BotBattleTests : WholeGameTest
{
    [Fact]
    public void Twelve_bots_play_a_battle_to_its_end()
    {
        var battle = RunningBattle.Enter(Game, BattlePlan.BotsOnly with { Seed = 1, Change = match => match.GameModeParameter = 100 });
        var watch = BotWatch.RunToEnd(battle);

        var reasons = watch.Tracks.SelectMany(track => track.Points).Select(point => point.Reason).ToHashSet();
        // Each of the three reasons must have moved some bot at least once; further reasons are
        // allowed.
        Assert.Superset(new HashSet<MovePointType?> { MovePointType.ControlPoint, MovePointType.Combat, MovePointType.Escape }, reasons);
        Assert.InRange(watch.Kills, 2, 11);
        Assert.InRange(watch.LongestStandstill.Seconds, 0, BotWatch.LongestAllowedStandstill);
        Assert.NotNull(battle.State.WinnerTeamIndex);
    }
}
