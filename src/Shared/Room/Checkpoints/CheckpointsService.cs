/*
 * Turns reports of vehicles entering and leaving into the occupancy of each checkpoint and, on a
 * repeating timer, into captures and points. SceneSettings creates a controller for each
 * checkpoint; until then, reports find none and are dropped. Initialize subscribes to the signals
 * that start and stop the timer, and to those that take a player out of the checkpoints. Charge
 * adds up what the owners earn, ticks the controllers and fires one signal with the sums.
 */
using GameServerCommon.Services;
using GameServerCommon.Services.Configuration;
using GameServerCommon.Services.Synchronization;
using GameServerCommon.Signals;
using GameServerCommon.Signals.Gameplay;
using GameServerCommon.Timer;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Data.Configs;
using GameServerProtocol.Sources.Data.Configs.Scene;
using GameServerProtocol.Sources.Snapshots;
using TarvexPlugin.Services.Conversion;
using TarvexPlugin.Services.MasterClientManagement;
using TarvexPlugin.Services.Spawn;

namespace TarvexPlugin.Services;

/// <summary>Tracks who is in which checkpoint and, while the game runs, advances captures and awards points.</summary>
public sealed class CheckpointsService
    : IService, ISnapshotDataProvider<List<CheckpointSnapshot>>, ISceneSettingsReceiver<CheckpointsSceneConfig>
{
    [Dependency] private readonly CheckpointsConfig _CheckpointsConfig = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly ITimerProvider _TimerProvider = null!;
    [Dependency] private readonly MasterClientService _MasterClientService = null!;
    [Dependency] private readonly SpawnService _SpawnService = null!;
    [Dependency] private readonly MatchDataConversionService _MatchDataConversionService = null!;

    private readonly OrderedDictionary<byte, CheckpointStateController> _CheckpointControllers = [];
    /// <summary>
    /// One instance serves every charge. A subscriber that needs the amounts later must copy them,
    /// because the next charge clears both dictionaries.
    /// </summary>
    private readonly ChangePointsByPackSignal _earned = new([], []);
    private object? _ChargeTimer;

    public CheckpointsSceneConfig? SceneSettings
    {
        set
        {
            // New settings discard the occupancy, owners and progress of all checkpoints; null
            // leaves none.
            _CheckpointControllers.Clear();
            foreach (byte id in value?.Checkpoints ?? [])
                _CheckpointControllers[id] = new CheckpointStateController(new CheckpointState(id), _CheckpointsConfig);
        }
    }

    /// <summary>
    /// DefendingTeam is the team that the progress belongs to, not the one inside: while team 2
    /// wears down the progress of team 1, it is still 1.
    /// </summary>
    public List<CheckpointSnapshot> SnapshotData =>
    [
        .. _CheckpointControllers.Values.Select(checkpoint => new CheckpointSnapshot
        {
            Id = checkpoint.State.CheckpointId,
            OwningTeam = checkpoint.State.CurrentOwningTeam,
            PointsAmount = checkpoint.State.CurrentDefendProgressAmount,
            DefendingTeam = checkpoint.State.CurrentDefendProgressOwnerTeam,
        }),
    ];

    private MatchDataIdConverter Ids => _MatchDataConversionService.IdConverter;

    public void Initialize()
    {
        _SignalBus.Subscribe<StateChangedSignal<GameState>>(_ => StartCharging(), this);
        _SignalBus.Subscribe<StateChangedSignal<RewardingState>>(_ => StopCharging(), this);
        _SignalBus.Subscribe<ForceRoomCloseSignal>(_ => StopCharging(), this);
        // Only an explicit leave removes a user, so without these two subscriptions a player who
        // is gone or dead could go on holding or contesting a zone.
        _SignalBus.Subscribe<PlayerLeftSignal>(signal => LeaveAll(signal.UserId), this);
        _SignalBus.Subscribe<VehicleDiedSignal>(signal => LeaveAll(signal.OwnerUserId), this);
    }

    public void OnVehicleCheckpointEnter(byte checkpointId, string userId, string senderId)
    {
        // A report may have been sent before its sender heard of the vehicle's death.
        if (!_MasterClientService.PlayerControlledBy(userId, senderId) || !_SpawnService.IsInArena(userId))
            return;

        if (_CheckpointControllers.TryGetValue(checkpointId, out var checkpoint))
            checkpoint.PlayerEnterCheckpoint(userId, Ids.GetPlayerTeam(userId));
    }

    public void OnVehicleCheckpointExit(byte? checkpointId, string userId, string senderId)
    {
        // Unlike on entering, the arena is not checked: removing a player who is already out does
        // nothing, so a late exit does no harm.
        if (!_MasterClientService.PlayerControlledBy(userId, senderId))
            return;

        // A report without a checkpoint id means that the player is in none.
        if (checkpointId is not { } id)
            LeaveAll(userId);
        else if (_CheckpointControllers.TryGetValue(id, out var checkpoint))
            checkpoint.PlayerLeaveCheckpoint(userId, Ids.GetPlayerTeam(userId));
    }

    private void LeaveAll(string userId)
    {
        if (Ids.FindPlayer(userId) is not { } player)
            return;

        // No record is kept of where a player is, so all checkpoints are asked; those without the
        // player ignore the call.
        foreach (var checkpoint in _CheckpointControllers.Values)
            checkpoint.PlayerLeaveCheckpoint(userId, player.TeamIndex);
    }

    private void StartCharging()
    {
        // Rounding comes before the cast, which would otherwise cut a product just below a whole
        // number down by a millisecond. An interval of 0.5 s gives 500 ms.
        int intervalMs = (int)MathF.Round(_CheckpointsConfig.CheckpointsChargeIntervalInSeconds * 1000);
        _ChargeTimer = _TimerProvider.CreateTimer(Charge, intervalMs, intervalMs);
    }

    private void StopCharging() => _TimerProvider.StopTimer(ref _ChargeTimer);

    private void Charge()
    {
        // Cleared at the start and not after firing, so the amounts stay readable until the next
        // charge.
        _earned.PointsChangePack.Clear();
        _earned.PlayerPointsChangePacks.Clear();
        foreach (var checkpoint in _CheckpointControllers.Values)
        {
            // The yield is added before the tick, so a checkpoint captured in this charge first
            // earns in the next one.
            if (checkpoint.IsEarning)
                AddYield(checkpoint.State, _earned.PointsChangePack, _earned.PlayerPointsChangePacks);

            checkpoint.Tick();
        }

        // Players receive points only where a team does, so checking the teams is enough.
        if (_earned.PointsChangePack.Count > 0)
            _SignalBus.FireSignal(_earned);
    }

    /// <summary>
    /// Adds to what earlier checkpoints gave in the same charge. With an amount of 10 and four
    /// participants, the team gets 10 and each participant 2.5; a second such checkpoint makes it
    /// 20 for the team.
    /// </summary>
    private void AddYield(CheckpointState checkpoint, Dictionary<byte, float> teams, Dictionary<string, float> players)
    {
        float amount = _CheckpointsConfig.CheckpointsChargeAmount;
        teams[checkpoint.CurrentOwningTeam] = teams.GetValueOrDefault(checkpoint.CurrentOwningTeam) + amount;
        foreach (string userId in checkpoint.LastCaptureParticipants)
            players[userId] = players.GetValueOrDefault(userId) + amount / checkpoint.LastCaptureParticipants.Length;
    }
}
