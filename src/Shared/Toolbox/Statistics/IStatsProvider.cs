namespace ServerShared;

/// <summary>Provides the current statistics.</summary>
public interface IStatsProvider<out T>
{
    T GetStats();
}
