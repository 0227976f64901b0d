using Brakmoor.Client.App;
using Brakmoor.Client.Match;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Shared.Realtime;
using GameServerProtocol.Sources.Data;

namespace Brakmoor.Client.Tests.Match.Online;

/// <summary>A test with a host and a guest, who play on opposite teams. It fails if a game or the services log an error.</summary>
public abstract class OnlineTest : IDisposable
{
    protected OnlineTest()
    {
        Host = Online.Games[0];
        Guest = Online.Games[1];
    }

    protected OnlineGames Online { get; } = new(count: 2);
    protected RunningGame Host { get; }
    protected RunningGame Guest { get; }

    public void Dispose()
    {
        string[] errors = Online.TakeErrors();
        Online.Dispose();
        Assert.Empty(errors);
    }

    protected static NetworkSimulation NetworkOf(RunningGame game) => game.Get<RealtimeClient>().Simulation;

    /// <summary>Nobody is destroyed unless the test does it, and each human has two vehicles.</summary>
    protected static void MakeDurable(MatchData match)
    {
        foreach (var player in match.PlayersData)
        {
            player.Vehicles[0].MaxHealth = 1e6f;
            player.Vehicles = [player.Vehicles[0]];
            if (!player.IsBot)
                player.Vehicles.Add(BattlePlan.Twin(player.Vehicles[0], life: 2));
        }
    }

    protected static VehicleController CopyOf(VehicleController vehicle, RunningBattle battle) =>
        battle.Vehicles.Single(copy => copy.Id == vehicle.Id);

    protected void AssertFailureLeadsToHangar(RunningGame game, string message)
    {
        Online.RunUntil(() => game.World.Find<FailurePanel>() != null);
        Online.RunFor(1);
        Assert.Contains(message, game.World.Find<FailurePanel>()!.SceneObject.AllBelow<Text>().Select(text => text.Value));
        Assert.False(game.Get<UIWindowsService>().AnyWindow);
        Assert.NotEmpty(game.Log.TakeErrors());

        new UiDriver(game.World).Click("Game/UI/End/ToHangar");
        Online.RunUntil(() => game.Scenes is { NextSceneLoading: false, CurrentSceneType: SceneType.Menu });
    }
}
