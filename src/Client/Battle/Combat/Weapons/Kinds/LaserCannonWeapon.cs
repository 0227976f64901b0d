namespace QV.Gameplay.Weapons;

/// <summary>Marks its line for a moment while it charges, and then strikes whatever it points at by then.</summary>
public sealed class LaserCannonWeapon : Weapon
{
    public const string RayEffectTemplateName = "LaserGunRay";

    /// <summary>The name of the flash and of the sound with which the charge goes off.</summary>
    public const string Discharge = "LaserCannonShot";

    public override string ProjectileTemplateName => nameof(LaserCannonProjectile);

    public override ProjectileInitialData GetProjectileInitialData(byte[]? attachedData)
    {
        // A ray that has ended is free for anybody, so every shot takes its own.
        var ray = VisualEffect.GetEffect<LineRendererEffect>(RayEffectTemplateName);
        ray?.Attach(Muzzle);
        ray?.SetTarget(FindPointAhead());
        ray?.LifeTime = LaserCannonProjectile.Duration;
        ray?.Play();

        float delay = Stats.GetStatValue<float>(StatId.ShotDelay);
        CallLater(delay, ShowDischarge);
        var charge = Launch<LaserCannonInitData>(Muzzle.Rotation);
        (charge.ShotDelay, charge.Effect, charge.WeaponTransform) = (delay, ray, Muzzle);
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
