/*
 * Keeps two health values for a damageable: the raw one, lowered as soon as a hit is signalled,
 * and the approved one, set from snapshots. ApplyDamageRaw predicts, stamps the time of the change
 * and lists the target; OnSnapshot lets a snapshot replace the raw value only if it is newer than
 * that stamp. DropStalePredictions runs on engine updates and returns unconfirmed raw values to
 * the approved ones. Spawn and death signals maintain the map that the indexers and DeathService
 * read.
 */
using Common.Network;
using GameServerProtocol;
using GameServerProtocol.Sources.Data;
using Gameplay.Abilities;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Battle.Combat;

/// <summary>Tracks all damageables. Predicts hits immediately and reconciles with the room's snapshots.</summary>
public sealed class HealthService : ILoadableService, IUnloadableService
{
    private const float ShakeSeconds = 0.5f;
    private const float WeakestShake = 0.01f;

    /// <summary>Camera shake is the damage divided by the remaining health plus this much.</summary>
    private const float ShakeCushion = 10;

    /// <summary>A hit that the room has not confirmed in this time was refused, and no snapshot will say so.</summary>
    private const int PredictionTimeoutMs = 1500;

    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly IMessageSender _MessageSender = null!;
    [Dependency] private readonly DamageProcessor _DamageProcessor = null!;
    [Dependency] private readonly GameQueryService _GameQueryService = null!;

    private readonly Dictionary<string, IDamageable> _DamageablesMap = [];

    /// <summary>The latest snapshots of damageables that are not built yet. The room only resends changes.</summary>
    private readonly Dictionary<string, DamageableSnapshotUpdateSignal> _earlySnapshots = [];

    /// <summary>The damageables whose raw health may still differ from the approved one.</summary>
    private readonly List<IDamageable> _predicted = [];

    private MatchDataIdConverter Ids => _GameQueryService.IdConverter;

    public IDamageable? this[string id] => _DamageablesMap.GetValueOrDefault(id);

    /// <summary>Looks up by compact id.</summary>
    public IDamageable? this[int id] => Ids.FindDamageableStringId(id) is { } name ? this[name] : null;

    public void Load()
    {
        _SignalBus.Subscribe<DamageableSpawnedSignal>(OnDamageableSpawned, this);
        _SignalBus.Subscribe<DamageableDiedSignal<IDamageable>>(OnDamageableDied, this);
        _SignalBus.Subscribe<ApplyDamageRawSignal>(ApplyDamageRaw, this);
        _SignalBus.Subscribe<DamageableSnapshotUpdateSignal>(OnSnapshot, this);
        _EngineEventProvider.OnUpdate += DropStalePredictions;
    }

    public void Unload()
    {
        _SignalBus.UnSubscribeFromAll(this);
        // The engine event is not part of the signal bus, so it has to be detached separately.
        _EngineEventProvider.OnUpdate -= DropStalePredictions;
    }

    /// <summary>Asks the room to deal damage without a projectile.</summary>
    public void DealDamage(IDamageable damageable, string damageDealerId, float amount)
    {
        // Nothing is predicted here: local health changes only when a snapshot brings the result.
        var damage = new DamageInfoData
        {
            DamageAmount = amount,
            DamageableId = Ids.GetDamageableIntId(damageable.Id),
            InstigatorId = Ids.GetDamageableIntId(damageDealerId),
        };
        _MessageSender.SendMessage(new DamageDamageable { DamageInfos = [damage] }, reliable: true);
    }

    private void OnDamageableSpawned(DamageableSpawnedSignal signal)
    {
        var damageable = signal.Damageable;
        // Throws if the id is already present, so an id can be used again only after its previous
        // holder has died.
        _DamageablesMap.Add(damageable.Id, damageable);
        if (_earlySnapshots.Remove(damageable.Id, out var early) && damageable is VehicleController or ShieldAbilityView)
            Approve(damageable, early, isNewerThanHits: true);
    }

    private void OnDamageableDied(DamageableDiedSignal<IDamageable> signal)
    {
        _DamageablesMap.Remove(signal.Damageable.Id);
        if (signal.Damageable is not VehicleController vehicle)
            return;

        // Health 0 desaturates the screen fully, but only if the vehicle is the local player's.
        ShowHealth(vehicle, 0);
        if (signal.KillerId is { } killer && _GameQueryService.IsLocalPlayer(Ids.FindVehicleOwner(Ids.GetDamageableIntId(killer))))
            _SignalBus.FireSignal(new ApplyCameraShakeSignal(1, ShakeSeconds));
    }

