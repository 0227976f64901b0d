using System.Net;
using System.Net.Sockets;
using System.Runtime.InteropServices;

namespace Brakmoor.Services.Hosting;

/// <summary>
/// Logs what clients cause. Each address gets one line a minute for the same reason, or a stranger could fill the disk. Thread-safe.
/// </summary>
internal sealed class ClientLog(ILogger logger, TimeProvider time)
{
    /// <summary>Bounds the memory. What further addresses cause in the same minute is not logged.</summary>
    private const int MaxAddresses = 1000;

    /// <summary>For one address. A reason may name a player or a room, and a stranger can have any number of those.</summary>
    private const int MaxReasons = 50;

    private static readonly TimeSpan Interval = TimeSpan.FromMinutes(1);

    private readonly Lock _gate = new();
    private readonly Dictionary<IPAddress, HashSet<string>> _logged = [];
    private long _intervalStart = time.GetTimestamp();

    /// <summary>Returns the half of an IPv6 address that names the network, because a client has all addresses of its network to itself.</summary>
    public static IPAddress NetworkOf(IPAddress address)
    {
        if (address.IsIPv4MappedToIPv6)
            return address.MapToIPv4();

        return address.AddressFamily == AddressFamily.InterNetworkV6
            ? new IPAddress([.. address.GetAddressBytes().AsSpan(0, 8), .. new byte[8]])
            : address;
    }

    /// <summary>Returns the log, or null if it has had enough lines like this one.</summary>
    /// <param name="client">Null if no single client is to blame.</param>
    public ILogger? For(IPAddress? client, string reason)
    {
        var network = NetworkOf(client ?? IPAddress.None);
        lock (_gate)
        {
            if (time.GetElapsedTime(_intervalStart) >= Interval)
            {
                _intervalStart = time.GetTimestamp();
                _logged.Clear();
            }

            if (_logged.Count >= MaxAddresses && !_logged.ContainsKey(network))
                return null;

            var reasons = CollectionsMarshal.GetValueRefOrAddDefault(_logged, network, out _) ??= [];
            return reasons.Count < MaxReasons && reasons.Add(reason) ? logger : null;
        }
    }
}
