/*
 * Plays the battle maps in turn and checks which are ready to play after each win. Finish enters a
 * map, ends the game as won and compares the ready maps before leaving; a second Start in the
 * middle stands for a restart, after which the progress must still be there.
 */
using Brakmoor.Client.App;
using Brakmoor.Client.Match;
using Brakmoor.Client.Tests.Backend;
using GameServerProtocol.Sources.Snapshots;

namespace Brakmoor.Client.Tests.Content;

public sealed class MapBundleTests : JoinedServicesTest
{
    /// <summary>
    /// The order in which maps open. AssertReady expects the first few of these, in this order.
    /// </summary>
    private static readonly SceneType[] MapsInOrder =
        [SceneType.LumberMill, SceneType.GhostTown, SceneType.Carrier, SceneType.Snowstorm, SceneType.Forest];

    private SceneType[] ReadyMaps =>
        [.. Game.Get<SceneResourceLoadingService>().GetReadyToPlayScenes.Select(entry => entry.Scene).Where(scene => scene.IsBattleMap())];

    [Fact]
    public void Each_further_map_opens_when_all_before_it_were_finished_and_stays_after_a_restart()
    {
        Start();

        Finish(SceneType.LumberMill, readyAfter: 2);
        Finish(SceneType.GhostTown, readyAfter: 3);

        Start();
        AssertReady(count: 3);
        Finish(SceneType.Carrier, readyAfter: 4);
        Finish(SceneType.Snowstorm, readyAfter: 5);
        // No map follows the last one, so the count stays at 5.
        Finish(SceneType.Forest, readyAfter: 5);
    }

    private void Finish(SceneType map, int readyAfter)
    {
        var battle = RunningBattle.Enter(Game.CloseWindows(), new BattlePlan { Map = map });
        Assert.NotNull(Game.World.Navigation.Mesh);
        Game.Get<StateService>().EndGame(localWin: true, GameEndReason.KillWin);
        AssertReady(readyAfter);   // before the menu, which "Next battle" skips
        battle.Leave();
    }

    private void AssertReady(int count)
    {
        // The extra second gives a map that opens too early time to show up in the exact
        // comparison.
        Game.RunUntil(() => ReadyMaps.Length >= count).RunFor(1);
        Assert.Equal(MapsInOrder[..count], ReadyMaps);
    }
}
