using Brakmoor.Client.App;
using Brakmoor.Client.Tests.Backend;

namespace Brakmoor.Client.Tests.Content;

public sealed class MapBundleTests : JoinedServicesTest
{
    private static readonly SceneType[] MapsInOrder =
        [SceneType.LumberMill, SceneType.GhostTown, SceneType.Carrier, SceneType.Snowstorm, SceneType.Forest];

    private SceneType[] ReadyMaps =>
        [.. Game.Get<SceneResourceLoadingService>().GetReadyToPlayScenes.Select(entry => entry.Scene).Where(scene => scene.IsBattleMap())];

    [Fact]
    public void Each_further_map_opens_when_all_before_it_were_finished_and_stays_after_a_restart()
    {
        Start();

        Finish(SceneType.LumberMill);
        AssertReady(count: 2);
        Finish(SceneType.GhostTown);
        AssertReady(count: 3);

        Start();
        AssertReady(count: 3);
        Finish(SceneType.Carrier);
        AssertReady(count: 4);
        Finish(SceneType.Snowstorm);
        AssertReady(count: 5);
        Finish(SceneType.Forest);
    }

    private void Finish(SceneType map)
    {
        var battle = RunningBattle.Enter(Game.CloseWindows(), new BattlePlan { Map = map });
        Assert.NotNull(Game.World.Navigation.Mesh);
        battle.Leave();
    }

    private void AssertReady(int count)
    {
        Game.RunUntil(() => ReadyMaps.Length >= count).RunFor(1);
        Assert.Equal(MapsInOrder[..count], ReadyMaps);
    }
}
