using System.Text;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>The units in which a duration is written, from the largest down.</summary>
public enum TimeDisplayStart { Day = 0, Hour = 1, Minute = 2, Second = 3 }

/// <summary>Writes durations such as "2d 05h".</summary>
public static class TimeFormattingExtensions
{
    /// <param name="displayedItems">The max number of units to write.</param>
    /// <param name="displayStart">The largest unit to use; it is written only if the time exceeds one of it.</param>
    /// <param name="forceStart">A unit that is written even if the time is shorter than it.</param>
    public static string FormatTime(
        this TimeSpan time, int displayedItems = 2, TimeDisplayStart displayStart = TimeDisplayStart.Day,
        TimeDisplayStart forceStart = TimeDisplayStart.Second, string dayMarker = "d", string hourMarker = "h",
        string minuteMarker = "m", string secondMarker = "s", string separator = " ")
    {
        var text = new StringBuilder();
        int count = 0;
        for (var unit = displayStart; unit == TimeDisplayStart.Day || (unit <= TimeDisplayStart.Second && count < displayedItems); unit++)
        {
            var (total, component, marker) = unit switch
            {
                TimeDisplayStart.Day => (time.TotalDays, time.Days, dayMarker),
                TimeDisplayStart.Hour => (time.TotalHours, time.Hours, hourMarker),
                TimeDisplayStart.Minute => (time.TotalMinutes, time.Minutes, minuteMarker),
                _ => (time.TotalSeconds, time.Seconds, secondMarker),
            };
            if (total <= 1 && unit != forceStart && unit != TimeDisplayStart.Second)
                continue;

            text.Append(count++ == 0 ? $"{(long)total}{marker}" : $"{separator}{component:00}{marker}");
        }

        return text.ToString();
    }

    /// <summary>Formats with localised unit markers.</summary>
    public static string FormatTime(
        this TimeSpan time, ILocalization localization, int displayedItems = 2, TimeDisplayStart displayStart = TimeDisplayStart.Day,
        TimeDisplayStart forceStart = TimeDisplayStart.Second, string separator = " ") =>
        time.FormatTime(
            displayedItems, displayStart, forceStart, localization.Get("Menu/Chests/DaysShort"), localization.Get("Menu/Chests/HoursShort"),
            localization.Get("Menu/Chests/MinutesShort"), localization.Get("Menu/Chests/SecondsShort"), separator);

    /// <summary>Formats with localised unit markers.</summary>
    public static string FormatTime(
        this ILocalization localization, TimeSpan time, int displayedItems = 2, TimeDisplayStart displayStart = TimeDisplayStart.Day,
        TimeDisplayStart forceStart = TimeDisplayStart.Second, string separator = " ") =>
        time.FormatTime(localization, displayedItems, displayStart, forceStart, separator);
}
