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
}
