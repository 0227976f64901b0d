using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Data.Configs.Scene;

namespace GameServerProtocol;

/// <summary>An active ability was used.</summary>
[Record]
public sealed class AbilityUsed : GameMessage, IClientMessage, IPersistentMessage
{
    [Key(0)] public int AbilityId { get; set; }

    /// <summary>In milliseconds, counted from <see cref="Timestamp"/> on the room's clock.</summary>
    [Key(1)] public int Duration { get; set; }

    [Key(2)] public int Timestamp { get; set; }
    [Key(3)] public int Id { get; set; }

    /// <summary>The health of the ability's objects, in percent of their full health.</summary>
    [Key(4)] public int DamageableHPMultiplier { get; set; }
}

/// <summary>The master client has loaded the battle scene and describes it.</summary>
[Record]
public sealed class CheckpointsModeSceneConfigLoaded : GameMessage, IClientMessage
{
    [Key(0)] public CheckpointsModeSceneConfig? CheckpointsModeSceneConfig { get; set; }
}

/// <summary>Damage without a projectile, applied on receipt; the tutorials' scripts deal it.</summary>
[Record]
public sealed class DamageDamageable : GameMessage, IClientMessage
{
    [Key(0)] public List<DamageInfoData>? DamageInfos { get; set; }
}

/// <summary>A running ability was switched off before its time.</summary>
[Record]
public sealed class DisableAbility : GameMessage, IClientMessage
{
    [Key(0)] public int AbilityId { get; set; }
}

/// <summary>A passive effect gives health back.</summary>
[Record]
public sealed class HealDamageable : GameMessage, IClientMessage
{
    [Key(0)] public float HealAmount { get; set; }
    [Key(1)] public int DamageableId { get; set; }
}

/// <summary>The state of a passive effect on a vehicle; times are ticks of the shared UTC clock.</summary>
[Record]
public sealed class PassiveAbilityUpdated : GameMessage, IClientMessage
{
    [Key(1)] public int EffectId { get; set; }
    [Key(2)] public byte VehicleId { get; set; }
    [Key(3)] public long StartTime { get; set; }
    [Key(4)] public long? EndTime { get; set; }
    [Key(5)] public int Count { get; set; }

    /// <summary>When this report was made: an older one never replaces a newer one.</summary>
    [Key(6)] public long Timestamp { get; set; }
}

/// <summary>The shooter reports a shot or its hit.</summary>
[Record]
public sealed class SetProjectileStatus : GameMessage, IClientMessage
{
    [Key(0)] public ProjectileStatus? ProjectileStatus { get; set; }
}

/// <summary>The client holds this snapshot, so the room may send differences against it.</summary>
[Record]
public sealed class SnapshotReceived : GameMessage, IClientMessage
{
    [Key(0)] public int SnapshotId { get; set; }
}

/// <summary>Asks for the room's clock.</summary>
[Record]
public sealed class FetchTimestamp : GameMessage, IClientMessage, IPersistentMessage
{
    [Key(0)] public int Id { get; set; }
}

/// <summary>A player's vehicle has driven into a checkpoint.</summary>
[Record]
public sealed class VehicleCheckpointEnter : GameMessage, IClientMessage
{
    [Key(0)] public byte CheckpointId { get; set; }
    [Key(1)] public byte PlayerByteId { get; set; }
}

/// <summary>A player's vehicle has left a checkpoint or, without an id, is in none.</summary>
[Record]
public sealed class VehicleCheckpointExit : GameMessage, IClientMessage
{
    [Key(0)] public byte? CheckpointId { get; set; }
    [Key(1)] public byte PlayerByteId { get; set; }
}

/// <summary>The sender has loaded the battle.</summary>
[Record]
public sealed class PlayerLoaded : GameMessage, IClientMessage, IPersistentMessage
{
    [Key(0)] public int Id { get; set; }
}

/// <summary>The sender wants to spawn this vehicle.</summary>
[Record]
public sealed class PlayerSelectedVehicle : GameMessage, IClientMessage, IPersistentMessage
{
    [Key(0)] public int VehicleId { get; set; }
    [Key(1)] public int Id { get; set; }
}

/// <summary>The tutorial's lesson is over: the game's time starts to run.</summary>
[Record]
public sealed class StartGameTimeoutTimer : GameMessage, IClientMessage, IPersistentMessage
{
    [Key(0)] public int Id { get; set; }
}
