using log4net;

namespace ServerShared;

/// <summary>Asks a provider for statistics at a fixed period, on a pool thread, and hands them to a client.</summary>
public abstract class StatsGathererBase<T> : IDisposable
{
    private static readonly ILog Log = LogManager.GetLogger(typeof(StatsGathererBase<T>));

    private readonly StatsClient _statsClient;
    private readonly IStatsProvider<T> _statsProvider;
    private readonly ITimer _timer;

    protected StatsGathererBase(TimeSpan gatherPeriod, StatsClient statsClient, IStatsProvider<T> statsProvider, TimeProvider time)
    {
        _statsClient = statsClient;
        _statsProvider = statsProvider;
        _timer = time.CreateTimer(_ => Gather(), null, gatherPeriod, gatherPeriod);
    }

    public virtual void Dispose() => _timer.Dispose();

    protected abstract void PrepareAndSend(StatsClient statsClient, T stat);

    private void Gather()
    {
        try
        {
            PrepareAndSend(_statsClient, _statsProvider.GetStats());
        }
        catch (Exception exception)
        {
            // On a pool thread it would end the process.
            Log.Error("Can't gather stats.", exception);
        }
    }
}
