namespace Brakmoor.Shared.Realtime;

/// <summary>Makes a client's connection worse on purpose, for tests and developer tools. Changes apply immediately.</summary>
public sealed class NetworkSimulation
{
    public bool IsEnabled { get; set; }
    public int IncomingLagMs { get; set; }
    public int OutgoingLagMs { get; set; }

    /// <summary>0 to 100. Whole datagrams are dropped, so 100 cuts the connection off.</summary>
    public int IncomingLossPercent { get; set; }

    /// <inheritdoc cref="IncomingLossPercent"/>
    public int OutgoingLossPercent { get; set; }

    /// <summary>Enables the same lag and loss in both directions.</summary>
    public void Set(int lagMs, int lossPercent)
    {
        IsEnabled = true;
        IncomingLagMs = OutgoingLagMs = lagMs;
        IncomingLossPercent = OutgoingLossPercent = lossPercent;
    }
}
