namespace Brakmoor.Shared.Core;

public static partial class Utils
{
    public const int SecondsInMinute = 60;

    public static readonly DateTime UnixTime = new(1970, 1, 1);

    /// <summary>"62:05". A countdown that has run out prints negative fields, so callers stop it at zero.</summary>
    public static string GetFormattedTimeMMSS(this float totalSeconds) =>
        $"{Floor(totalSeconds / SecondsInMinute):D2}:{Floor(totalSeconds % SecondsInMinute):D2}";

    /// <summary>"01:01:25", the last field being hundredths of a second.</summary>
    public static string GetFormattedTimeMMSSmm(this float totalSeconds)
    {
        float seconds = totalSeconds % SecondsInMinute;
        return $"{totalSeconds.GetFormattedTimeMMSS()}:{Floor((seconds - Floor(seconds)) * 100):D2}";
    }

    public static string GetFormattedTimeMMSS(this TimeSpan span) => $"{span.Minutes:D2}:{span.Seconds:D2}";

    public static string GetFormattedTimeHHMMSS(this TimeSpan span) => $"{span.Hours:D2}:{span.GetFormattedTimeMMSS()}";

    public static string GetFormattedTimeDDHHMMSS(this TimeSpan span) => $"{span.Days:D2}:{span.GetFormattedTimeHHMMSS()}";

    private static int Floor(float value) => (int)MathF.Floor(value);
}
