/*
 * Splits the text at its slashes and checks each number's range before building the date, so bad
 * input gives false instead of an exception.
 */
using System.Globalization;

namespace CommonProtocol.Sources.CommonProtocol.Extensions;

/// <summary>Dates as the designers write them into the tables.</summary>
public static class DateTimeExtensions
{
    /// <summary>Reads day/month/year as that day's midnight.</summary>
    public static bool TryParseDateTime(this string? text, out DateTime result)
    {
        result = default;
        // Null, or any number of parts other than three, fails this pattern.
        if (text?.Split('/') is not [var dayText, var monthText, var yearText])
            return false;
        if (!TryParseUpTo(yearText, DateTime.MaxValue.Year, out int year) || !TryParseUpTo(monthText, 12, out int month))
            return false;
        // DaysInMonth throws for an invalid year or month, so those are checked first. For
        // 29/2/2023 the limit is 28, and the result is false.
        if (!TryParseUpTo(dayText, DateTime.DaysInMonth(year, month), out int day))
            return false;

        result = new DateTime(year, month, day);
        return true;
    }

    private static bool TryParseUpTo(string text, int highest, out int number) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number) && number >= 1 && number <= highest;
}
