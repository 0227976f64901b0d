namespace MorvelLib.Utils;

/// <summary>Dates as seconds since 1970.</summary>
public static class DateTimeUtils
{
    /// <summary>Truncated toward zero; the date's kind is ignored.</summary>
    public static long TotalSeconds(this DateTime dateTime) => (dateTime - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerSecond;
}
