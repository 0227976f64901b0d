namespace QV.Gameplay.Weapons;

/// <summary>How a shot leaves its weapon.</summary>
public class ProjectileInitialData
{
    public Vector3 Position { get; set; }
    public Quaternion Rotation { get; set; }
    public DamageDescriptor Damage { get; set; }
    public float MaxShootRange { get; set; }
    public float ProjectileSpeed { get; set; }
}

public sealed class RocketProjectileInitialData(IFocusable? target) : ProjectileInitialData
{
    /// <summary>None once it is destroyed.</summary>
    public IFocusable? Target => target.IfAlive();
}

public sealed class ShotgunProjectileInitialData(float spread) : ProjectileInitialData
{
    /// <summary>The cone's height by its width.</summary>
    public const float Flatness = 0.5f;

    /// <summary>Degrees from side to side.</summary>
    public float SpreadX => spread;

    public float SpreadY => spread * Flatness;
}

public sealed class LaserCannonInitData(float shotDelay, LineRendererEffect? effect, Transform weaponTransform) : ProjectileInitialData
{
    public float ShotDelay => shotDelay;

    /// <summary>None once it has ended, and may be showing another weapon's shot.</summary>
    public LineRendererEffect? Effect => effect?.AttachTarget == weaponTransform ? effect : null;

    /// <summary>None once the weapon is destroyed.</summary>
    public Transform? WeaponTransform => weaponTransform.IfAlive();
}
