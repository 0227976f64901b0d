using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

namespace Brakmoor.Client.Tests.Match;

public sealed class FirstBattleTests : WholeGameTest
{
    // About one in ten is lost, and any change to the game alters the random sequence.
    [Fact]
    public void A_newcomer_with_keys_and_mouse_wins_the_first_battle_or_else_the_second() =>
        Assert.True(PlayAndCollect(seed: 2) || PlayAndCollect(seed: 3));

    private bool PlayAndCollect(int seed)
    {
        Game.FrameLength = FrameLengths.Uneven(seed);
        var before = Ledger.Of(Game);
        var battle = RunningBattle.Enter(Game, new BattlePlan { Seed = seed });

        new Newcomer(battle, seed).PlayToEnd();
        bool isWon = battle.State.WinnerTeamIndex == battle.Own.TeamIndex;
        Assert.NotEqual(0, Game.Get<PlayerScoreService>().GetLocalPlayerCounter().KillCount);

        Game.RunFor(6);
        new UiDriver(Game.World).Click("Game/UI/End/ToHangar");
        var after = Ledger.Of(Game.RunTo(SceneType.Menu));
        Assert.True(after.Coins > before.Coins && after.Battles > before.Battles, $"{after}");
        return isWon;
    }
}
