namespace MorvelLib.ServerShared;

/// <summary>Dates as seconds since 1970. A date's kind is not looked at: its wall-clock value counts as UTC.</summary>
public static class TimeUtils
{
    private static readonly DateTime Epoch = new(1970, 1, 1);

    public static DateTime ConvertFromUnixTimestamp(long timestamp) => Epoch.AddSeconds(timestamp);

    public static long ConvertToUnixTimestamp(DateTime date) => (long)Math.Floor((date - Epoch).TotalSeconds);
}
