using System.Globalization;

namespace MorvelLib.Utils;

/// <summary>Spans of time as text.</summary>
public static class FormatTime
{
    /// <summary>"26:05:09": days are counted into the hours.</summary>
    public static string Format(TimeSpan span) => $"{(long)span.TotalHours:D1}:{span.Minutes:D2}:{span.Seconds:D2}";

    /// <summary>From one day on the long format gets days and hours; below it the short one gets hours, minutes and seconds.</summary>
    public static string FormatAuto(TimeSpan remainTime, string shortFormat, string longFormat) => remainTime.Days >= 1
        ? string.Format(CultureInfo.CurrentCulture, longFormat, remainTime.Days, remainTime.Hours)
        : string.Format(CultureInfo.CurrentCulture, shortFormat, remainTime.Hours, remainTime.Minutes, remainTime.Seconds);
}
