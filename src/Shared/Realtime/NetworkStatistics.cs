namespace Brakmoor.Shared.Realtime;

/// <summary>A client's traffic with the room server, summed over all its connections.</summary>
public sealed class NetworkStatistics
{
    /// <summary>The round trip time, including simulated lag.</summary>
    public int PingMs { get; internal set; }

    /// <summary>UDP payload, including the transport's own headers and acknowledgements.</summary>
    public long BytesSent { get; internal set; }

    /// <inheritdoc cref="BytesSent"/>
    public long BytesReceived { get; internal set; }

    public long DatagramsSent { get; internal set; }
    public long DatagramsReceived { get; internal set; }

    /// <summary>How often an acknowledgement showed a reliable packet to be missing, so that it is sent again.</summary>
    public long ResentReliableCommands { get; internal set; }

    public override string ToString() =>
        $"ping {PingMs} ms, sent {BytesSent} B in {DatagramsSent} datagrams, received {BytesReceived} B in {DatagramsReceived} datagrams, "
        + $"resent {ResentReliableCommands}";
}
