/*
 * Formats numbers for display and converts speeds. The spaced forms go through Spaced, which
 * tidies the sign and the padding that the format pictures leave. ToCleverSymbolString uses a
 * spaced form below CompactFrom, negative numbers included, and Compact from there on. Some
 * methods follow the current culture and others the invariant one, so decimal separators can
 * differ between them.
 */
using System.Globalization;
using System.Text;

namespace Brakmoor.Shared.Core;

/// <summary>Small general-purpose helpers, mostly extension methods.</summary>
public static partial class Utils
{
    private const int CompactFrom = 10_000;

    /// <summary>
    /// Must run from the largest unit to the smallest, because Compact takes the first that fits.
    /// </summary>
    private static readonly (long Unit, string Suffix)[] CompactUnits =
        [(1_000_000_000_000, "T"), (1_000_000_000, "B"), (1_000_000, "M"), (1_000, "K")];

    /// <summary>
    /// Must be in descending order, with pairs such as IV among them, or the greedy loop in
    /// ToRomanString would write IIII.
    /// </summary>
    private static readonly (int Value, string Letters)[] RomanDigits =
    [
        (1000, "M"), (900, "CM"), (500, "D"), (400, "CD"), (100, "C"), (90, "XC"), (50, "L"), (40, "XL"),
        (10, "X"), (9, "IX"), (5, "V"), (4, "IV"), (1, "I"),
    ];

    /// <summary>"1 234 567".</summary>
    public static string ToSpacedString(this int number) => Spaced(number, "### ### ##0", CultureInfo.CurrentCulture);

    public static string ToSpacedString(this long number) => Spaced(number, "### ### ### ### ##0", CultureInfo.CurrentCulture);

    /// <summary>"1 234.57": at most two decimals. Only seven digits are exact, so counts take the integer forms.</summary>
    public static string ToSpacedString(this float number) =>
        number == 0 ? "0.00" : Spaced(number, "### ### ##0.##", CultureInfo.InvariantCulture);

    /// <summary>
    /// The zeros force every decimal, so 1.5 with 3 decimals gives "1.500". A negative count is
    /// taken as 0.
    /// </summary>
    public static string ToSpacedString(this float number, int decimals) =>
        Spaced(number, "### ### ##0." + new string('0', Math.Max(decimals, 0)), CultureInfo.InvariantCulture);

    public static string ToSpacedStringWith2DecimalPoints(this float number) =>
        Spaced(number, "### ### ##0.00", CultureInfo.CurrentCulture);

    /// <summary>"9 999", "12.3K", "1.23M".</summary>
    public static string ToCleverSymbolString(this int number) =>
        number < CompactFrom ? number.ToSpacedString() : Compact(number, largestUnit: 1_000_000);

    /// <summary>As for a 32-bit number, continuing with "25B" and "1.5T".</summary>
    public static string ToCleverSymbolString(this long number) =>
        number < CompactFrom ? number.ToSpacedString() : Compact(number, largestUnit: long.MaxValue);

    public static string ToRomanString(this int number)
    {
        if (number is < 0 or > 3999)
            throw new ArgumentOutOfRangeException(nameof(number), "insert value betwheen 1 and 3999");

        var numeral = new StringBuilder();
        foreach (var (value, letters) in RomanDigits)
        {
            // 1994 takes M, CM, XC and IV in turn and gives "MCMXCIV".
            for (; number >= value; number -= value)
                numeral.Append(letters);
        }

        return numeral.ToString();
    }

    public static float MS2KPH(this float metersPerSecond) => metersPerSecond * 3.6f;

    public static float MS2MPH(this float metersPerSecond) => metersPerSecond * 2.236936f;

    private static string Spaced<T>(T number, string picture, CultureInfo culture) where T : IFormattable
    {
        // The format string writes the sign before the spaces of its empty groups.
        string text = number.ToString(picture, culture);
        string digits = text.TrimStart('-', ' ');
        // The minus returns only if a digit other than 0 is left, so a tiny negative number that
        // rounds to zero prints without a sign.
        bool isNegative = text.StartsWith('-') && digits.AsSpan().ContainsAnyExcept("0., ");
        return isNegative ? "-" + digits : digits;
    }

    private static string Compact(long number, long largestUnit)
    {
        // Callers pass at least CompactFrom, so a unit is always found. The cap keeps 32-bit
        // numbers at M: 2 000 000 000 gives "2000M".
        var (unit, suffix) = CompactUnits.First(compact => compact.Unit <= Math.Min(number, largestUnit));
        // The whole part decides the decimals, for about three digits in all: 12 345 / 1 000 is
        // 12, which picks "0.#" and gives "12.3K".
        string picture = (number / unit) switch
        {
            < 10 => "0.##",
            < 100 => "0.#",
            _ => "0",
        };
        return ((float)number / unit).ToString(picture, CultureInfo.InvariantCulture) + suffix;
    }
}
