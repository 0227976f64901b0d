/*
 * Follows the loading panel from the start signal, through twelve player slots filling up and
 * their names appearing, to the map.
 */
using Brakmoor.Client.Tests.Ui.Menu;
using Brakmoor.Client.Ui.Battle;
using Menu.UserInfoManagement;

namespace Brakmoor.Client.Tests.Ui.Battle;

public sealed class LoadingPanelTests : MenuTest
{
    [Fact]
    public void The_player_heads_their_team_and_the_bots_arrive_one_by_one_before_the_map_shows()
    {
        // The seed must be set before the signal, which starts the matchmaking.
        Game.World.Random.Seed(1);
        Fire(new TryStartBattleSignal());
        Game.RunUntil(() => Game.World.FindAll<LoadingPlayerWidget>().Count() == 12);

        var slots = The<LoadingPanel>().SceneObject.AllBelow<LoadingPlayerWidget>();
        var query = Game.Get<GameQueryService>();
        Assert.Equal(Game.Get<AccountInfoService>().Nickname, slots[0].SceneObject.GetBelow<Text>()?.Value);
        // The first six of the twelve slots are the player's own team.
        Assert.All(slots[..6], slot => Assert.Equal(query.AlliedTeamId, query.GetPlayerTeam(slot.PlayerId)));
        Assert.Contains(TextOf("Game/UI/Loading/Connecting"), Words);

        Game.RunFor(1.1f);
        Assert.DoesNotContain(TextOf("Game/UI/Loading/Connecting"), Words);
        // The first argument is the superset, so every nickname must be on the screen.
        Assert.Subset(Words.ToHashSet(), query.Players.Select(query.GetPlayerNickname).ToHashSet());

        Game.RunTo(SceneType.LumberMill);
        Settle();
        Assert.Empty(Game.World.FindAll<MatchmakingUi>());
    }
}
