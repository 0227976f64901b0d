using System.Net;
using System.Net.Sockets;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Data.Configs;
using LiteNetLib;

namespace Brakmoor.Shared.Realtime;

/// <summary>The limits, encodings and socket settings that the room server and its clients share.</summary>
public static class RoomProtocol
{
    /// <summary>The name of the room logic, without the network version that follows it.</summary>
    public const string PluginPrefix = "TarvexPlugin:TarvexPlugin:";

    /// <summary>A peer that has been silent for this long is disconnected.</summary>
    public const int TimeoutMs = 5000;

    public const int EventHeaderBytes = 2;

    /// <summary>
    /// How view states are sent. Late ones are recognised by their time, because the library's sequenced delivery allocates two
    /// kilobytes for each packet.
    /// </summary>
    public const DeliveryMethod StateDelivery = DeliveryMethod.Unreliable;

    /// <summary>The library drops a message with too many fragments silently, so senders check against this.</summary>
    public const int MaxPacketBytes = MaxFragments * MinFragmentBytes;

    private const int MaxFragments = 256;
    private const int MinFragmentBytes = 1000;

    private static readonly string MatchKey = $"{ConfigsTypesMapBuilder.BuildConfigsTypesKeysMap()[typeof(MatchData)]}";

    static RoomProtocol() => NetDebug.Logger = new SilentLogger();

    public static byte[] Write<T>(PacketKind kind, T record) => [(byte)kind, .. RecordSerializer.Serialize(record)];

    /// <summary>Decodes the record that follows a packet's first byte. Returns null if it is damaged.</summary>
    public static T? Read<T>(ReadOnlySpan<byte> packet) where T : class
    {
        try
        {
            return RecordSerializer.Deserialize<T>(packet[1..]);
        }
        catch (RecordFormatException)
        {
            return null;
        }
    }

    /// <summary>Encodes an event into a reusable buffer, which grows if needed.</summary>
    public static ReadOnlySpan<byte> WriteEvent(byte code, ReadOnlySpan<byte> content, ref byte[] buffer)
    {
        int length = EventHeaderBytes + content.Length;
        if (buffer.Length < length)
            buffer = new byte[2 * length];
        buffer[0] = (byte)PacketKind.Event;
        buffer[1] = code;
        content.CopyTo(buffer.AsSpan(EventHeaderBytes));
        return buffer.AsSpan(0, length);
    }

    /// <summary>Decodes the match record among a room's properties. Returns null if it is missing or damaged.</summary>
    public static MatchData? ReadMatch(IReadOnlyDictionary<string, byte[]>? properties)
    {
        if (properties?.GetValueOrDefault(MatchKey) is not { } bytes)
            return null;

        try
        {
            return RecordSerializer.DeserializeCompressed<MatchData>(bytes, MatchData.MaxBytes);
        }
        catch (RecordFormatException)
        {
            return null;
        }
    }

    /// <summary>Replaces the match record among a room's properties.</summary>
    public static void WriteMatch(Dictionary<string, byte[]> properties, MatchData match) =>
        properties[MatchKey] = RecordSerializer.SerializeCompressed(match);

    /// <summary>Sends a packet. An unreliable one that does not fit into a datagram is sent reliably, in fragments.</summary>
    public static void SendPacket(this LiteNetPeer peer, ReadOnlySpan<byte> packet, DeliveryMethod method)
    {
        if (packet.Length > MaxPacketBytes)
            throw new ArgumentException($"A packet of {packet.Length} bytes is too large.", nameof(packet));

        bool mustFragment = method != DeliveryMethod.ReliableOrdered && packet.Length > peer.GetMaxSinglePacketSize(method);
        peer.Send(packet, mustFragment ? DeliveryMethod.ReliableUnordered : method);
    }

    /// <summary>Binds the socket. It starts no threads: the owner polls and updates it.</summary>
    /// <exception cref="IOException">The port cannot be opened.</exception>
    public static void Open(this LiteNetManager manager, IPAddress address, int port)
    {
        manager.AutoRecycle = true;
        manager.DisconnectTimeout = TimeoutMs;
        manager.MaxFragmentsCount = MaxFragments;

        // The library always has an IPv4 socket; an IPv6 address adds a second one.
        manager.IPv6Enabled = address.AddressFamily == AddressFamily.InterNetworkV6;
        var besideIPv6 = address.Equals(IPAddress.IPv6Any) ? IPAddress.Any : IPAddress.Loopback;
        bool isOpen = manager.IPv6Enabled
            ? manager.StartInManualMode(besideIPv6, address, port)
            : manager.StartInManualMode(address, IPAddress.IPv6Loopback, port);
        if (!isOpen)
            throw new IOException($"UDP port {port} cannot be opened on {address}.");
    }

    /// <summary>By default the library prints a line to the console for every damaged datagram.</summary>
    private sealed class SilentLogger : INetLogger
    {
        public void WriteNet(NetLogLevel level, string str, params object[] args) { }
    }
}
