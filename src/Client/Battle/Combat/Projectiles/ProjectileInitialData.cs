using Brakmoor.Client.Battle.Combat;
using Brakmoor.Client.Render.Cameras;
using Brakmoor.Client.Render.Effects;

namespace QV.Gameplay.Weapons;

/// <summary>The initial state of a shot.</summary>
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
    /// <summary>Null once it is destroyed.</summary>
    public IFocusable? Target { get => field.IfAlive(); set; }
}

public sealed class ShotgunProjectileInitialData : ProjectileInitialData
{
    /// <summary>The cone's height divided by its width.</summary>
    public const float Flatness = 0.5f;

    /// <summary>Full horizontal angle in degrees.</summary>
    public float SpreadX { get; set; }

    public float SpreadY => SpreadX * Flatness;
}

public sealed class LaserCannonInitData : ProjectileInitialData
{
    private Transform? _weaponTransform;

    public float ShotDelay { get; set; }

    /// <summary>Null once the pooled effect has ended, as it may be showing another weapon's shot.</summary>
    public LineRendererEffect? Effect { get => field?.AttachTarget == _weaponTransform ? field : null; set; }

    /// <summary>Null once the weapon is destroyed.</summary>
    public Transform? WeaponTransform { get => _weaponTransform.IfAlive(); set => _weaponTransform = value; }
}
