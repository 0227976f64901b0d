/*
 * Builds distant landmarks and a flock of gulls into one mesh. Each is modelled around its own
 * origin, and a builder.At scope places it, which must close before the next opens or the
 * placements would add up. Turbines and then gulls draw from the same seeded source, so a change
 * in the draws of one turbine alters the later turbines and all the gulls.
 */
using Brakmoor.Engine.Modelling;
using static Brakmoor.Client.Content.ShipPaint;

namespace Brakmoor.Client.Content;

/// <summary>Landmarks for orientation: a lighthouse off the bow, a leaning oil rig astern, dead wind turbines to port.</summary>
internal static class Seamarks
{
    public static MeshData Build()
    {
        var builder = new MeshBuilder { Grain = 0.06f };
        var random = new RandomSource(2);
        // The tower stands on whatever height Coast gives here, so it follows a change of the land
        // beneath.
        using (builder.At(-24, Coast.HeightAt(-24, 192), 192))
            Lighthouse(builder);
        // The roll lifts the legs on one side by 20 * sin 7°, about 2.4, so sinking the rig by 3
        // keeps their feet under water.
        using (builder.At(-34, Ship.Waterline - 3, -250, yaw: 25, roll: 7))
            OilRig(builder);
        foreach (var at in (Vector2[])[new(-250, -130), new(-290, 10), new(-270, 130), new(-390, -70), new(-410, 90), new(-370, -240)])
        {
            using (builder.At(at.OnGround(Ship.Waterline), yaw: 100 + random.Range(-35, 35f), roll: random.Range(-5, 5f)))
                Turbine(builder, random);
        }
        for (int i = 0; i < 26; i++)
        {
            var at = new Vector3(random.Range(-60, 70f), random.Range(18, 40f), random.Range(-110, 170f));
            using (builder.At(at, yaw: random.Range(0, 360f), roll: random.Range(-25, 25f)))
                builder.Both(_ => Gull(builder));
        }
        return builder.Mesh;
    }

    private static void Lighthouse(MeshBuilder builder)
    {
        const float band = 6;
        for (int i = 0; i < 5; i++)
        {
            builder.Surface = Coat(i % 2 == 0 ? 0xd8d4c8 : Red);
            // Bands run from -1, sunk into the ground, to 29. Each one's end radius is the next
            // one's start, from 5 down to 3, where the gallery begins.
            builder.Drum(Axis.Y, 0, (i + 0.5f) * band - 1, 0, 5 - i * 0.4f, band, bevel: 0, endRadius: 4.6f - i * 0.4f, sides: 12);
        }

        builder.Surface = Coat(Soot);
        builder.Lathe([new(3, 28), new(4.5f, 29.4f), new(4.5f, 30.2f), new(0, 30.2f)], 0, 12);
        builder.Surface = LampGlass with { Glow = 0.3f };
        // Spans 30.2 to 33.4, exactly between the gallery's top and the roof's edge.
        builder.Drum(Axis.Y, 0, 31.8f, 0, 2.3f, 3.2f, bevel: 0, sides: 8);
        builder.Surface = Coat(Red);
        builder.Lathe([new(0, 33.4f), new(3.1f, 33.4f), new(0, 36.6f)], 0, 8);
        builder.Slab(0xd8d4c8, 11, 2, 2, 13, 7, 7);
        builder.Surface = Coat(Slate);
        builder.Taper(11, 7, 2, 14, 3, 8, 14, 0.2f, bevel: 0);
        foreach (float x in (float[])[7.5f, 11, 14.5f])
            builder.Slab(Soot, x, 3.6f, -1.5f, 1.2f, 1.6f, 0.2f);
    }

    private static void OilRig(MeshBuilder builder)
    {
        // Each quarter turn adds one leg and the bracing of one face.
        for (int side = 0; side < 4; side++)
        {
            using var _ = builder.At(0, 0, 0, yaw: side * 90);
            // Legs end at 34, inside the platform, which spans 33 to 37.
            builder.Strut(Oxide, 2.6f, new(20, 0, 20), new(18, 34, 18));
            builder.Strut(Oxide, 0.7f, new(-20, 5, 20), new(0, 32, 18), new(20, 5, 20), new(-20, 5, 20));
        }

        builder.Slab(Slate, 0, 35, 0, 50, 4, 46);
        builder.Slab(White, -14, 42, 8, 18, 10, 24);
        builder.Slab(Yellow, 14, 40, 12, 14, 6, 16);
        builder.Slab(Green, -22, 49, 12, 20, 0.8f, 20);
        // Slightly longer than the block, so the dark bands show 0.15 proud of its two ends.
        foreach (float y in (float[])[40, 44])
            builder.Slab(Soot, -14, y, 8, 16, 1.1f, 24.3f);
        builder.Lattice(Red, new(5, 37, -2), new(5, 88, -2), 6, 1.4f, bays: 8);
        builder.Lattice(Yellow, new(20, 42, 14), new(50, 64, 18), 1.8f, 0.8f, bays: 7);
    }

    private static void Turbine(MeshBuilder builder, RandomSource random)
    {
        const float hub = 66;
        builder.Strut(Yellow, 2.4f, Vector3.Zero, new(0, 10, 0));
        builder.Strut(White, 1.6f, new(0, 10, 0), new(0, hub, 0));
        builder.Slab(White, 0, hub, 0, 3.6f, 3.6f, 9);
        // Three blades look the same after 120 degrees, so no wider range is needed.
        float turn = random.Range(0, 120f);
        for (int blade = 0; blade < 3; blade++)
        {
            float length = random.Chance(0.25f) ? 11 : 32;
            // At 5 the blades turn just clear of the housing, whose front is at 4.5.
            using (builder.At(0, hub, 5, roll: turn + blade * 120))
                builder.Taper(0, length / 2, 0, 3, length, 0.8f, 3 - length * 0.07f, 0.4f, bevel: 0);
        }
    }

    private static void Gull(MeshBuilder builder)
    {
        // Two panels share the joint at 0.5, and Both in Build mirrors them into the other wing.
        builder.Wing(0xf0f0ea, new(0, 0, 0.25f), 0.5f, new(0.5f, 0.25f, 0.3f), 0.4f);
        builder.Wing(Grey, new(0.5f, 0.25f, 0.3f), 0.4f, new(1.2f, 0.1f, 0), 0.08f);
    }
}
