/*
 * Launches one cone-shaped projectile per shot and shapes the muzzle effect from the weapon's
 * spread and range.
 */
using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Render.Effects;

namespace QV.Gameplay.Weapons;

/// <summary>A cone of pellets that share the damage of the shot.</summary>
public sealed class ShotgunWeapon : Weapon
{
    public override string ProjectileTemplateName => nameof(ShotgunProjectile);

    public override ProjectileInitialData GetProjectileInitialData(byte[]? attachedData) => LaunchCone();

    protected override void PlayShotParticleEffect()
    {
        if (TurretView.ShotEffectId == "" || VisualEffect.GetEffect<ShotgunShotEffect>(TurretView.ShotEffectId) is not { } effect)
            return;

        effect.SetTarget(Muzzle, resetPosAndRot: true);
        // Set after SetTarget, so that it holds; looking along Forward drops the muzzle's roll and
        // keeps the flat cone level.
        effect.Transform.Rotation = Quaternion.LookRotation(Muzzle.Forward);
        effect.Setup(MinSpread.Value / 2, ShotgunProjectileInitialData.Flatness, MaxShootRange.Value);
        effect.Play();
    }
}
