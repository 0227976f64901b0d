/*
 * Adds a buff to the vehicle's Speed stat for as long as the ability runs, and plays flames, speed
 * lines and trails to match. The effects are not tied to Activate alone: RefreshEffects rebuilds
 * them whenever the VFX controller raises StalledChanged. The lasting ones go on a stack, which
 * StopEffects empties before each rebuild and at the end.
 */
using Brakmoor.Client.Render.Effects;
using Common.Core.Features.Stats;
using Gameplay.Abilities;
using QV.Gameplay.Vehicle;

namespace MorvelLib.SharedLogicClient.Gameplay.Abilities;

/// <summary>Raises a vehicle's top speed. On other clients the buff lets the vehicle's copy keep up with its network position.</summary>
[AbilityHandler(AbilityTypes.SpeedBoost)]
public sealed class SpeedBoostAbilityHandler : AbilityHandler<NoDamageablesDescriptorsProvider>
{
    public const string SpeedLines = "BoostSpeedLinePrefab", Fire = "BoostFirePrefab", StartFire = "BoostStartFirePrefab";
    public const string Trail = "BoostTrailPrefab";

    private readonly Stack<VisualEffect> _ControlledEffect = [];
    private AbsoluteBuff _Buff = null!;
    /// <summary>
    /// Kept from activation, so that Deactivate can unsubscribe even when OwnedVehicle has become
    /// null.
    /// </summary>
    private VehicleVFXController? _vfx;

    protected override void Activate(VehicleController vehicle)
    {
        _Buff = new AbsoluteBuff(Stats.GetStatValue<float>(StatId.SpeedBoost));
        vehicle.StatsController?.AddBuffToStat(StatId.Speed, _Buff);
        PlaySound("SpeedBoost");

        _vfx = vehicle.VFXController;
        _vfx?.StalledChanged += RefreshEffects;
        // The event reports only changes, so the first state is applied by hand; a vehicle that is
        // already stalled gets no effects.
        RefreshEffects();
    }

    protected override void Deactivate()
    {
        // Needs the same buff instance that Activate added.
        OwnedVehicle?.StatsController?.RemoveBuffFromStat(StatId.Speed, _Buff);
        _vfx?.StalledChanged -= RefreshEffects;
        StopEffects();
    }

    private static AttachedParticleEffect? PlayOn(Transform pivot, string effectName)
    {
        var effect = VisualEffect.GetEffect<AttachedParticleEffect>(effectName);
        effect?.SetTarget(pivot, resetPosAndRot: true);
        effect?.Play();
        return effect;
    }

    /// <summary>Flames would give an invisible vehicle away, so they go out while it is hidden.</summary>
    private void RefreshEffects()
    {
        StopEffects();
        // The pattern also fails for null, so a vehicle without a VFX controller gets the buff but
        // no effects.
        if (_vfx is not { Stalled: false })
            return;

        Keep(PlayOn(_vfx.SpeedLinesPivot, SpeedLines));
        foreach (var pivot in _vfx.SpeedFlamePivots)
        {
            Keep(PlayOn(pivot, Fire));
            // Not kept on the stack, so StopEffects leaves this one alone.
            PlayOn(pivot, StartFire);
        }

        foreach (var pivot in _vfx.SpeedTrtailPivots)
        {
            var trail = VisualEffect.GetEffect<TrailEffect>(Trail);
            trail?.Attach(pivot);
            trail?.Play();
            Keep(trail);
        }
    }

    private void Keep(VisualEffect? effect)
    {
        if (effect != null)
            _ControlledEffect.Push(effect);
    }

    private void StopEffects()
    {
        while (_ControlledEffect.TryPop(out var effect))
        {
            // A detached trail fades out and stops by itself.
            if (effect is TrailEffect trail)
                trail.Detach();
            else
                effect.IfAlive()?.Stop();
        }
    }
}
