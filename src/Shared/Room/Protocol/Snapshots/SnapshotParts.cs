namespace GameServerProtocol.Sources.Snapshots;

// Every member is optional, because a difference leaves out what did not change. Ids are the compact ones.

/// <summary>Who holds a checkpoint, and whose progress it shows.</summary>
[Record, DiffData]
public sealed record CheckpointSnapshot
{
    [Key(0)] public byte? OwningTeam { get; init; }
    [Key(1)] public int? PointsAmount { get; init; }
    [Key(2)] public byte? Id { get; init; }
    [Key(3)] public byte? DefendingTeam { get; init; }

    public override string ToString() => $"OwningTeam {OwningTeam} PointsAmount {PointsAmount} Id {Id} DefendingTeam {DefendingTeam}";
}

/// <summary>The approved health of a vehicle, an ability's object or a scene object.</summary>
[Record, DiffData]
public sealed record DamageableSnapshot
{
    [Key(0)] public float? HealthAmount { get; init; }
    [Key(1)] public int? Id { get; init; }
    [Key(2)] public byte? OwnerId { get; init; }

    /// <summary>The vehicle that dealt the last blow, once there was one.</summary>
    [Key(3)] public byte? KillerId { get; init; }

    [Key(4)] public float? HealCapAmount { get; init; }

    public override string ToString() => $"HealthAmount {HealthAmount} Id {Id} OwnerId {OwnerId}";
}

/// <summary>A team's score, and how much of it came from checkpoints.</summary>
[Record, DiffData]
public sealed record TeamPointsSnapshot
{
    [Key(0)] public byte? Id { get; init; }
    [Key(1)] public float? Points { get; init; }
    [Key(2)] public float? CapturePoints { get; init; }

    public override string ToString() => $"Id {Id} Points {Points} (Capture {CapturePoints})";
}

/// <summary>How far the match has come. An end without a winner is a draw.</summary>
[Record, DiffData]
public sealed record GameStateSnapshot
{
    [Key(0)] public bool? PlayersLoaded { get; init; }
    [Key(1)] public bool? SceneConfigsReceived { get; init; }
    [Key(2)] public bool? GameStarted { get; init; }
    [Key(3)] public byte? WinnerTeamIndex { get; init; }
    [Key(4)] public GameEndReason? GameEndReason { get; init; }

    public override string ToString() =>
        $"PlayersLoaded {PlayersLoaded} SceneConfigsReceived {SceneConfigsReceived} PlayersSpawned {GameStarted}";
}

/// <summary>Whether a vehicle is in the arena, and where it entered.</summary>
[Record, DiffData]
public sealed record SpawnableSnapshot
{
    [Key(0)] public int? Id { get; init; }
    [Key(1)] public byte? OwnerId { get; init; }
    [Key(2)] public bool? Spawned { get; init; }
    [Key(3)] public int? ViewId { get; init; }
    [Key(4)] public byte? SpawnGroup { get; init; }
    [Key(5)] public byte? SpawnPoint { get; init; }

    public override string ToString() =>
        $"Id {Id} OwnerId {OwnerId} Spawned {Spawned} ViewId {ViewId} SpawnGroup {SpawnGroup} SpawnPoint {SpawnPoint}";
}

/// <summary>When the game starts or started, on the room's clock.</summary>
[Record, DiffData]
public sealed record TimeSnapshot
{
    [Key(0)] public int? GameStartTimestamp { get; init; }

    public override string ToString() => $"GameStartTimestamp {GameStartTimestamp}";
}

/// <summary>Whether an active ability is running.</summary>
[Record, DiffData]
public sealed record AbilitySnapshot
{
    [Key(0)] public int? Id { get; init; }
    [Key(1)] public byte? OwnerId { get; init; }
    [Key(2)] public bool? Active { get; init; }

    public override string ToString() => $"Id {Id} OwnerId {OwnerId} Active {Active}";
}

/// <summary>Whether a player has loaded the battle.</summary>
[Record, DiffData]
public sealed record PlayerLoadingStatusSnapshot
{
    [Key(0)] public bool? Loaded { get; init; }
    [Key(1)] public byte? OwnerId { get; init; }

    public override string ToString() => $"OwnerId {OwnerId} Loaded {Loaded}";
}

/// <summary>The player whose client drives the bots.</summary>
[Record, DiffData]
public sealed record MasterInfoSnapshot
{
    [Key(0)] public byte? MasterClientPlayerId { get; init; }

    public override string ToString() => $"MasterInfoSnapshot {MasterClientPlayerId}";
}

/// <summary>The checkpoint points that one player earned.</summary>
[Record, DiffData]
public sealed record PlayerPerformanceSnapshot
{
    [Key(0)] public byte? Id { get; init; }
    [Key(1)] public float? Points { get; init; }
}

/// <summary>A passive effect on a vehicle; times are ticks of the shared UTC clock.</summary>
[Record, DiffData]
public sealed record PassiveAbilitySnapshot
{
    /// <summary>The vehicle of an entry that is not in use yet.</summary>
    public const byte NoVehicle = 255;

    /// <summary>The effect of an entry that is not in use yet.</summary>
    public const int NoEffect = -999;

    [Key(1)] public byte? VehicleId { get; init; }
    [Key(2)] public int? EffectType { get; init; }
    [Key(3)] public long? StartTimestamp { get; init; }
    [Key(4)] public long? EndTimestamp { get; init; }
    [Key(5)] public int? count { get; init; }
}
