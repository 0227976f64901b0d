using Brakmoor.Client.Render.Audio;

namespace Brakmoor.Client.Content.Sounds;

/// <summary>
/// Playback settings for a group of tracks. All sounds are rendered about equally loud, so these volumes are the game's mix.
/// </summary>
/// <param name="Tracks">The names of their recipes.</param>
public sealed record Mix(float Volume, params string[] Tracks)
{
    public static readonly Mix Engine = new(0.35f) { Reach = 50 };

    public static readonly Mix[] All =
    [
        new(0.6f, "MachineGunShot") { Reach = 100, MinGap = 0.05f, PitchSpread = 0.04f },
        new(0.85f, "CannonShot", "ShotgunShot", "RocketShot", "LaserCannonShot") { Reach = 140, MinGap = 0.1f, PitchSpread = 0.03f },
        new(0.85f, "LaserCannonCharge") { Reach = 140, MinGap = 0.1f },
        new(0.6f, "VolcanoStart", "VolcanoEnd") { Reach = 70 },
        new(0.6f, "VolcanoShot", "Laser", "RocketFlight") { Reach = 70, Loops = true },
        new(0.55f, "BulletHitVehicle", "BulletHitGround", "BulletHitShield", "LaserHitVehicle", "ShieldHit")
        {
            Reach = 60, MinGap = 0.08f, PitchSpread = 0.08f,
        },
        new(0.5f, "HitConfirmed", "CriticalHitConfirmed", "WeaponReady") { MinGap = 0.08f, PitchSpread = 0.03f },
        new(1, "RocketHitVehicle", "ExplosionSmall", "ExplosionLarge", "VehicleDestroyed")
        {
            Reach = 200, MinGap = 0.1f, PitchSpread = 0.06f,
        },
        Engine with { Tracks = ["Tracks", "Skid"], Loops = true },
        Engine with { Tracks = ["WalkerStep"], PitchSpread = 0.05f },
        new(0.6f, "ShieldUp", "ShieldDown", "InvisibilityOn", "InvisibilityOff", "SpeedBoost", "Landing", "Crash")
        {
            Reach = 70, MinGap = 0.15f, PitchSpread = 0.03f,
        },
        new(0.7f, "WoodBreak", "MetalBreak", "Collapse") { Reach = 70, PitchSpread = 0.06f },
        new(0.8f, "Click", "Back", "Hover", "Error", "CountdownTick", "ChestTick", "Purchase", "Upgrade"),
        new(0.5f, "ChestOpen"),
        new(0.8f, "Toast", "StepCompleted", "RewardReveal", "KillScored", "PointTaken", "PointLost"),
        new(0.8f, "LevelUp", "BattleStart", "Victory", "Defeat") { DucksMusic = true },
        new(0.4f, "HangarAmbience", "LumberMillAmbience", "GhostTownAmbience", "CarrierAmbience", "SnowstormAmbience", "ForestAmbience")
        {
            Loops = true,
        },
        new(0.8f, "MenuMusic") { Group = AudioGroup.Music, Loops = true },
        new(0.45f, "IronReel", "ScrapyardJig") { Group = AudioGroup.Music },
    ];

    public AudioGroup Group { get; init; }

    /// <summary>The audible distance in metres. Without one, the sound is equally loud everywhere.</summary>
    public float? Reach { get; init; }

    /// <summary>The min interval in seconds between two plays by the same shooter or target.</summary>
    public float MinGap { get; init; }

    /// <summary>The fraction by which the pitch varies between plays.</summary>
    public float PitchSpread { get; init; }

    public bool Loops { get; init; }

    /// <summary>Turns the music down while it plays.</summary>
    public bool DucksMusic { get; init; }
}
