/*
 * Checks that engine types survive a round trip through the serializer, whose formatters the
 * constructor sets up first.
 */
using Brakmoor.Client.App;
using ServerShared;

namespace Brakmoor.Client.Tests.Serialization;

public sealed class EngineValueTests
{
    public EngineValueTests() => new MessagePackInitializationTask().Run();

    [Fact]
    public void The_engines_values_come_back_as_they_were()
    {
        // Red counts up while alpha counts down, so both bytes take all 256 values.
        List<Colour> colours = [.. Enumerable.Range(0, 256).Select(part => new Colour((byte)part, 1, 2, (byte)(255 - part)))];

        Assert.Equal(colours, colours.Clone());
        Assert.Equal(new Rect(1, 2, 3, 4), new Rect(1, 2, 3, 4).Clone());
        Assert.Equal(Bounds.Empty, Bounds.Empty.Clone());
    }

    /// <summary>
    /// In MessagePack 0xC0 is nil and 0x90 is an empty array.
    /// </summary>
    [Theory]
    [InlineData(0xC0)]
    [InlineData(0x90)]
    public void Bounds_without_their_corners_are_refused(byte code) =>
        Assert.Throws<RecordFormatException>(() => RecordSerializer.Deserialize<Bounds>([code]));
}
