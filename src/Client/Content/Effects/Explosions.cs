/*
 * Builds the explosion of a vehicle from two layers. The root holds the flash, the ground ring and
 * the sound, while the child "Blast" holds everything that has to shoot upwards.
 */
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Render.Effects;
using static Brakmoor.Client.Content.Sprays;

namespace Brakmoor.Client.Content;

/// <summary>Explosion effects.</summary>
internal static class Explosions
{
    [Template(VisualEffect.Folder + VehicleCorpseEffect.Explosion)]
    private static SceneObject Vehicle()
    {
        // The fireball inherits this lift and turn. Its own offset of 9 * 0.15 = 1.35 runs along
        // the blast's z axis, which now points up, so it sits 0.6 + 1.35 = 1.95 above the root.
        var blast = new SceneObject("Blast")
        {
            At = new(0, 0.6f, 0),
            Turned = Upwards,
            Components =
            [
                Smoke(14, size: 4.6f, speed: 17, life: 2.4f, Soot.Fade(0.8f), angle: 65),
                Flames(22, size: 3.4f, speed: 21, life: 1, angle: 95),
                Sparks(30, speed: 19, life: 1.2f, HotFire, size: 0.22f),
                Debris(14, size: 0.3f, speed: 13, Soot, angle: 60),
            ],
            Children = [Fireball(9, life: 0.9f)],
        };
        return new SceneObject
        {
            Components =
            [
                new ParticleEffect(),
                Flash(8, HotFire, life: 0.14f),
                Wave(15, Fire, life: 0.45f, liesOnGround: true),
                new AudioTrigger { AudioSequence = [new("VehicleDestroyed")] },
            ],
            Children = [blast],
        };
    }
}
