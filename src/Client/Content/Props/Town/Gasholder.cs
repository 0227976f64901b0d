/*
 * Builds six posts joined by crossed braces and three lattice rings, with the rusty remains of a
 * bell inside them. Frame places the posts through the inherited Pier and the rings through
 * Around, then hands over to BellPlates for the shell. The heights depend on each other: the bell
 * starts at 9.2, just above the lowest ring, and its ribs meet at 18.1, below Top.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The round guide frame of the gasworks. What is left of its bell has jammed high up, so vehicles drive beneath it.</summary>
public sealed record Gasholder : PierFrame
{
    private const float Bell = Radius - 0.8f, BellFoot = 9.2f, Top = 19.5f, Course = 1.7f;
    private const int Plates = 30;

    private static readonly Surface Paint = Surfaces.Enamel with { Colour = 0x486660, Gloss = 0.3f };

    protected override void Frame(MeshBuilder builder, int seed)
    {
        for (int i = 0; i < 6; i++)
        {
            builder.Surface = Paint;
            using (builder.At(Pier(i) with { Y = 0 }))
            {
                builder.Lathe([new(0.8f, PierHeight), new(0.52f, PierHeight + 0.8f), new(0.42f, Top + 0.4f)], 0, 8);
                builder.Lathe([new(0.4f, Top + 0.3f), new(0.8f, Top + 0.8f), new(0.25f, Top + 1.1f), new(0, Top + 2.2f)], 0, 6);
            }
            builder.Bar(0.08f, 3, [Pier(i) with { Y = 14 }, Pier(i + 1) with { Y = Top }]);
            builder.Bar(0.08f, 3, [Pier(i + 1) with { Y = 14 }, Pier(i) with { Y = Top }]);
            // Turns, moves out to the frame and turns back, so the lamp's bracket points at the
            // middle. Of the six directions, two opposite ones get a lamp, at 90 and 270 degrees.
            using (builder.At(0, 0, 0, yaw: 30 + i * 60))
            using (builder.At(0, 0, Radius - 0.45f, yaw: 180))
            {
                if (i % 3 == 1)
                    builder.WallLamp(0, 5.6f);
            }
        }

        builder.Surface = Paint;
        foreach (float y in (float[])[8.4f, 14, Top])
        {
            // The last point repeats the first, which closes the ring. The zigzag below needs an
            // even number of steps for that: point 48 is low again, like point 0.
            builder.Bar(0.16f, 3, [.. Enumerable.Range(0, 25).Select(i => Around(i / 24f, Radius, y + 0.5f))]);
            builder.Bar(0.16f, 3, [.. Enumerable.Range(0, 25).Select(i => Around(i / 24f, Radius, y - 0.5f))]);
            builder.Bar(0.07f, 3, [.. Enumerable.Range(0, 49).Select(i => Around(i / 48f, Radius, y + i % 2 - 0.5f))]);
        }
        BellPlates(builder, seed);
    }

    private static Vector3 Around(float share, float radius, float y) => Quaternion.Yaw(share * 360).Rotate(new Vector3(0, y, radius));

    private static void BellPlates(MeshBuilder builder, int seed)
    {
        for (int plate = 0; plate < Plates; plate++)
        {
            float start = plate / (float)Plates, end = (plate + 1f) / Plates;
            var outward = Around((start + end) / 2, 1, 0);
            for (int course = 0; course < 4; course++)
            {
                // Higher courses lose more plates, as the limit climbs from 0.16 to 0.52. The
                // period must stay Plates * 0.3, here 9, or the holes would not match up where the
                // circle closes.
                if (Noise.Value(plate * 0.3f, course * 0.6f, period: 9, seed) < 0.16f + course * 0.12f)
                    continue;

                float low = BellFoot + course * Course, high = low + Course - 0.05f;
                builder.Surface = Surfaces.Rust.Tint(Rgb.Mix(0x64402e, 0x62665e, MathF.Pow(Noise.Hash(plate, course, seed), 2)));
                Vector3[] corners = [Around(start, Bell, low), Around(end, Bell, low), Around(end, Bell, high), Around(start, Bell, high)];
                builder.Face(outward, corners);
                // The same plate again for those who look up from inside the bell.
                builder.Face(-outward, corners);
            }

            // The rib follows the shell up to 16, where the fourth course ends (9.2 + 4 * 1.7),
            // then bends in to the middle. Every third plate carries one, ten in all.
            Vector3[] rib = [Around(start, Bell, BellFoot), Around(start, Bell, 16), Around(start, Bell / 2, 17.6f), new(0, 18.1f, 0)];
            builder.Surface = Surfaces.Rust.Tint(0x54382c);
            if (plate % 3 == 0)
                builder.Bar(0.1f, 3, rib);
        }
    }
}
