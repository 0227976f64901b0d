/*
 * Keeps one health state for each vehicle, ability object and scene object, and is where damage,
 * heals and revivals reach them. Vehicles and ability objects are registered at the start, scene
 * objects when the scene settings arrive. Damage packs come in from ProjectileService; the
 * resulting deaths of vehicles go out as signals, which DeathService turns into points. The states
 * are also the source of the health snapshots.
 */
using GameServerCommon.Services;
using GameServerCommon.Services.Configuration;
using GameServerCommon.Services.Synchronization;
using GameServerCommon.Signals.Gameplay;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Data.Configs.Scene;
using GameServerProtocol.Sources.Snapshots;
using TarvexPlugin.Services.Conversion;

namespace TarvexPlugin.Services;

/// <summary>The authority on health: applies damage and heals, and signals deaths.</summary>
public sealed class HealthService
    : IService, ISnapshotDataProvider<List<DamageableSnapshot>>, ISceneSettingsReceiver<DestructableObjectsConfig>
{
    [Dependency] private readonly MatchData _MatchData = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly MatchDataConversionService _MatchDataConversionService = null!;

    /// <summary>
    /// Keyed by the compact id that damage reports use. The order of insertion is also the order of
    /// the snapshot list.
    /// </summary>
    private readonly OrderedDictionary<int, DamageableHealthState> _DamageablesStates = [];

    public DestructableObjectsConfig? SceneSettings
    {
        set
        {
            // The converter has to number the objects first, because the loop asks it for each
            // object's compact id. A null configuration is passed on as null and adds no states.
            Ids.SetupDestructableObjects(value?.DestructableObjects);
            foreach (var item in value?.DestructableObjects ?? [])
                Add(new DamageableHealthState(DamageableType.DestructableObject, item.Id, Ids.GetDamageableIntId(item.Id), item.Health));
        }
    }

    /// <summary>
    /// The list is new on each read, but a state that has not changed since the last read
    /// contributes the same snapshot object again.
    /// </summary>
    public List<DamageableSnapshot> SnapshotData => [.. _DamageablesStates.Values.Select(state => state.Snapshot)];

    private MatchDataIdConverter Ids => _MatchDataConversionService.IdConverter;

    public void Initialize()
    {
        var vehicles = _MatchData.PlayersData.SelectMany(player => player.Vehicles, (player, vehicle) => (player.UserId, vehicle)).ToList();
        foreach (var (ownerId, vehicle) in vehicles)
            AddOwned(DamageableType.Vehicle, vehicle.VehicleId, ownerId, vehicle.MaxHealth, vehicle.HealCap, vehicle.HealCapCoeff);

        // A second pass, so that the vehicles of all players stand before the first ability object
        // in the table.
        foreach (var (ownerId, vehicle) in vehicles)
        {
            // A heal cap of 0 means that Heal leaves these objects' health as it is;
            // ResetDamageable is what restores them.
            foreach (var damageable in vehicle.Abilities.SelectMany(ability => ability.Damageables))
                AddOwned(DamageableType.Ability, damageable.DamageableId, ownerId, damageable.MaxHealth, healCap: 0, healCapCoeff: 0);
        }
    }

    public void ApplyDamagePack(List<DamageInfoData> damagePack)
    {
        foreach (var damage in damagePack)
            ApplyDamage(damage);
    }

    public void HealDamageable(int damageableId, float amount)
    {
        if (_DamageablesStates.TryGetValue(damageableId, out var state))
            state.Heal(amount);
    }

    /// <summary>Revives an ability's object with a multiple of its base health.</summary>
    public void ResetDamageable(string damageableId, float scale)
    {
        // An unknown id is ignored. The scale applies to the base health and not to the current
        // maximum: with a base of 200, a scale of 1.5 gives 300, and a later scale of 1 gives 200
        // again.
        if (Ids.FindDamageableIntId(damageableId) is { } shortId && _DamageablesStates.TryGetValue(shortId, out var state))
            state.Reset(scale);
    }

    private void ApplyDamage(DamageInfoData damage)
    {
        if (!_DamageablesStates.TryGetValue(damage.DamageableId, out var state))
            return;

        // The instigator is a vehicle's compact id; the team check and the signals need the player
        // who owns that vehicle.
        string attackerId = Ids.GetVehicleOwnerStringId(damage.InstigatorId);
        // Scene objects have no owner, so either side can damage them. For owned ones, hits from
        // the same team are dropped, which includes a player's hits on their own things.
        if (state.OwnerId is not null && Ids.GetPlayerTeam(state.OwnerId) == Ids.GetPlayerTeam(attackerId))
            return;

        state.Damage(damage.DamageAmount);
        _SignalBus.FireSignal(new DamageableDamagedSignal(state.OwnerId, state.DamageableId, attackerId));
        // An object that is already dead still takes the damage and signals it, but stops here, so
        // one death is not counted twice.
        if (state.HealthAmount > 0 || state.Dead)
            return;

        // Marked dead before the signal goes out: DeathService answers it by forcing a snapshot,
        // and that snapshot shows the killer only for a dead state.
        state.Kill(damage.InstigatorId);
        if (state is { DamageableType: DamageableType.Vehicle, OwnerId: { } ownerId })
            _SignalBus.FireSignal(new VehicleDiedSignal(ownerId, attackerId, state.DamageableId));
    }

    private void AddOwned(DamageableType type, string id, string ownerId, float health, float healCap, float healCapCoeff) =>
        Add(new DamageableHealthState(type, id, Ids.GetDamageableIntId(id), health, healCap)
        {
            OwnerId = ownerId,
            OwnerShortId = Ids.GetBytePlayerId(ownerId),
            HealCapCoeff = healCapCoeff,
        });

    /// <summary>
    /// Add throws if the id is taken, so compact ids must be unique across vehicles, ability
    /// objects and scene objects.
    /// </summary>
    private void Add(DamageableHealthState state) => _DamageablesStates.Add(state.DamageableShortId, state);
}
