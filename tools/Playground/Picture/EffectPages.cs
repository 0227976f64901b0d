/*
 * Sets out one scene with the different kinds of effect, so that they can be judged together and
 * against solid vehicles. The positions are tied to each other by hand: moving a vehicle means
 * moving the laser too.
 */
using Brakmoor.Engine.Rendering;

namespace Brakmoor.Playground.Picture;

/// <summary>The page of everything that is made of sprites.</summary>
internal static class EffectPages
{
    [Page("effects", "Particles, a line, a trail, billboards and a lamp. Drag to look around; 1 to 3 choose the quality.", Seconds = 3.3f)]
    private static void Effects(World world)
    {
        world.Add(Samples.Yard());
        world.Add(Orbit.Camera(new(0, 3.5f, -14), new(0, 2.4f, 0)));
        // The dust is a child, so its position is relative to the vehicle and turns with it.
        world.Add(Samples.Crawler(Samples.Paint(), new(-7, 0, -2), turn: 80)).AddChild(SampleEffects.Dust(new(0, 0.3f, -1.4f)));
        // These are world positions. The beam starts about 1.3 in front of the first vehicle along
        // its heading of 80 degrees, and ends close to the burnt one.
        world.Add(SampleEffects.Laser(new(-5.7f, 1.27f, -1.77f), new(7, 1.2f, 0.5f)));
        world.Add(Samples.Crawler(Material.Burnt(), new(8, 0, 1))).AddChild(SampleEffects.Column(new(0, 1, 0), height: 9));
        world.Add(SampleEffects.Rocket(new(-9, 4, 3), new(9, 5, 2)));
        world.Add(SampleEffects.Wave(new(0, 0.05f, 3)));
        // The lamp is attached to the blast itself and so takes its place from it.
        world.Add(SampleEffects.Blast(new(0, 0.9f, 3))).AddComponent(new Lamp { Light = new(5, 2.4f, 0.8f), Reach = 8 });

        foreach (var (i, shape) in Enum.GetValues<SpriteShape>().Index())
        {
            var billboard = world.Add(new BillboardController { Shape = shape, Colour = new Colour(0x35c8ff) });
            billboard.Transform.Position = new Vector3(i * 1.2f - 3, 0.6f, -6);
        }
    }
}
