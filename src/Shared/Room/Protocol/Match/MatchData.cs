using GameServerProtocol.Sources.Data.Configs;

namespace GameServerProtocol.Sources.Data;

/// <summary>Who plays, with which vehicles, where and by which rules. Room and clients read the same record.</summary>
[Record, ConfigKey("MatchData")]
public sealed class MatchData
{
    /// <summary>The longest accepted record, without compression. Twelve players with five full vehicles each take 50 kB.</summary>
    public const int MaxBytes = 128 * 1024;

    [Key(0)] public byte GameMapIndex { get; set; }

    /// <summary>One of <see cref="GameModes"/>; it selects the room's services.</summary>
    [Key(1)] public byte GameModeIndex { get; set; }

    /// <summary>Everybody, bots included. A player's index here is its compact id.</summary>
    [Key(2)] public PlayerData[] PlayersData { get; set; } = [];

    /// <summary>In the checkpoints mode, the points that a team needs to win.</summary>
    [Key(3)] public int GameModeParameter { get; set; }
}
