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

public sealed class RocketProjectileInitialData : ProjectileInitialData
{
    /// <summary>None once it is destroyed.</summary>
    public IFocusable? Target { get => field.IfAlive(); set; }
}

public sealed class ShotgunProjectileInitialData : ProjectileInitialData
{
    /// <summary>The cone's height by its width.</summary>
    public const float Flatness = 0.5f;

    /// <summary>Degrees from side to side.</summary>
    public float SpreadX { get; set; }

    public float SpreadY => SpreadX * Flatness;
}

public sealed class LaserCannonInitData : ProjectileInitialData
{
    private Transform? _weaponTransform;

    public float ShotDelay { get; set; }

    /// <summary>None once it has ended, and may be showing another weapon's shot.</summary>
    public LineRendererEffect? Effect { get => field?.AttachTarget == _weaponTransform ? field : null; set; }

    /// <summary>None once the weapon is destroyed.</summary>
    public Transform? WeaponTransform { get => _weaponTransform.IfAlive(); set => _weaponTransform = value; }
}
