namespace ServerShared;

/// <summary>Tells the statistics of the moment.</summary>
public interface IStatsProvider<out T>
{
    T GetStats();
}
