using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Snapshots;
using MorvelLib.SharedLogic.Modules;

namespace Signals.Gameplay;

/// <summary>One player has loaded the map.</summary>
public readonly record struct PlayerLoadedSignal(string PlayerId);

/// <summary>Everybody has loaded. The room time is that at which spawning began, or 0 if the room has named none.</summary>
public readonly record struct PlayersLoadedSignal(int ServerTimestamp);

/// <summary>The room time at which the battle starts is known.</summary>
public readonly record struct GameStartTimeUpdatedSignal(int Timestamp);

/// <summary>The start time has come; once in a battle.</summary>
public readonly record struct GameStartedSignal(int GameStartTime);

/// <summary>The local player, or a tutorial in their place, has chosen the next vehicle.</summary>
public readonly record struct VehicleSelectedSignal(string SelectedId);

/// <summary>The room has spawned a vehicle that this client has yet to build.</summary>
public readonly record struct PlayerSpawningVehicleSignal(SpawnData SpawnData, string PlayerId, string VehicleId);

/// <summary>The local player has no vehicle left.</summary>
public readonly record struct PlayerVehiclesAreOverSignal(string PlayerId);

/// <summary>A control point has changed hands while the local player stood in it.</summary>
public readonly record struct CheckpointCapturedByLocalPlayerSignal;

/// <summary>A team has taken a control point, with these of its players inside.</summary>
public readonly record struct CheckpointCaptureScoredSignal(byte CheckpintId, IEnumerable<(byte Id, string PlayerId)> ParticipantPlayerIds);

/// <summary>The local player has destroyed another player's vehicle; the streak includes this kill.</summary>
public readonly record struct LocalPlayerKillScoredSignal(string VictimId, int KillerStreak, bool FirstBlood);

/// <summary>The player wants to leave the battle, and is to be asked whether they mean it.</summary>
public readonly record struct ConsiderFleeingSignal;

/// <summary>The battle is over. One that is left before its end is lost by time-out.</summary>
public readonly record struct GameEndSignal(bool LocalWin, GameEndReason GameEndReason);

/// <summary>The battle has entered the player's statistics; the count includes it.</summary>
public readonly record struct BattleFinishedSignal(int BattlesCount, bool FledBattle);

/// <summary>The reward of a battle has been paid out. The list is the signal's own copy.</summary>
public readonly record struct BattleRewardGivenSignal(IReadOnlyList<InventoryItemData> BattleRewardGiven)
{
    public IReadOnlyList<InventoryItemData> BattleRewardGiven { get; } = [.. BattleRewardGiven];
}
