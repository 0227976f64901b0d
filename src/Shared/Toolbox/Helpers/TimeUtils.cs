namespace MorvelLib.ServerShared;

/// <summary>Dates as seconds since 1970. DateTime.Kind is ignored: the value is treated as UTC.</summary>
public static class TimeUtils
{
    private static readonly DateTime Epoch = new(1970, 1, 1);

    public static DateTime ConvertFromUnixTimestamp(long timestamp) => Epoch.AddSeconds(timestamp);

    public static long ConvertToUnixTimestamp(DateTime date) => (long)Math.Floor((date - Epoch).TotalSeconds);
}
