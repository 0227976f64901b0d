using RangeAttribute = System.ComponentModel.DataAnnotations.RangeAttribute;

namespace GameServerProtocol.Sources.Data.Configs;

// A match's host writes these records. A room server refuses values outside the ranges, which would spoil the match for the others.

/// <summary>How long the game lasts.</summary>
[Record, ConfigKey("Time")]
public sealed class TimeConfig
{
    [Key(0), Range(300, 3600)] public int GameDurationInSeconds { get; set; }
}

/// <summary>The teams' points. The limit that wins is <see cref="MatchData.GameModeParameter"/>, not this maximum.</summary>
[Record, ConfigKey("Points")]
public sealed class PointsConfig
{
    [Key(0), Range(0, 50)] public float StartPointsAmount { get; set; }
    [Key(1)] public float MaxPointsAmount { get; set; }
}

/// <summary>How fast checkpoints are taken, and what they yield.</summary>
[Record, ConfigKey("Checkpoints")]
public sealed class CheckpointsConfig
{
    [Key(0), Range(0.5, 60)] public float CheckpointsChargeIntervalInSeconds { get; set; }

    /// <summary>The points that a held checkpoint yields in each interval.</summary>
    [Key(1), Range(0, 2)] public float CheckpointsChargeAmount { get; set; }

    /// <summary>The progress that captures.</summary>
    [Key(2), Range(1, 10_000)] public int CheckpointsCapturePointsAmountMax { get; set; }

    /// <summary>The step of progress in each interval.</summary>
    [Key(3), Range(1, 10_000)] public int CheckpointsCapturePointsAmountInterval { get; set; }
}

/// <summary>Sent with every match, but unused: health is sent in the snapshots.</summary>
[Record, ConfigKey("Health")]
public sealed class HealthSynchronizationConfig
{
    [Key(0)] public float HealthSynchronizationIntervalInSeconds { get; set; }
}

/// <summary>How long players choose their first vehicle, and where it appears.</summary>
[Record, ConfigKey("Spawn")]
public sealed class SpawnConfig
{
    [Key(0), Range(0, 60_000)] public int SpawnTimeoutMs { get; set; }
    [Key(1)] public bool RandomizeSpawnPoints { get; set; }
}

/// <summary>How long the room waits for its players to load.</summary>
[Record, ConfigKey("Loading")]
public sealed class LoadingConfig
{
    [Key(0), Range(0, 60_000)] public int LoadingTimeoutMs { get; set; }
}

/// <summary>The points that a destroyed vehicle adds to both teams; the penalty is a negative number.</summary>
[Record, ConfigKey("Death")]
public sealed class DeathConfig
{
    [Key(0), Range(-50, 50)] public float VehicleDeathPointsRewardAmount { get; set; }
    [Key(1), Range(-50, 50)] public float VehicleDeathPointsPenaltyAmount { get; set; }
}
