using Brakmoor.Client.Match;

namespace Brakmoor.Client.Tests.Match;

public sealed class MapChoiceTests
{
    [Fact]
    public void A_map_is_played_twice_running_only_if_there_is_no_other()
    {
        var random = new RandomSource(1);
        var last = SceneType.LumberMill;

        Assert.All(Enumerable.Range(0, 20), _ =>
        {
            var next = MapChoice.Pick(random, [SceneType.LumberMill, SceneType.GhostTown, SceneType.Carrier], last);
            Assert.NotEqual(last, next);
            last = next;
        });
        Assert.Equal(last, MapChoice.Pick(random, [last], last));
    }
}
