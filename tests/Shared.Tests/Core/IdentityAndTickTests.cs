/*
 * Checks the short text form of guids and the arithmetic on tick counts that wrap from
 * int.MaxValue to int.MinValue.
 */
namespace Brakmoor.Shared.Tests.Core;

public sealed class IdentityAndTickTests
{
    /// <summary>
    /// The short form is Base64 of the bytes in Guid.ToByteArray order without its padding: D4 C3
    /// B2 gives "1MOy".
    /// </summary>
    [Theory]
    [InlineData("a1b2c3d4-e5f6-a7b8-c9d0-e1f2a3b4c5d6", "1MOyofbluKfJ0OHyo7TF1g")]
    [InlineData("00000000-0000-0000-0000-000000000000", "AAAAAAAAAAAAAAAAAAAAAA")]
    public void A_guid_has_a_short_form(string text, string shortForm)
    {
        Assert.Equal(shortForm, text.ToShortGuid());
        Assert.Equal(text, shortForm.FromShortGuidToString());
    }

    [Fact]
    public void An_id_that_is_no_guid_stays_as_it_is() => Assert.Equal("player-7", "player-7".ToShortGuid());

    /// <summary>
    /// Over the wrap, 647 ticks up to int.MaxValue and 648 from int.MinValue give 1295; the step
    /// between them is not counted.
    /// </summary>
    [Theory]
    [InlineData(100, 40, 60)]
    [InlineData(40, 100, 60)]
    [InlineData(2_147_483_000, -2_147_483_000, 1_295)]
    [InlineData(-10, 10, 20)]
    [InlineData(10, -10, 20)]
    [InlineData(0, int.MinValue, int.MaxValue)]
    public void Tick_distances_hold_over_the_wrap_and_around_zero(int last, int next, int distance) =>
        Assert.Equal(distance, last.TimeStampsAbsIncrement(next));

    [Theory]
    [InlineData(int.MinValue + 5, int.MaxValue - 5)]
    [InlineData(5, -5)]
    public void Readings_keep_their_order_over_the_wrap(int later, int earlier)
    {
        Assert.True(later.IsAfter(earlier));
        Assert.False(earlier.HasReached(later));
    }
}