    private void ApplyDamageRaw(ApplyDamageRawSignal hit)
    {
        var target = hit.Target;
        string instigator = Ids.GetVehicleOwnerStringId(hit.InstigatorVehicleId);
        // Hits from the target's own team are ignored. A target without an owner can be damaged by
        // either team.
        if (target.OwnerUserId is { } owner && Ids.GetPlayerTeam(owner) == Ids.GetPlayerTeam(instigator))
            return;

        // The result is the health that remains, not the damage, so the loss is worked out from
        // the difference.
        float health = _DamageProcessor.CalculateDamage(hit.Damage.Amount, target.HealthRaw);
        float lost = target.HealthRaw - health;
        target.HealthRaw = health;
        // Marks the prediction's age: older snapshots do not contain this hit and must not undo
        // it, and the timeout counts from here.
        target.LastHealthRawChangeTimestamp = TimeSynchronizationService.ServerTimestamp;
        if (!_predicted.Contains(target))
            _predicted.Add(target);
        _SignalBus.FireSignal(new HealthRawChangedSignal(target, hit.Damage, lost, hit.InstigatorVehicleId));

        // Losing 10 with 90 left gives 10 / 100 = 0.1, while losing 30 with 20 left gives 30 / 30
        // = 1, the strongest shake.
        if (IsLocalVehicle(target))
            _SignalBus.FireSignal(new ApplyCameraShakeSignal(MathX.Clamp(lost / (health + ShakeCushion), WeakestShake, 1), ShakeSeconds));
        ShowHealth(target, health);

        if (!_GameQueryService.IsLocalPlayer(instigator))
            return;

        // Challenges count this signal, and shooting at the scenery must not complete them.
        if (target is not DestructableObject)
            _SignalBus.FireSignal(new LocalPlayerDealtDamageSignal(hit.Damage.Amount));

        // A shield counts as damage dealt, but not as a kill.
        if (health <= 0 && target is not ShieldAbilityView)
            _SignalBus.FireSignal(new LocalDamageableDiedSignal(target, hit.InstigatorVehicleId, hit.WeaponId));
    }

    private void OnSnapshot(DamageableSnapshotUpdateSignal signal)
    {
        if (signal.Snapshot.Id is not { } compactId || Ids.FindDamageableStringId(compactId) is not { } id)
            return;

        if (this[id] is not { } damageable)
        {
            // Replaces the stored snapshot unless that one is newer, so snapshots arriving out of
            // order do not bring back old health.
            if (!_earlySnapshots.TryGetValue(id, out var known) || !known.Timestamp.IsAfter(signal.Timestamp))
                _earlySnapshots[id] = signal;
            return;
        }

        // 0 means "never" and cannot be compared on a wrapping clock.
        int lastChange = damageable.LastHealthRawChangeTimestamp;
        // After a hit at 1000, a snapshot from 950 updates only the approved health, while one
        // from 1050 replaces the raw health too.
        Approve(damageable, signal, isNewerThanHits: lastChange == 0 || signal.Timestamp.IsAfter(lastChange));
    }

    /// <param name="isNewerThanHits">If false, the prediction is kept until a snapshot includes the last hit.</param>
    private void Approve(IDamageable damageable, DamageableSnapshotUpdateSignal signal, bool isNewerThanHits)
    {
        // A missing amount is read as 0, which agrees with DeathService treating it as a death. A
        // missing heal cap, in contrast, keeps the previous one.
        float health = signal.Snapshot.HealthAmount ?? 0;
        damageable.HealthApproved = health;
        damageable.HealCap = signal.Snapshot.HealCapAmount ?? damageable.HealCap;
        if (isNewerThanHits)
        {
            damageable.HealthRaw = health;
            damageable.LastHealthRawChangeTimestamp = signal.Timestamp;
        }

        Announce(damageable);
    }

    private void DropStalePredictions()
    {
        // Runs backwards so that removing an entry does not make the loop skip another.
        for (int index = _predicted.Count - 1; index >= 0; index--)
        {
            var target = _predicted[index];
            // Each further hit renews the timestamp, so a target under steady fire stays listed
            // until 1500 ms after its last change.
            if (TimeSynchronizationService.ServerTimestamp.MillisecondsSince(target.LastHealthRawChangeTimestamp) < PredictionTimeoutMs)
                continue;

            _predicted.RemoveAt(index);
            // Nothing to correct if a snapshot has already made the values equal, or if the target
            // has died and its id is now free or belongs to another object.
            if (target.HealthRaw == target.HealthApproved || this[target.Id] != target)
                continue;

            target.HealthRaw = target.HealthApproved;
            Announce(target);
        }
    }

    private void Announce(IDamageable damageable)
    {
        // Reports the approved health even while a prediction is being kept, so listeners to this
        // signal see only what the room has confirmed.
        float health = damageable.HealthApproved;
        _SignalBus.FireSignal(new DamageableHealthUpdateSignal(damageable.Id, health, Share(damageable, health), damageable.HealCap));
        ShowHealth(damageable, health);
    }

    /// <summary>Desaturates the screen as the local player's vehicle loses health.</summary>
    private void ShowHealth(IDamageable damageable, float health)
    {
        // With 25 of 100 health left the share is 0.25, so the desaturation is 0.75.
        if (IsLocalVehicle(damageable))
            _SignalBus.FireSignal(new ApplyCameraDesaturationSignal(ApplyCameraDesaturationSignal.Health, 1 - Share(damageable, health)));
    }

    private bool IsLocalVehicle(IDamageable damageable) =>
        damageable is VehicleController && _GameQueryService.IsLocalPlayer(damageable.OwnerUserId);

    /// <summary>
    /// The clamp keeps health above the maximum, or below 0, from giving a share outside 0 to 1.
    /// </summary>
    private static float Share(IDamageable damageable, float health) => MathX.Clamp01(health / damageable.MaxHealth);
}
