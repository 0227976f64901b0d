/*
 * Pins the numeric helpers that the game rules depend on: rounding, angles, interpolation, powers,
 * timestamps, weighted draws and date parsing. Each theory is a table of inputs and exact results,
 * chosen mostly at ties, boundaries and invalid input. The tests share no state.
 */
using CommonProtocol.Sources.CommonProtocol.Extensions;
using CommonProtocol.Sources.CommonProtocol.Utils;
using MorvelLib.ServerShared;
using static MorvelLib.SharedLogicBase.MorvelMathf;

namespace Brakmoor.Shared.Tests.SharedLogic;

public sealed class RuleArithmeticTests
{
    /// <summary>
    /// A double holds every int and float exactly, so one table serves them all. The bits of PI are
    /// one step above those of MathF.PI, which end in DB. InverseLerp(10, 0, 2.5f) is -7.5 / -10 =
    /// 0.75, and half a second before 1970 rounds down to -1, not up to 0.
    /// </summary>
    public static TheoryData<string, double, double> Results => new()
    {
        { "bits of PI", BitConverter.SingleToInt32Bits(PI), 0x40490FDC },
        { "bits of Deg2Rad", BitConverter.SingleToInt32Bits(Deg2Rad), 0x3C8EFA34 },
        { "bits of Rad2Deg", BitConverter.SingleToInt32Bits(Rad2Deg), 0x42652EE1 },
        { "a tie goes to the even number", RoundToInt(2.5f), 2 },
        { "a decimal tie too", RoundToInt(-3.5m), -4 },
        { "the lowest number has no opposite", Abs(int.MinValue), int.MinValue },
        { "zero is positive", Sign(0), 1 },
        { "the least of nothing", Min(Array.Empty<float>()), 0 },
        { "bounds the wrong way round", Clamp(5, 3, 1), 1 },
        { "repeating below zero", Repeat(-1, 360), 359 },
        { "the short way round", DeltaAngle(10, 350), -20 },
        { "a falling range", InverseLerp(10, 0, 2.5f), 0.75 },
        { "an empty range", InverseLerp(3, 3, 5), 0 },
        { "gamma keeps the sign", Gamma(-1, 2, 2), -0.5 },
        { "an odd power", (double)MathUtils.PowUint(1.5m, 3), 3.375 },
        { "an even power", (double)MathUtils.PowUint(2, 10), 1024 },
        { "seconds before 1970 round down", TimeUtils.ConvertToUnixTimestamp(DateTime.UnixEpoch.AddSeconds(-0.5)), -1 },
    };

    [Theory, MemberData(nameof(Results))]
    public void Results_are_exactly_those_that_saved_states_were_made_with(string what, double result, double expected) =>
        Assert.True(result == expected, $"{what}: {result}");

    /// <summary>
    /// With the weights 1, 1 and 2 the sum is 4, so 0.25 falls on 1, where the first entry ends,
    /// and picks the second. An entry of weight 0 is passed over even at fraction 0, and without
    /// any weight the result is null.
    /// </summary>
    [Theory]
    [InlineData("112", 0f, "first")]
    [InlineData("112", 0.25f, "second")]
    [InlineData("112", 0.5f, "third")]
    [InlineData("112", 0.999f, "third")]
    [InlineData("03", 0f, "second")]
    [InlineData("00", 0.5f, null)]
    public void A_draw_on_a_boundary_takes_the_later_entry(string weights, float fraction, string? chosen)
    {
        // Each digit is one weight. Zip stops at the shorter sequence, so "03" makes only two
        // entries.
        var entries = weights.Zip(["first", "second", "third"], (weight, name) => ProportionValue.Create(weight - '0', name));

        Assert.Equal(chosen, entries.ChooseByPredefinedRandom(fraction));
    }

    /// <summary>
    /// Surrounding space and single digits are accepted; a day or month that does not exist, the
    /// ISO order and null are not.
    /// </summary>
    [Theory]
    [InlineData("31/12/2020", "2020-12-31")]
    [InlineData(" 7/3/2021", "2021-03-07")]
    [InlineData("31/02/2020", null)]
    [InlineData("1/13/2020", null)]
    [InlineData("2020-12-31", null)]
    [InlineData(null, null)]
    public void Dates_in_tables_are_day_month_year(string? text, string? date) =>
        Assert.Equal(date, text.TryParseDateTime(out var result) ? $"{result:yyyy-MM-dd}" : null);
}
