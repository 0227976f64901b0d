using Brakmoor.Client.Render.Effects;
using Common.Core.Features.Stats;

namespace QV.Gameplay.Weapons;

/// <summary>Shows an aiming line while it charges, then hits whatever it points at.</summary>
public sealed class LaserCannonWeapon : Weapon
{
    public const string RayEffectTemplateName = "LaserGunRay";

    /// <summary>The name of the discharge's flash and sound.</summary>
    public const string Discharge = "LaserCannonShot";

    public override string ProjectileTemplateName => nameof(LaserCannonProjectile);

    public override ProjectileInitialData GetProjectileInitialData(byte[]? attachedData)
    {
        // Rays return to the pool when they end, so every shot gets its own.
        var ray = VisualEffect.GetEffect<LineRendererEffect>(RayEffectTemplateName);
        ray?.Attach(Muzzle);
        ray?.SetTarget(FindPointAhead());
        ray?.LifeTime = LaserCannonProjectile.Duration;
        ray?.Play();

        float delay = Stats.GetStatValue<float>(StatId.ShotDelay);
        CallLater(delay, ShowDischarge);
        var charge = Launch<LaserCannonInitData>(Muzzle.Rotation);
        charge.ShotDelay = delay;
        charge.Effect = ray;
        charge.WeaponTransform = Muzzle;
        return charge;
    }

    // The kick comes with the discharge.
    protected override void UpdateVisual() { }

    private void ShowDischarge()
    {
        PlayOn(Muzzle, Discharge);
        PlaySound(Discharge);
        Kick();
    }
}
