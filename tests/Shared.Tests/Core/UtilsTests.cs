/*
 * Fixes the exact texts and results of small helpers for numbers, times, prices, plural forms and
 * indices. The cases sit where a rule changes or the input is unusual: around zero, at the ends of
 * int, just below a unit, with null or with NaN.
 */
namespace Brakmoor.Shared.Tests.Core;

public sealed class UtilsTests
{
    /// <summary>
    /// At most two spaces are set, so digits from the thousand millions up stay together: 2147 483
    /// 647. int.MinValue is a case of its own because it has no positive counterpart in int.
    /// </summary>
    [Theory]
    [InlineData(0, "0")]
    [InlineData(999, "999")]
    [InlineData(1000, "1 000")]
    [InlineData(1234567, "1 234 567")]
    [InlineData(int.MaxValue, "2147 483 647")]
    [InlineData(-1, "-1")]
    [InlineData(-1000, "-1 000")]
    [InlineData(int.MinValue, "-2147 483 648")]
    public void Whole_numbers_are_grouped_in_thousands(int number, string text) => Assert.Equal(text, number.ToSpacedString());

    /// <summary>
    /// The texts are for at most two decimals, exactly two and none. Halves round away from zero,
    /// so -2.5 becomes -3, and a value that rounds to zero loses its sign. Zero itself is written
    /// "0.00" by the first form.
    /// </summary>
    [Theory]
    [InlineData(0f, "0.00", "0.00", "0")]
    [InlineData(0.001f, "0", "0.00", "0")]
    [InlineData(-0.001f, "0", "0.00", "0")]
    [InlineData(0.5f, "0.5", "0.50", "1")]
    [InlineData(2f, "2", "2.00", "2")]
    [InlineData(-2.5f, "-2.5", "-2.50", "-3")]
    [InlineData(1234.567f, "1 234.57", "1 234.57", "1 235")]
    public void Fractions_are_rounded_to_their_decimals(float number, string atMostTwo, string two, string none) =>
        Assert.Equal(
            (atMostTwo, two, none), (number.ToSpacedString(), number.ToSpacedStringWith2DecimalPoints(), number.ToSpacedString(0)));

    /// <summary>
    /// Shortening starts at 10000 and keeps three digits. The unit is chosen before rounding, so
    /// 999999 becomes 1000K and not 1M.
    /// </summary>
    [Theory]
    [InlineData(9999, "9 999")]
    [InlineData(10000, "10K")]
    [InlineData(12345, "12.3K")]
    [InlineData(999999, "1000K")]
    [InlineData(1234567, "1.23M")]
    [InlineData(2000000000, "2000M")]
    public void Large_numbers_are_shortened(int number, string text) => Assert.Equal(text, number.ToCleverSymbolString());

    [Theory]
    [InlineData(25000000000, "25B")]
    [InlineData(1500000000000, "1.5T")]
    public void Billions_and_trillions_are_shortened(long number, string text) => Assert.Equal(text, number.ToCleverSymbolString());

    [Theory]
    [InlineData(0, "")]
    [InlineData(4, "IV")]
    [InlineData(1994, "MCMXCIV")]
    [InlineData(3999, "MMMCMXCIX")]
    public void Numbers_are_written_in_Roman_numerals(int number, string text) => Assert.Equal(text, number.ToRomanString());

    /// <summary>
    /// Minutes run past 59, as this form has no hours: 3725 seconds are 62 minutes and 5 seconds.
    /// </summary>
    [Theory]
    [InlineData(59.99f, "00:59")]
    [InlineData(3725.9f, "62:05")]
    public void Clock_times_round_down(float seconds, string text) => Assert.Equal(text, seconds.GetFormattedTimeMMSS());

    [Fact]
    public void Clock_times_show_hundredths_hours_and_days_on_request()
    {
        var span = new TimeSpan(1, 2, 3, 4);

        Assert.Equal("01:01:25", 61.257f.GetFormattedTimeMMSSmm());
        Assert.Equal("01:02:03:04", span.GetFormattedTimeDDHHMMSS());
        // Format adds the day to the hours, 24 + 2 = 26. FormatAuto takes its second pattern, with
        // days and hours, once there is a whole day, and otherwise the first.
        Assert.Equal("26:03:04", FormatTime.Format(span));
        Assert.Equal("1d 2h", FormatTime.FormatAuto(span, "{0}:{1}:{2}", "{0}d {1}h"));
        Assert.Equal("2:3:4", FormatTime.FormatAuto(span - TimeSpan.FromDays(1), "{0}:{1}:{2}", "{0}d {1}h"));
    }

    /// <summary>
    /// Text with no amount to cut out comes back unchanged, and so does "$5" with its single digit.
    /// Null gives an empty text.
    /// </summary>
    [Theory]
    [InlineData("$4.99", "4.99")]
    [InlineData("1 299,00 kr", "1 299,00")]
    [InlineData("$5", "$5")]
    [InlineData("free", "free")]
    [InlineData(null, "")]
    public void Prices_lose_their_currency_signs(string? price, string amount) => Assert.Equal(amount, price.TrimNotNumericSymbols());

    /// <summary>
    /// The comma has to become a dot first; then all dots but the last go, which leaves the decimal
    /// one.
    /// </summary>
    [Fact]
    public void A_local_price_can_be_reduced_to_a_plain_number() =>
        Assert.Equal("1234.56", "R$ 1.234,56".RemoveNotNumericSymbols().RemoveCharsExceptLast("."));

    /// <summary>
    /// The last digit decides, except that 11 to 14 take "many", also at the end of larger numbers
    /// such as 111 and 1012. The negative count takes "many" too.
    /// </summary>
    [Theory]
    [InlineData("one", new[] { 1, 21, 1001 })]
    [InlineData("few", new[] { 2, 4, 22, 104 })]
    [InlineData("many", new[] { 0, 5, 11, 14, 111, 1012, -1 })]
    public void Nouns_agree_with_their_count(string form, int[] counts) =>
        Assert.All(counts, count => Assert.Equal(form, Declension.GetDeclension(count, "one", "few", "many")));

    [Fact]
    public void FindMinIndex_and_FindMaxIndex_return_the_first_extreme_and_ignore_NaN()
    {
        // Comparisons with NaN are false, so a search that began with it as the best value would
        // stay at index 0.
        float[] values = [float.NaN, 1, 3, 3, 1];

        Assert.Equal((1, 2), (values.FindMinIndex(value => value), values.FindMaxIndex(value => value)));
    }

    /// <summary>
    /// With a count of 0 the index is returned as it is, where a remainder would divide by zero.
    /// </summary>
    [Theory]
    [InlineData(-1, 5, 4)]
    [InlineData(7, 5, 2)]
    [InlineData(7, 0, 7)]
    public void Indices_wrap_around(int index, int count, int wrapped) => Assert.Equal(wrapped, index.RepeatIndex(count));
}
