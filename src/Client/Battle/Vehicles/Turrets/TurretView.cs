namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>The model of one weapon: where its shots leave it, and the names of their effects. An empty name means none.</summary>
public sealed class TurretView : Component
{
    /// <summary>The muzzle; shots leave along its z axis.</summary>
    public required Transform ShootTransform { get; init; }

    public Transform? BackFireTransform { get; init; }
    public string ShotEffectId { get; init; } = "";
    public string BackFireEffectId { get; init; } = "";
    public string ShotSoundEffectId { get; init; } = "";
    public string ProjectileEffectId { get; init; } = "";
    public string ProjectileHitEffectId { get; init; } = "";
    public string ProjectileHitSoundEffectId { get; init; } = "";

    /// <summary>For hits on anything that is not a damageable.</summary>
    public string GroundHitEffectId { get; init; } = "";

    public string GroundHitSoundEffectId { get; init; } = "";
    public Recoil? Recoil { get; init; }

    /// <summary>Camera shake for the player who fires it, 0 to 1.</summary>
    public float CameraKick { get; init; }
}
