/*
 * Fixed presets that tell a weapon which effects and sounds to use by name, and how far it kicks.
 * WeaponModel.Create copies the names into a TurretView and multiplies Recoil and CameraKick by
 * the weapon's size scale, so the numbers here hold for medium size. What a preset leaves out
 * stays an empty name or zero.
 */
using Brakmoor.Client.Battle.Vehicles;
using QV.Gameplay.Weapons;

namespace Brakmoor.Client.Content;

/// <summary>The effect and sound names of a kind of weapon, and its recoil. An empty name means no effect.</summary>
/// <param name="Hit">On a vehicle.</param>
/// <param name="Miss">On anything else.</param>
public sealed record WeaponEffects(HitEffects Hit, HitEffects Miss)
{
    /// <summary>
    /// Recoil 0.06 gives a travel of 0.06 * 0.88 = 0.0528 on a light gun and 0.06 * 1.18 = 0.0708
    /// on a heavy one.
    /// </summary>
    public static readonly WeaponEffects Repeater = new(new("BulletHit", "BulletHitVehicle"), new("BulletMiss", "BulletHitGround"))
    {
        Shot = "BulletShot",
        BackFire = "Casing",
        ShotSound = "MachineGunShot",
        Projectile = "Bullet",
        Recoil = 0.06f,
    };

    public static readonly WeaponEffects Cannon = new(new("ShellHit", "BulletHitVehicle"), new("PelletMiss", "BulletHitGround"))
    {
        Shot = "CannonShot",
        BackFire = "Casing",
        ShotSound = "CannonShot",
        Projectile = "Shell",
        Recoil = 0.16f,
    };

    /// <summary>
    /// BackFire and Projectile stay empty, so neither effect is shown. The camera kick of 0.18
    /// becomes 0.2124 on a heavy gun.
    /// </summary>
    public static readonly WeaponEffects Scatter = new(new("PelletHit", "BulletHitVehicle"), new("PelletMiss", "BulletHitGround"))
    {
        Shot = "ShotgunShot",
        ShotSound = "ShotgunShot",
        Recoil = 0.2f,
        CameraKick = 0.18f,
    };

    public static readonly WeaponEffects Rocket = new(new("RocketHit", "RocketHitVehicle"), new("RocketMiss", "ExplosionSmall"))
    {
        Shot = "RocketShot",
        BackFire = "RocketBackFire",
        ShotSound = "RocketShot",
        Projectile = "Rocket",
        Recoil = 0.07f,
    };

    public static readonly WeaponEffects Flame = new(new("FlameHit", ""), new("FlameMiss", "")) { Shot = "Flame", Recoil = 0.015f };

    public static readonly WeaponEffects Bolt = new(new("BoltHit", "RocketHitVehicle"), new("BoltMiss", "LaserHitVehicle"))
    {
        Shot = "LaserCannonCharge",
        ShotSound = "LaserCannonCharge",
        Recoil = 0.24f,
        CameraKick = 0.3f,
    };

    /// <summary>
    /// Recoil stays zero, so the travel is zero at every size.
    /// </summary>
    public static readonly WeaponEffects Beam = new(new("BeamHit", "LaserHitVehicle"), new("BeamMiss", "")) { Projectile = "LaserBeam" };

    /// <summary>
    /// These setters are private, so a new combination has to be added as a preset in this record.
    /// </summary>
    public string Shot { get; private init; } = "";
    public string BackFire { get; private init; } = "";
    public string ShotSound { get; private init; } = "";
    public string Projectile { get; private init; } = "";

    /// <summary>Metres by which a gun of medium size is thrown back.</summary>
    public float Recoil { get; private init; }

    /// <inheritdoc cref="TurretView.CameraKick"/>
    public float CameraKick { get; private init; }
}
