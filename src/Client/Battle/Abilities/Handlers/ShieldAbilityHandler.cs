/*
 * Spawns a ball around the vehicle, with its id and health taken from the one descriptor that the
 * provider lists. Activate builds the view, FollowSnapshots later announces it as a damageable,
 * and Deactivate collapses it and announces its death. A shield that breaks first is reported by
 * the died signal, which on the owner's client becomes a request to end the ability.
 */
using Brakmoor.Client.Battle.Combat;
using Brakmoor.Client.Battle.Vehicles;
using Gameplay.Abilities;
using QV.Gameplay.Vehicle;

namespace MorvelLib.SharedLogicClient.Gameplay.Abilities;

/// <summary>Puts a shield around a vehicle, which takes the hits until it breaks.</summary>
[AbilityHandler(AbilityTypes.Shield)]
public sealed class ShieldAbilityHandler : AbilityHandler<ShieldAbilityDamageablesDescriptorsProvider>
{
    /// <summary>The shield's scale for each metre of the vehicle's longest side.</summary>
    private const float SizeFactor = 1.2f;

    [Dependency] private readonly IResourceLoaderService _ResourceLoaderService = null!;
    [Dependency] private readonly VehicleCreatorService _VehicleCreatorService = null!;

    private ShieldAbilityView? _ShieldView;

    public override void Init()
    {
        base.Init();
        _SignalBus.Subscribe<DamageableDiedSignal<ShieldAbilityView>>(OnShieldDied, this);
    }

    // Not registered any sooner: an older snapshot would break the new shield with the health of the previous one.
    public override void FollowSnapshots()
    {
        // Null when there was no vehicle to shield, or when the shield has already come down.
        if (_ShieldView != null)
            _SignalBus.FireSignal(new DamageableSpawnedSignal(_ShieldView));
    }

    protected override void Activate(VehicleController vehicle)
    {
        var (id, health) = DamageableDescriptors[0];
        var bounds = _VehicleCreatorService.GetVehicleBounds(vehicle.Root);
        float longestSide = MathF.Max(bounds.Size.X, MathF.Max(bounds.Size.Y, bounds.Size.Z));

        _ShieldView = _ResourceLoaderService.Spawn<ShieldAbilityView>(ShieldAbilityView.TemplatePath, null);
        _ShieldView.InitializeDamageable(id, OwnerId, health);
        // Must precede Enclose, which derives the radius from the scale. A longest side of 5 gives
        // a scale of 6.
        _ShieldView.Transform.LocalScale = new Vector3(SizeFactor * longestSide);
        _ShieldView.Enclose(vehicle, offset: (vehicle.CenterPosition - bounds.Centre).Flat(), IsAllied);
        EngineLog.Info($"Starting shield with {health} hp");
        PlaySound("ShieldUp");
    }

    protected override void Deactivate()
    {
        if (_ShieldView.IfAlive() is not { } shield)
            return;

        // Cleared before the signals below, so that OnShieldDied does not match this shield and
        // ask to end the ability again.
        _ShieldView = null;
        shield.Collapse();
        PlaySound("ShieldDown");
        _SignalBus.FireSignal(new DamageableDiedSignal<ShieldAbilityView>(shield, null));
        _SignalBus.FireSignal(new DamageableDiedSignal<IDamageable>(shield, null));
    }

    private void OnShieldDied(DamageableDiedSignal<ShieldAbilityView> death)
    {
        // Other vehicles' shields raise this signal too, so it is compared with this handler's
        // own.
        if (death.Damageable == _ShieldView)
            EndEarly();
    }
}
