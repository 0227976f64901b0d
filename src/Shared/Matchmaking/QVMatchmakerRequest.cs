using GameServerProtocol.Sources.Data;
using MorvelLib.MatchmakerShared;

namespace Tarvex.Matchmaking;

/// <summary>A player's search: who they are, what they drive and where they can play.</summary>
public sealed class QVMatchmakerRequest : MatchmakerRequest
{
    public string UserId { get; set; } = "";
    public string Nickname { get; set; } = "";

    /// <summary>Null for a bot: the host generates its vehicles.</summary>
    public List<VehicleData>? Vehicles { get; set; }

    public bool BotOnly { get; set; }
    public bool AllowImmediateSearch { get; set; }

    /// <summary>The proposed map. The match is played on its master's.</summary>
    public byte LevelIndex { get; set; }

    public List<LevelDescriptor>? AvailableLevels { get; set; }
    public byte League { get; set; }
    public string Version { get; set; } = "";
}

/// <summary>A map that a client can play.</summary>
/// <param name="Hash">The hash of the map's bundle; empty for a map that is built into the client.</param>
public sealed record LevelDescriptor(byte LevelIndex, string Hash);
