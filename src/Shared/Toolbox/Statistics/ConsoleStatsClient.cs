namespace ServerShared;

/// <summary>Prints statistics to the standard output.</summary>
public sealed class ConsoleStatsClient(TimeProvider time) : StatsClient(time)
{
    public override void SendStat(string counter, object value, long timestamp) =>
        Console.WriteLine($"'{counter}': '{value}' ({timestamp})");
}
