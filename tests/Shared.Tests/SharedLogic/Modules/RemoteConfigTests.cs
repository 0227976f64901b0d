/*
 * Checks how RemoteConfigModule parses the text of a row by its declared type, converts it to the
 * type the reader asks for, and picks one row when several share a key. The choice is made when
 * the player starts and is kept until a restart.
 */
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Shared.Tests.SharedLogic;

public sealed class RemoteConfigTests
{
    /// <summary>
    /// Text that does not parse reads as 0. Halves go to the even whole number when read as int:
    /// 2.5 becomes 2, and 1003.5 becomes 1004.
    /// </summary>
    [Theory]
    [InlineData(ConfigValueType.Int, " -7 ", -7, -7)]
    [InlineData(ConfigValueType.Int, "seven", 0, 0)]
    [InlineData(ConfigValueType.Float, "2,5", 2.5, 2)]
    [InlineData(ConfigValueType.Float, "1\u00A0003.5", 1003.5, 1004)]
    [InlineData(ConfigValueType.Float, "-1.5", 0, 0)]
    [InlineData(ConfigValueType.Float, "15 ", 0, 0)]
    [InlineData(ConfigValueType.Bool, "TRUE", 1, 1)]
    [InlineData(ConfigValueType.Bool, "yes", 0, 0)]
    [InlineData(ConfigValueType.String, "12", 12, 12)]
    public void Values_are_read_by_their_type_and_converted_for_the_reader(ConfigValueType type, string text, decimal exact, int whole)
    {
        var config = PlayerWith(new RemoteConfigDef { Key = "key", ValueType = type, Value = text }).Module<RemoteConfigModule>();

        Assert.Equal((exact, whole), (config.GetValue<decimal>("key"), config.GetValue<int>("key")));
    }

    [Fact]
    public void The_first_row_active_at_the_start_holds_until_the_next_start()
    {
        var row = new RemoteConfigDef { Key = "key", ValueType = ConfigValueType.Int };
        // At the start the first row has just ended and the second begins a second later. The
        // third is still active at its very stop time, so it wins over the open-ended fourth. An
        // hour later only a restart moves on to the second.
        var player = PlayerWith(
            row with { Value = "1", UTCTimeStop = "2026-03-10 11:59:59" },
            row with { Value = "2", UTCTimeStart = "2026-03-10 12:00:01" },
            row with { Value = "3", UTCTimeStop = "2026-03-10 12:00:00" },
            row with { Value = "4" });

        player.Clock.Advance(TimeSpan.FromHours(1));

        Assert.Equal(3, player.Module<RemoteConfigModule>().GetValue<int>("key"));
        Assert.Equal(2, player.Restarted().Module<RemoteConfigModule>().GetValue<int>("key"));
        Assert.Equal(0, player.Module<RemoteConfigModule>().GetValue<int>("another key"));
    }

    private static TestPlayer PlayerWith(params RemoteConfigDef[] rows) =>
        new(TestPlayer.TablesWith(tables => tables.RemoteConfigDefs.AddRange(rows)));
}
