using Brakmoor.Client.App;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

namespace Brakmoor.Client.Tests.Match;

public sealed class FirstBattleTests : WholeGameTest
{
    [Fact]
    public void A_newcomer_wins_the_first_battle_with_keys_and_mouse_and_is_paid_for_it()
    {
        var before = Ledger.Of(Game);
        var battle = RunningBattle.Enter(Game, new BattlePlan { Seed = 1 });

        new Newcomer(battle, seed: 1).PlayToEnd();

        Assert.Equal(battle.Own.TeamIndex, battle.State.WinnerTeamIndex);
        Assert.InRange(Game.Get<PlayerScoreService>().GetLocalPlayerCounter().KillCount, 2, 6);

        Game.RunFor(6);
        new Person(Game.World).Click("To the hangar");
        var after = Ledger.Of(Game.RunTo(SceneType.Menu));
        Assert.True(after.Coins > before.Coins && after.Rating > before.Rating && after.Level > before.Level, $"{after}");
    }
}
