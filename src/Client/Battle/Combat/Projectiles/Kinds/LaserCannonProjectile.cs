/*
 * Ages a charge and reads the weapon's live position and direction in each step, so the shot
 * follows the weapon until it fires. The virtual projectile casts once, when the delay is over,
 * and a hit ends it. The other projectiles just move the end of the visible ray. After a miss the
 * charge ages on until its duration is over, and ends without a hit.
 */
namespace QV.Gameplay.Weapons;

/// <summary>A charge that fires after a delay, along the weapon's direction at that time.</summary>
public sealed class LaserCannonProjectile : NetworkProjectile
{
    /// <summary>Seconds from the trigger until the ray has faded.</summary>
    public const float Duration = 1.3f;

    private bool _ShotCompleted;

    [Template($"{Folder}/{nameof(LaserCannonProjectile)}")]
    public LaserCannonProjectile() { }

    public override float SimulationOffset => 0.01f;
    public override float MaxDeltaTime => 0.05f;

    private LaserCannonInitData Charge => (LaserCannonInitData)InitData;

    public override void Setup(
        ProjectileSimulationDescriptor descriptor, IProjectileSource source, ProjectileInitialData initData,
        Action<NetworkProjectile, ProjectileDamageDescriptor?> hitCallback)
    {
        base.Setup(descriptor, source, initData, hitCallback);
        // Must follow the base call, which sets a lifetime from range and speed.
        LifeTime = Duration;
        _ShotCompleted = false;
    }

    public override void Simulate(float dt)
    {
        Age(dt);
        if (TimeLeft <= 0 || Charge.WeaponTransform is not { } weapon)
            return;

        var ray = new Ray(weapon.Position, weapon.Forward);
        if (!IsVirtual)
            Show(ray);
        else if (!_ShotCompleted && AccumulatedLifetime >= Charge.ShotDelay)
            Discharge(ray);
    }

    private void Show(Ray ray)
    {
        // A known hit point fixes the end of the ray; until then it is cast anew in each step and
        // sweeps with the weapon.
        Transform.Position = SimulationDescriptor.HitPoint ?? World.Physics.FindEndOfRay(ray, Charge.MaxShootRange, Owner);
        Charge.Effect?.SetTarget(Transform.Position);
    }

    private void Discharge(Ray ray)
    {
        // Set before the cast, so that a miss also uses up the shot and later steps don't cast
        // again.
        _ShotCompleted = true;
        if (Cast(ray, Charge.MaxShootRange, out var hit, out var target))
            Strike(hit, target);
    }
}
