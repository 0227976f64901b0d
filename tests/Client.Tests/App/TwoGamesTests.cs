using Brakmoor.Client.Features;
using CommonProtocol.Constants;

namespace Brakmoor.Client.Tests.App;

public sealed class TwoGamesTests
{
    [Fact]
    public void Two_games_stepped_in_turn_keep_their_own_player_world_and_log()
    {
        using var first = RunningGame.InMenu();
        using var second = RunningGame.InMenu();
        long startBalance = Balance(first);

        first.World.Add(new OnNextFrame(() => Earn("first", first.World, 1)));
        second.World.Add(new OnNextFrame(() => Earn("second", second.World, 2)));
        first.Step();
        second.Step();

        Assert.Equal([startBalance + 1, startBalance + 2], [Balance(first), Balance(second)]);
        Assert.Equal(["first"], first.Log.TakeErrors());
        Assert.Equal(["second"], second.Log.TakeErrors());
    }

    private static long Balance(RunningGame game) => game.Get<ItemsService>().GetItemCount(ItemsConstants.CurrencySoft);

    private static void Earn(string name, World world, int amount)
    {
        Assert.Same(world, ContainerHolder.World);
        PlayerScript.Give(ItemsConstants.CurrencySoft, amount);
        EngineLog.Error(name);
    }

    private sealed class OnNextFrame(Action action) : Component
    {
        protected override void OnStart() => action();
    }
}
