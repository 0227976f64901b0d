namespace Brakmoor.Client.Content;

/// <summary>The names of what is seen and heard when a kind of weapon fires. An empty name means none.</summary>
public sealed record WeaponEffects(string Shot, string ShotSound, string Projectile, string Hit, string HitSound, string BackFire = "")
{
    public static readonly WeaponEffects Repeater = new("BulletShot", "MachineGunShot", "BulletTrail", "BulletHit", "BulletHitVehicle");
    public static readonly WeaponEffects Cannon = Repeater with { ShotSound = "CannonShot" };
    public static readonly WeaponEffects Scatter = new("ShotgunShot", "ShotgunShot", "", "BulletHit", "BulletHitVehicle");
    public static readonly WeaponEffects Rocket =
        new("RocketShot", "RocketShot", "RocketTrail", "RocketHit", "RocketHitVehicle", "RocketBackFire");
    public static readonly WeaponEffects Flame = new("Flame", "VolcanoShot", "", "FlameHit", "");
    public static readonly WeaponEffects Bolt =
        new("LaserCannonShot", "LaserCannonShot", "LaserCannonTrail", "LaserHit", "LaserHitVehicle");
    public static readonly WeaponEffects Beam = new("", "Laser", "LaserBeam", "LaserHit", "LaserHitVehicle");
}
