using GameServerProtocol.Sources.Extensions;

namespace Brakmoor.Shared.Tests.Room;

public class ProtocolExtensionTests
{
    [Theory]
    [InlineData(true, "1, , 3")]
    [InlineData(false, "1\n\n3\n")]
    public void A_sequence_is_written_on_one_line_or_on_many(bool oneLine, string text) =>
        Assert.Equal(text, new int?[] { 1, null, 3 }.ToStringInternal(oneLine));

    [Theory]
    [InlineData(0.2, 0)]
    [InlineData(0.25, 0)]
    [InlineData(0.3, 2)]
    public void A_weighted_pick_takes_the_first_element_whose_running_sum_reaches_the_draw(double draw, int picked)
    {
        float[] weights = [1, 0, 3];

        Assert.Equal(picked, new FixedDraw(draw).RandomElementByWeight<int>([0, 1, 2], index => weights[index]));
    }

    [Fact]
    public void A_cache_computes_even_an_absent_value_only_once()
    {
        var calls = 0;
        var cache = new FuncCacheProvider<int, string?>(_ => ++calls == 1 ? null : "again");

        Assert.Equal([null, null], new[] { cache.Get(1), cache.Get(1) });
    }

    private sealed class FixedDraw(double draw) : Random
    {
        public override double NextDouble() => draw;
    }
}
