using Brakmoor.Client.App;
using Common.Core.Features.BotGeneration;
using Common.Core.Features.Matchmaker;
using GameServerProtocol.Sources.Data;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient.Common.Core.GameInitialization.Matchmaking;

namespace Brakmoor.Client.Tests.Match;

public sealed class MatchRecordTests : WholeGameTest
{
    [Theory]
    [InlineData(typeof(ProcessLocalMatchmakingTask), GameModes.CheckPoints, 250)]
    [InlineData(typeof(ProcessTutorialMatchmakingTask), GameModes.Tutorial, 1000)]
    [InlineData(typeof(ProcessHardTutorialMatchmakingTask), GameModes.Tutorial, 1000)]
    public void A_match_made_by_the_client_has_the_player_among_eleven_bots_and_a_room_takes_it(Type maker, byte mode, int pointsLimit)
    {
        Run(Assert.IsAssignableFrom<Task>(Activator.CreateInstance(maker)), PhotonTasks.ExecuteRoom);

        var match = Game.Get<MatchData>();
        Assert.Equal((mode, pointsLimit), (match.GameModeIndex, match.GameModeParameter));
        Assert.Equal([0, 0, 0, 0, 0, 0, 1, 1, 1, 1, 1, 1], match.PlayersData.Select(player => (int)player.TeamIndex));
        Assert.Equal(Game.Get<ClientMatchData>().LocalPlayer, Assert.Single(match.PlayersData, player => !player.IsBot).UserId);
    }

    [Fact]
    public void The_match_record_has_the_players_deck_unchanged()
    {
        Run(new ProcessLocalMatchmakingTask());

        var client = Game.Get<ClientMatchData>();
        var owned = Game.Get<VehicleModule>().OwnedVehiclesCopy[0];
        var brought = Assert.Single(Game.Get<MatchData>().PlayersData[0].Vehicles);
        Assert.Equal($"{client.LocalPlayer}_{owned.Id}", brought.VehicleId);
        Assert.Equal(brought.VehicleId, client.GetVehicleGameId(owned.Id));
        Assert.Equal(["weapon_vector", "weapon_vector"], brought.Weapons.Select(weapon => weapon?.WeaponId));
        Assert.Equal(1, brought.DamageCoefficient);
    }

    private static void Run(params Task[] tasks) =>
        tasks.Prepend(PhotonTasks.ExecuteLoad).Prepend(new BotGenerationLoadTask())
            .RunTasksListAsQueue(null, (_, exception) => throw exception);
}
