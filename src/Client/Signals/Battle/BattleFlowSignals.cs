using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Snapshots;
using MorvelLib.SharedLogic.Modules;

namespace Signals.Gameplay;

/// <summary>One player has loaded the map.</summary>
public readonly record struct PlayerLoadedSignal(string PlayerId);

/// <summary>All players have loaded. The timestamp is the room time at which spawning began, or 0 if unknown.</summary>
public readonly record struct PlayersLoadedSignal(int ServerTimestamp);

/// <summary>The room time at which the battle starts is known.</summary>
public readonly record struct GameStartTimeUpdatedSignal(int Timestamp);

/// <summary>The battle has started. Fired once per battle.</summary>
public readonly record struct GameStartedSignal(int GameStartTime);

/// <summary>The local player, or a tutorial on their behalf, has chosen the next vehicle.</summary>
public readonly record struct VehicleSelectedSignal(string SelectedId);

/// <summary>The room has spawned a vehicle that this client has yet to build.</summary>
public readonly record struct PlayerSpawningVehicleSignal(SpawnData SpawnData, string PlayerId, string VehicleId);

/// <summary>The local player has no vehicle left.</summary>
public readonly record struct PlayerVehiclesAreOverSignal(string PlayerId);

/// <summary>A control point was captured while the local player was inside it.</summary>
public readonly record struct CheckpointCapturedByLocalPlayerSignal;

/// <summary>A team has taken a control point, with these of its players inside.</summary>
public readonly record struct CheckpointCaptureScoredSignal(byte CheckpintId, IEnumerable<(byte Id, string PlayerId)> ParticipantPlayerIds);

/// <summary>The local player has destroyed another player's vehicle; the streak includes this kill.</summary>
public readonly record struct LocalPlayerKillScoredSignal(string VictimId, int KillerStreak, bool FirstBlood);

/// <summary>The player wants to leave the battle and should be asked to confirm.</summary>
public readonly record struct ConsiderFleeingSignal;

/// <summary>The player leaves the battle by choice. An undecided battle is not counted, so no BattleFinishedSignal comes for it.</summary>
public readonly record struct BattleFledSignal;

/// <summary>The battle is over. Leaving early counts as a loss by timeout.</summary>
public readonly record struct GameEndSignal(bool LocalWin, GameEndReason GameEndReason);

/// <summary>The battle has been recorded in the player's statistics; the count includes it.</summary>
public readonly record struct BattleFinishedSignal(int BattlesCount, bool FledBattle);

/// <summary>A battle's reward has been granted. The signal keeps its own copy of the list.</summary>
public readonly record struct BattleRewardGivenSignal(IReadOnlyList<InventoryItemData> BattleRewardGiven)
{
    public IReadOnlyList<InventoryItemData> BattleRewardGiven { get; } = [.. BattleRewardGiven];
}
