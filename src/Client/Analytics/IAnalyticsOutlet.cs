namespace Brakmoor.Client.Analytics;

/// <summary>What an analytics entry reports.</summary>
public enum AnalyticsKind
{
    Event,
    Property,
    UserId,
    Dimension,
}

/// <summary>Where the integrations send their entries.</summary>
public interface IAnalyticsOutlet
{
    /// <summary>While false, all entries are dropped. Persists across starts.</summary>
    bool IsCollecting { get; set; }

    /// <param name="outlet">Names the sending integration.</param>
    /// <param name="parameters">Each value is a string, a long, a double or null. The array must not be changed afterwards.</param>
    void Send(string outlet, AnalyticsKind kind, string name, params (string Name, object? Value)[] parameters);
}
