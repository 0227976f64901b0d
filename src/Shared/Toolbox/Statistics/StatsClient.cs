namespace ServerShared;

/// <summary>Sends named values to a statistics collector.</summary>
public abstract class StatsClient(TimeProvider time)
{
    protected TimeProvider Time { get; } = time;

    public void SendStat(string counter, object value) => SendStat(counter, value, Time.GetUtcNow().ToUnixTimeSeconds());

    /// <param name="timestamp">Seconds since 1970.</param>
    public abstract void SendStat(string counter, object value, long timestamp);
}
