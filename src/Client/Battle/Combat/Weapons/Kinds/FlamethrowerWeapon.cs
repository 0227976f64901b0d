/*
 * Launches cone shots for the damage, while the base class runs one lasting flame effect through
 * ShootingStarted, AimEffect in each frame and ShootingEnded.
 */
using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Render.Effects;

namespace QV.Gameplay.Weapons;

/// <summary>A short, wide jet of fire, which burns what is in its cone many times a second.</summary>
public sealed class FlamethrowerWeapon : WeaponWithTimedEffect
{
    private FlamethrowerEffect? _Effect;

    public override string ProjectileTemplateName => nameof(ShotgunProjectile);

    protected override string SoundEffectName => "VolcanoShot";

    public override ProjectileInitialData GetProjectileInitialData(byte[]? attachedData) => LaunchCone();

    protected override void ShootingStarted()
    {
        PlaySound("VolcanoStart");
        _Effect = VisualEffect.GetEffect<FlamethrowerEffect>(TurretView.ShotEffectId);
        _Effect?.SetTarget(Muzzle, resetPosAndRot: true);
        _Effect?.Play();
    }

    /// <summary>
    /// Fits the flames to the point where the base class finds that the jet ends.
    /// </summary>
    protected override void AimEffect(Vector3 end) => _Effect?.Reach = Vector3.Distance(Muzzle.Position, end);

    protected override void ShootingEnded()
    {
        if (IsRunning)
            PlaySound("VolcanoEnd");
        // The effect may be gone already; the reference is dropped either way, so the next start
        // takes a new one.
        _Effect.IfAlive()?.Stop();
        _Effect = null;
    }
}
