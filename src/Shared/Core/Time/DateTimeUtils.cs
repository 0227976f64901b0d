namespace MorvelLib.Utils;

/// <summary>Dates as seconds since 1970.</summary>
public static class DateTimeUtils
{
    /// <summary>Cut toward zero; the date's kind is not looked at.</summary>
    public static long TotalSeconds(this DateTime dateTime) => (dateTime - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerSecond;
}
