using Brakmoor.Client.Render.Audio;
using static Brakmoor.Client.Content.Sprays;

namespace Brakmoor.Client.Content;

/// <summary>What blows up.</summary>
internal static class Explosions
{
    [Template(VisualEffect.Folder + "CarExplosionEffect")]
    private static SceneObject Vehicle()
    {
        var fireball = new SceneObject("Fireball")
        {
            At = new(0, 0.6f, 0),
            Turned = Upwards,
            Components =
            [
                Smoke(12, size: 3.6f, speed: 12, life: 2, Soot.Fade(0.7f), angle: 75),
                Flames(16, size: 3.2f, speed: 15, life: 0.85f, angle: 95),
                Blaze(7, size: 2.6f, speed: 9, life: 0.5f, angle: 95),
                Sparks(30, speed: 19, life: 1.2f, HotFire, size: 0.22f),
                Debris(14, size: 0.3f, speed: 13, Soot, angle: 60),
            ],
        };
        return new SceneObject
        {
            Components =
            [
                new ParticleEffect(),
                Flash(6, HotFire, life: 0.14f),
                Wave(15, Fire, life: 0.45f, liesOnGround: true),
                new AudioTrigger { AudioSequence = [new("VehicleDestroyed")] },
            ],
            Children = [fireball],
        };
    }
}
