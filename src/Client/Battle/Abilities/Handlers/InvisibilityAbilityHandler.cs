/*
 * Hides the vehicle on every client that activates it and shows it again in Deactivate, but leaves
 * the decision to end early to the owner's client. That client alone listens for shots and polls
 * for contact with enemies once Activate has run. Both paths go through EndEarly, which passes the
 * request to AbilitiesService instead of reverting the vehicle here. CanUse applies the same
 * contact test before a local start; a remote start skips it.
 */
using Brakmoor.Client.Render.Effects;
using Gameplay.Abilities;
using QV.Gameplay.Vehicle;
using static Signals.Gameplay.UpdateWeaponProjectilesAmount;

namespace MorvelLib.SharedLogicClient.Gameplay.Abilities;

/// <summary>Hides a vehicle from its enemies until it fires or touches one. Its own team sees it half transparent.</summary>
[AbilityHandler(AbilityTypes.Invisibility)]
public sealed class InvisibilityAbilityHandler : AbilityHandler<NoDamageablesDescriptorsProvider>
{
    public const string AlliedEffect = "VehicleHalfInvisEffect", EnemyEffect = "VehicleInvisEffect";

    private const float BumpDistance = 0.5f, BumpCheckInterval = 0.5f;

    [Dependency] private readonly IResourceLoaderService _ResourceLoaderService = null!;
    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;

    private VehicleRenderEffect? _ActiveInvisEffect;
    /// <summary>
    /// Starts at 0, so the first update after activation checks at once, and later checks follow
    /// about every half second.
    /// </summary>
    private float _Cooldown;

    protected override bool CanUse(VehicleController vehicle) => !CheckBump(vehicle);

    protected override void Activate(VehicleController vehicle)
    {
        // Set on allied clients too, because the master client aims for the enemy's bots.
        vehicle.IsInvisible = true;
        // SpeedBoostAbilityHandler plays no flames while this is set, so Deactivate has to clear
        // it again.
        vehicle.VFXController?.Stalled = true;

        _ActiveInvisEffect = VisualEffect.GetEffect<VehicleRenderEffect>(IsAllied ? AlliedEffect : EnemyEffect);
        _ActiveInvisEffect?.ApplyEffect(
            vehicle,
            _ResourceLoaderService.LoadResource<Template>(Path.FindInvisibilityIn(ChassisId)),
            _ResourceLoaderService.LoadResource<Template>(Path.FindInvisibilityOut(ChassisId)));
        PlaySound("InvisibilityOn");
        if (!IsLocal)
            return;

        _SignalBus.Subscribe<UpdateWeaponProjectilesAmount>(OnAmmunitionChanged, this);
        _EngineEventProvider.OnUpdate += OnUpdate;
    }

    protected override void Deactivate()
    {
        // Only the owner's client subscribed; elsewhere, removing the absent delegate does
        // nothing.
        _EngineEventProvider.OnUpdate -= OnUpdate;
        _ActiveInvisEffect.IfAlive()?.RevertEffect();
        OwnedVehicle?.IsInvisible = false;
        OwnedVehicle?.VFXController?.Stalled = false;
        PlaySound("InvisibilityOff");
    }

    /// <summary>Whether the vehicle touches an enemy, judged by the boxes around their colliders.</summary>
    private static bool CheckBump(VehicleController vehicle)
    {
        var enemies = vehicle.FocusController?.FocusedObjects;
        // Without a focus controller the comparison with null is false, so nothing counts as
        // touched.
        for (int index = 0; index < enemies?.Count; index++)
        {
            // Measures from the point of the enemy's box nearest this vehicle's centre to this
            // vehicle's own box. Facing sides 0.4 apart give 0.4, which is below 0.5 and counts as
            // a bump.
            var nearest = enemies[index].FocusCollider.Bounds.ClosestPoint(vehicle.CenterPosition);
            if (Vector3.Distance(nearest, vehicle.FocusCollider.Bounds.ClosestPoint(nearest)) < BumpDistance)
                return true;
        }

        return false;
    }

    private void OnAmmunitionChanged(UpdateWeaponProjectilesAmount update)
    {
        if (update.Reason == AmountUpdateReason.Shot && update.OwnerPlayerId == OwnerId)
            EndEarly();
    }

    private void OnUpdate()
    {
        _Cooldown -= _EngineEventProvider.World.Clock.Delta;
        if (_Cooldown > 0)
            return;

        _Cooldown = BumpCheckInterval;
        if (OwnedVehicle is { } vehicle && CheckBump(vehicle))
            EndEarly();
    }
}
