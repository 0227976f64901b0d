/*
 * Turns battle signals into the local player's score. Handlers trace a vehicle or player id to its
 * owner and ask GetPlayerCounter for a counter; null means somebody else, and the event is then
 * skipped or, for a death, checked for an assist. Damage must be recorded before the death it
 * leads to, because assists depend on the remembered ids. At the end of the battle GetPerformance
 * turns the totals into portions for the reward.
 */
using Brakmoor.Client.Battle;
using Brakmoor.Client.Battle.Combat;
using Brakmoor.Client.Battle.Vehicles;
using GameServerProtocol.Sources.Data;
using QV.Gameplay.Vehicle;

namespace MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

/// <summary>Counts what the local player does in a battle. Nobody else has a counter.</summary>
public sealed class PlayerScoreService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly GameQueryService _GameQueryService = null!;
    [Dependency] private readonly VehicleSpawnService _SpawnService = null!;
    [Dependency] private readonly VehicleSelectionService _SelectionService = null!;

    private readonly PlayerScoreCounter _counter = new();

    /// <summary>The ids of what the player has damaged.</summary>
    private readonly HashSet<string> _harassed = [];

    /// <summary>
    /// True until the first vehicle dies, whoever destroyed it.
    /// </summary>
    private bool _GiveBloodDrawn = true;

    private MatchDataIdConverter Ids => _GameQueryService.IdConverter;

    public void Load()
    {
        _SignalBus.Subscribe<HealthRawChangedSignal>(OnDamage, this);
        _SignalBus.Subscribe<DamageableDiedSignal<VehicleController>>(OnVehicleDied, this);
        _SignalBus.Subscribe<CheckpointCaptureScoredSignal>(OnCheckpointCaptured, this);
        _SignalBus.Subscribe<PlayerPerformanceSnapshoUpdateSignal>(OnPerformanceUpdated, this);
        // A newly built vehicle of the local player starts a new streak.
        _SignalBus.Subscribe<VehicleConstructedSignal>(signal => GetPlayerCounter(signal.OwnerUserId)?.SpawnConfirmed(), this);
    }

    public void Unload() => _SignalBus.UnSubscribeFromAll(this);

    public PlayerScoreCounter GetLocalPlayerCounter() => _counter;

    /// <summary>
    /// A null id, as from a hit without a known owner, matches no player and gives null.
    /// </summary>
    public PlayerScoreCounter? GetPlayerCounter(string? userId) => userId == _GameQueryService.LocalPlayerId ? _counter : null;

    /// <summary>
    /// Room snapshots name players by a byte, so the id is first converted to the user id that the
    /// other overload compares.
    /// </summary>
    public PlayerScoreCounter? GetPlayerCounter(byte? playerId) => playerId is { } id ? GetPlayerCounter(Ids.FindPlayer(id)?.UserId) : null;

    public BattlePerformance GetPerformance(string userId)
    {
        // Callers must pass the local player's id; any other id throws, because a zero score would
        // look like a real result.
        var counter = GetPlayerCounter(userId) ?? throw new KeyNotFoundException($"The score of {userId} is not counted.");
        // Damage is measured against the total health of the enemy vehicles, and capture points
        // against the match's limit: 50 points of a limit of 200 give 0.25.
        return new BattlePerformance(
            Portion(counter.DamageDealt, _SpawnService.GetTotalEnemyVehicleHealth(Ids.GetPlayerTeam(userId))),
            Portion(counter.CapturePointsCollected, _GameQueryService.PointsLimit),
            _SelectionService.HasVehiclesAlive);
    }

    /// <summary>
    /// A total of zero, for example with no enemy health, gives 0 and not NaN or infinity, which
    /// would spread into the reward.
    /// </summary>
    private static float Portion(float part, float whole) => whole > 0 ? part / whole : 0;

    /// <summary>
    /// Takes two steps, from the string id to the room's integer id and from there to the owner.
    /// Null at any step means that no owner is known.
    /// </summary>
    private string? OwnerOf(string? vehicleId) =>
        vehicleId != null && Ids.FindDamageableIntId(vehicleId) is { } id ? Ids.FindVehicleOwner(id) : null;

    private void OnDamage(HealthRawChangedSignal hit)
    {
        // Damage to map objects does not count towards the score, nor does it make them candidates
        // for an assist.
        if (hit.Target is DestructableObject || GetPlayerCounter(OwnerOf(hit.InstigatorVehicleId)) is not { } attacker)
            return;

        attacker.DamageConfirmed(hit.HealthDelta);
        // A set suffices, as an assist depends on whether the victim was hit and not on how often.
        _harassed.Add(hit.Target.Id);
    }

    private void OnVehicleDied(DamageableDiedSignal<VehicleController> death)
    {
        // The flag is taken and cleared before the killer is looked up. If another player scores
        // the first kill, the local player's later kill is therefore not first blood.
        bool isFirstBlood = _GiveBloodDrawn;
        _GiveBloodDrawn = false;

        IDamageable victim = death.Damageable;
        GetPlayerCounter(victim.OwnerUserId)?.DeathConfirmed();
        if (GetPlayerCounter(OwnerOf(death.KillerId)) is { } killer)
        {
            killer.KillConfirmed(isFirstBlood);
            // Fired after KillConfirmed, so the streak in the signal includes this kill: the first
            // kill after a spawn reports 1.
            _SignalBus.FireSignal(new LocalPlayerKillScoredSignal(victim.OwnerUserId ?? "", killer.CurrentStreak, isFirstBlood));
        }
        else if (_harassed.Contains(victim.Id))
        {
            // Reached only when the kill is not the local player's own, so one death never gives
            // both a kill and an assist.
            _counter.ConfirmAssist();
        }
    }

    private void OnCheckpointCaptured(CheckpointCaptureScoredSignal capture)
    {
        foreach (var (id, _) in capture.ParticipantPlayerIds)
            GetPlayerCounter(id)?.CheckpointCaptureConfirmed();
    }

    private void OnPerformanceUpdated(PlayerPerformanceSnapshoUpdateSignal signal)
    {
        // The list covers several players; entries of others find no counter and are passed over.
        // Missing points count as 0, and a fraction is cut off: 12.7 becomes 12.
        foreach (var performance in signal.Spashots)
            GetPlayerCounter(performance.Id)?.SetPointsCollected((int)(performance.Points ?? 0));
    }
}
