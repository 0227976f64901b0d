/*
 * Turns a snapshot without remaining health into death signals and, for a vehicle, the removal of
 * its object. Targets are looked up in HealthService, which forgets them on the general death
 * signal, so a later snapshot for the same id finds nothing to kill.
 */
using Brakmoor.Client.Render.Cameras;
using Brakmoor.Client.Render.Effects;
using Gameplay.Abilities;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Battle.Combat;

/// <summary>Applies the deaths reported by the room's snapshots.</summary>
public sealed class DeathService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly HealthService _HealthService = null!;
    [Dependency] private readonly GameCameraBehaviour _CameraBehaviour = null!;
    [Dependency] private readonly GameQueryService _GameQueryService = null!;

    public void Load() => _SignalBus.Subscribe<DamageableSnapshotUpdateSignal>(OnSnapshot, this);

    public void Unload() => _SignalBus.UnSubscribeFromAll(this);

    private void OnSnapshot(DamageableSnapshotUpdateSignal signal)
    {
        var snapshot = signal.Snapshot;
        // A missing health amount also counts as dead, since comparing null with 0 gives false.
        if (snapshot.HealthAmount > 0 || snapshot.Id is not { } id || _HealthService[id] is not { } damageable)
            return;

        string? killerId = snapshot.KillerId is { } killer ? _GameQueryService.IdConverter.FindDamageableStringId(killer) : null;
        if (damageable is VehicleController vehicle)
            DestroyVehicle(vehicle, killerId);
        else if (damageable is ShieldAbilityView shield)
            _SignalBus.FireSignal(new DamageableDiedSignal<ShieldAbilityView>(shield, killerId));
        // Goes out for every kind of damageable, in addition to the typed signal that vehicles and
        // shields get first.
        _SignalBus.FireSignal(new DamageableDiedSignal<IDamageable>(damageable, killerId));
    }

    private void DestroyVehicle(VehicleController vehicle, string? killerId)
    {
        _SignalBus.FireSignal(new DamageableDiedSignal<VehicleController>(vehicle, killerId));
        if (_GameQueryService.IsLocalPlayer(vehicle.OwnerUserId))
        {
            // The camera lets go of the vehicle before it is destroyed below.
            _CameraBehaviour.SetNoTarget();
            _CameraBehaviour.SetFocusController(null);
        }

        // The effect needs the vehicle, so it is set up and played before Kill and Destroy.
        // Without an effect the death still goes ahead.
        if (VisualEffect.GetEffect<VehicleCorpseEffect>(VehicleCorpseEffect.Name) is { } corpse)
        {
            corpse.Vehicle = vehicle;
            corpse.Play();
        }

        vehicle.Kill();
        vehicle.Destroy();
    }
}
