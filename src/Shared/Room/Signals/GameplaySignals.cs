using GameServerProtocol.Sources.Snapshots;

namespace GameServerCommon.Signals.Gameplay;

/// <summary>A rule says that the match is over; without a winner it is a draw.</summary>
public readonly record struct EndGameSignal(byte? WinnerTeamIndex, GameEndReason EndReason);

/// <summary>The game's time has run out.</summary>
public readonly record struct GameTimeoutSignal;

/// <summary>A team gains or loses points for a destroyed vehicle.</summary>
public readonly record struct ChangePointsSignal(byte TeamIndex, float Difference);

/// <summary>What the checkpoints yielded in one tick, by team and by user.</summary>
public readonly record struct ChangePointsByPackSignal(
    Dictionary<byte, float> PointsChangePack,
    Dictionary<string, float> PlayerPointsChangePacks);

/// <summary>A vehicle has been destroyed; it happens once to each.</summary>
public readonly record struct VehicleDiedSignal(string OwnerUserId, string KillerUserId, string VehicleId);

/// <summary>Damage has been applied. Owner and instigator are user ids; the scene's objects have no owner.</summary>
public readonly record struct DamageableDamagedSignal(string? OwnerId, string DamageableId, string InstigatorId);
