using System.Net;
using System.Net.Sockets;
using Brakmoor.Shared.Matchmaking;
using MorvelLib.SharedLogic;

namespace Brakmoor.Services.Hosting;

/// <summary>How the services run. The defaults suit a game's own services: loopback only, on ports that the system chooses.</summary>
/// <param name="Logger">Called from any thread.</param>
public sealed record ServicesOptions(string DataFolder, ILogger Logger, TimeProvider Time)
{
    public const int DefaultHttpPort = 50626;

    /// <summary>The services run alone, for other machines: HTTP uses TLS, and a damaged database stops the start.</summary>
    public bool IsStandalone { get; init; }

    public IPAddress BindAddress { get; init; } = IPAddress.Loopback;

    /// <summary>For all three ports, 0 lets the system choose.</summary>
    public int HttpPort { get; init; }

    public int MatchmakerPort { get; init; }

    public int RoomsPort { get; init; }

    /// <summary>Holds the definitions and sharedConfig.json.</summary>
    public string ContentFolder { get; init; } = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>Creates the profiles of new players.</summary>
    public DefaultStateFactory StateFactory { get; init; } = new();

    /// <summary>Anybody may download the files in this folder.</summary>
    public string PublicFolder { get; init; } = Path.Combine(AppContext.BaseDirectory, "public");

    /// <summary>Services that listen on all interfaces, on the well-known ports.</summary>
    public static ServicesOptions Standalone(string dataFolder, ILogger logger, TimeProvider time) => new(dataFolder, logger, time)
    {
        IsStandalone = true,
        BindAddress = Socket.OSSupportsIPv6 ? IPAddress.IPv6Any : IPAddress.Any,
        HttpPort = DefaultHttpPort,
        MatchmakerPort = BattleTicket.DefaultMatchmakerPort,
        RoomsPort = BattleTicket.DefaultRoomsPort,
    };
}
