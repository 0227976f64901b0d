/*
 * Counts the shots of one burst, so that the damage bonus and the beam's Heat rise together until
 * ShootingEnded resets the count.
 */
using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Render.Effects;
using Common.Core.Features.Stats;

namespace QV.Gameplay.Weapons;

/// <summary>A continuous beam whose damage grows the longer it is held.</summary>
public sealed class LaserBeamWeapon : WeaponWithTimedEffect
{
    private int _DamageAccumulationIterationsCount;
    private LaserBeamEffect? _Effect;

    public override string ProjectileTemplateName => HitscanProjectile.LaserBeam;

    /// <summary>The model's projectile effect is the beam itself; individual shots are invisible.</summary>
    public override string ProjectileEffectId => "";

    protected override string SoundEffectName => "Laser";

    public override ProjectileInitialData GetProjectileInitialData(byte[]? attachedData)
    {
        // Counted before use, so the first shot has the bonus too: damage 10 with CumulativeDamage
        // 2 gives 12, 14, 16.
        _DamageAccumulationIterationsCount++;
        float bonus = Stats.GetStatValue<float>(StatId.CumulativeDamage) * _DamageAccumulationIterationsCount;
        var data = Launch<ProjectileInitialData>(Quaternion.LookRotation(Muzzle.Forward));
        data.Damage = data.Damage.ChangeAmount(data.Damage.Amount + bonus);
        return data;
    }

    protected override void ShootingStarted()
    {
        _Effect = VisualEffect.GetEffect<LaserBeamEffect>(TurretView.ProjectileEffectId);
        _Effect?.Attach(Muzzle);
        // Aimed before it plays, or the beam would have no current end point until the next late
        // update.
        AimEffect(FindPointAhead());
        _Effect?.Play();
    }

    protected override void AimEffect(Vector3 end)
    {
        // The cast keeps the fraction: 25 shots at a Capacity of 50 give 0.5.
        _Effect?.Heat = (float)_DamageAccumulationIterationsCount / Capacity;
        _Effect?.SetTarget(end);
    }

    protected override void ShootingEnded()
    {
        _Effect.IfAlive()?.Stop();
        _Effect = null;
        _DamageAccumulationIterationsCount = 0;
    }
}
