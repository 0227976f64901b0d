/*
 * Pins the rules for analytics names by example: a null name becomes an empty string, a run of
 * capitals merges with the word after it, and a digit becomes a word of its own.
 */
using Brakmoor.Client.Analytics;

namespace Brakmoor.Client.Tests.Analytics;

public sealed class AnalyticsTextTests
{
    [Theory]
    [InlineData("OfferWindow", "offer_window")]
    [InlineData("Level2Up", "level_2_up")]
    [InlineData("FPSLevel", "fpslevel")]
    [InlineData("boost-x", "boost_x")]
    [InlineData(null, "")]
    public void Names_are_written_in_snake_case(string? name, string text) => Assert.Equal(text, AnalyticsText.ToSnakeCase(name));

    [Fact]
    public void A_device_name_keeps_only_its_words() => Assert.Equal("model_tm_640", AnalyticsText.Slug(" Model (TM) 640 "));
}
