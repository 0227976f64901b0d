/*
 * Builds the ship's tower from the deck up: two storeys with railed platforms, fittings on their
 * walls, three cabins, a funnel and a mast with its flags. The helpers work in the builder's
 * current frame, and wall details are laid out facing +z, then turned to the side that needs them.
 * Gallery and Roof are the heights on which the parts stack, so changing one moves what rests on
 * it, though some cabins and mast parts have fixed heights. One random source passes through both
 * storeys and then the funnel, so the order of these calls affects the result.
 */
using Brakmoor.Engine.Modelling;
using static Brakmoor.Client.Content.ShipPaint;

namespace Brakmoor.Client.Content;

/// <summary>The ship's tower: bridge forward, funnel aft, the mast between them. The deck lies on its -x side.</summary>
public sealed record Island : Prop
{
    private const float Width = 12, Length = 34, Gallery = 9, Roof = 17;
    private const uint Wall = 0x7d888e;

    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Grain = 0.12f;
        var random = new RandomSource(seed);
        Storey(builder, Width, Length, 0, Gallery, random);
        Storey(builder, Width - 2, Length - 6, Gallery, Roof, random);
        // Overhangs the lower storey by 0.8 on each side, while the roof platform overhangs the
        // narrower upper storey by 1.
        Platform(builder, Width + 1.6f, Length + 1.6f, Gallery, z: 0);
        Platform(builder, Width, Length - 4, Roof, z: 0);
        foreach (int yaw in (int[])[0, 180])
        {
            using var _ = builder.At(0, 0, 0, yaw: yaw);
            Foot(builder, Width, Length / 2);
            Louvres(builder);
        }

        // Faces -x, the side towards the deck. Together with the loop above, this gives three
        // walls a dressed foot; the +x wall has none.
        using (builder.At(0, 0, 0, yaw: -90))
        {
            Foot(builder, Length, Width / 2);
            builder.Stencil("KEEP CLEAR OF INTAKES", 0, 6.9f, Width / 2 + 0.06f, 1, Coat(Yellow));
            // The number is on the upper storey, whose wall is at 5, so Width / 2 - 0.94 leaves it
            // 0.06 in front.
            using (builder.At(-6, 0, 0))
                builder.HullNumber(White, 13.2f, Width / 2 - 0.94f, 6.2f);
        }

        Cabin(builder, new(-0.6f, Roof, 9), 12.5f, 9);
        // A cabin is 3.8 high up to the top of its roof, so this one stands exactly on the first.
        Cabin(builder, new(0, Roof + 3.8f, 8), 8.5f, 7);
        Cabin(builder, new(-5.6f, 12.4f, 7), 5.5f, 8);
        Funnel(builder, random);
        Mast(builder);
        builder.Grain = 0.5f;
    }

    /// <summary>
    /// Covers the storeys up to Roof at the lower one's full width. Cabins, funnel and mast above
    /// it have no solid.
    /// </summary>
    public override IEnumerable<SceneObject> Solids() => [Solid.Block(Width + 0.3f, Roof, Length + 0.3f)];

    private static void Storey(MeshBuilder builder, float width, float length, float foot, float top, RandomSource random)
    {
        uint colour = foot > 0 ? 0x56636c : Wall;
        builder.Surface = Coat(colour);
        builder.Box(0, (foot + top) / 2, 0, width, top - foot, length, bevel: 0.25f);
        for (int side = 0; side < 4; side++)
        {
            // Even sides look along z and odd ones along x, so width and length trade places: for
            // the lower storey, side 0 is 12 across at 17 from the middle, side 1 is 34 across at
            // 6.
            float across = side % 2 == 0 ? width : length, face = (side % 2 == 0 ? length : width) / 2;
            using var _ = builder.At(0, 0, 0, yaw: side * 90);
            builder.RustRuns(colour, top - 0.2f, face + 0.02f, across - 1, 5.5f, random);
            // Windows are for the storey on the deck only, as foot == 0 is part of the condition.
            // A wall 12 across gets five, from -4 to 4.
            for (float x = 2 - across / 2; x < across / 2 - 1 && foot == 0; x += 2)
                builder.Sheet(Surfaces.Glass, x, 5.2f, face + 0.04f, 0.55f, 0.7f);
        }
    }

    private static void Louvres(MeshBuilder builder)
    {
        // The upper storey is 6 shorter than Length, so its end wall is at 14 and this lies 0.05
        // in front. It depends on the length given to Storey in Build.
        const float face = Length / 2 - 2.95f;
        builder.Both(_ =>
        {
            builder.Sheet(Coat(Soot), 2.2f, 14.2f, face, 3, 2.6f);
            for (int slat = 0; slat < 4; slat++)
                builder.Slab(Wall, 2.2f, 13.2f + slat * 0.66f, face, 3.1f, 0.2f, 0.3f);
        });
        builder.SteelDoor(Wall, 1.5f, Gallery + 0.2f, face);
    }

    // What a driver sees from close by.
    private static void Foot(MeshBuilder builder, float width, float face)
    {
        builder.Sheet(Coat(Slate), 0, 1.6f, face + 0.03f, width - 0.5f, 3.2f);
        builder.Hazard(0, 0.35f, face + 0.05f, width - 0.5f, 0.7f);
        builder.Strut(Red, 0.15f, new(0.4f - width / 2, 3.6f, face + 0.15f), new(width / 2 - 0.4f, 3.6f, face + 0.15f));
        // One group of fittings spans from x - 1.5 to x + 6.6, and the limits keep it on the wall.
        // A width of 12 holds one group, at -3; 34 holds three, at -14, -3 and 8.
        for (float x = 3 - width / 2; x < width / 2 - 4; x += 11)
        {
            builder.SteelDoor(Wall, x, 0.7f, face + 0.03f);
            builder.Slab(Red, x + 1.8f, 1.8f, face + 0.1f, 1, 1.2f, 0.3f);
            builder.Slab(Wall, x + 4.2f, 2, face + 0.1f, 2, 1.4f, 0.3f);
            builder.Sheet(Coat(Soot), x + 4.2f, 2, face + 0.27f, 1.7f, 1.1f);
            builder.Ladder(x + 6.6f, 0.2f, Gallery, face + 0.2f);
            builder.Strut(Grey, 0.2f, new(x - 1.5f, 0, face + 0.1f), new(x - 1.5f, Gallery, face + 0.1f));
        }
    }

    private static void Platform(MeshBuilder builder, float width, float length, float y, float z)
    {
        builder.Surface = Coat(Slate);
        builder.Taper(0, y - 0.2f, z, width - 1.4f, 0.6f, length - 1.4f, width, length, bevel: 0);
        var corners = new Area(-width / 2, width / 2, z - length / 2, z + length / 2).Corners(y);
        // The first corner is repeated to close the rail.
        builder.Handrail(White, [.. corners, corners[0]]);
    }

    // A room whose windows lean outwards, all the way round.
    private static void Cabin(MeshBuilder builder, Vector3 at, float width, float length)
    {
        const float sill = 1.7f, head = 3.3f, flare = 0.45f;
        using var _ = builder.At(at);
        builder.Surface = Coat(Wall);
        builder.Taper(0, sill / 2, 0, width - 1.2f, sill, length - 1.2f, width, length, bevel: 0.08f);
        builder.Box(0, head + 0.25f, 0, width + 1.5f, 0.5f, length + 1.5f, bevel: 0.1f);
        builder.Surface = Surfaces.Glass.Tint(0x123a44);
        builder.Taper(0, (sill + head) / 2, 0, width - 0.1f, head - sill, length - 0.1f, width + flare * 2, length + flare * 2, bevel: 0);
        for (int side = 0; side < 4; side++)
        {
            float across = side % 2 == 0 ? width : length, face = (side % 2 == 0 ? length : width) / 2;
            int panes = (int)(across / 1.5f);
            using var turned = builder.At(0, 0, 0, yaw: side * 90);
            for (int i = 0; i < panes; i++)
            {
                // Runs from -0.5 and stops one pane short of 0.5. The bar at the far corner comes
                // from the next side, whose first bar stands there.
                float way = (float)i / panes - 0.5f;
                builder.Strut(Wall, 0.12f, new(way * across, sill, face), new(way * (across + flare * 2), head, face + flare));
            }
        }
    }

    private static void Funnel(MeshBuilder builder, RandomSource random)
    {
        (float Height, uint Colour)[] bands = [(5.5f, Wall), (0.7f, White), (2.6f, Orange), (0.7f, White), (1.6f, Soot)];
        float y = Roof, z = -8, width = 8, length = 10.5f;
        foreach (var (height, colour) in bands)
        {
            // Each band's top is the next one's foot: the taper's shrink and backward shift use
            // the same factors as the steps below. The first band, 5.5 high, narrows from 8 to
            // 7.12 and moves from z -8 to -8.77. Change a factor in both places.
            builder.Surface = Coat(colour);
            builder.Taper(
                0, y + height / 2, z, width, height, length, width - height * 0.16f, length - height * 0.24f, -height * 0.14f, 0.2f);
            y += height;
            z -= height * 0.14f;
            width -= height * 0.16f;
            length -= height * 0.24f;
        }

        foreach (float offset in (float[])[-2.2f, 0, 2.2f])
            builder.Drum(Axis.Y, 0, y + 0.6f, z + offset, 0.9f, random.Range(1.2f, 2.6f), bevel: 0, sides: 8);
        builder.Globe(White, -3.4f, Gallery + 1.8f, -15.9f, 1.5f);
        builder.Globe(White, -3.4f, Gallery + 1.8f, 15.9f, 1.5f);
    }

    private static void Mast(MeshBuilder builder)
    {
        const float z = 1, top = 38;
        builder.Lattice(Slate, new(0, Roof, z), new(0, top, z), 1.7f, 0.5f, bays: 8);
        builder.Strut(Slate, 0.15f, new(0, top, z), new(0, top + 6, z));
        Platform(builder, 5, 5, 29, z);
        builder.Strut(Slate, 0.17f, new(-7, 34, z), new(7, 34, z));
        builder.Strut(Slate, 0.13f, new(-4, 37, z), new(4, 37, z));
        builder.Globe(White, 0, top + 1, z, 1.2f);
        builder.Strut(Wall, 0.7f, new(0, 24, 8.5f), new(0, 26, 8.5f));
        builder.Globe(White, 0, 27.4f, 8.5f, 2.4f);
        // Five bent ribs, one above the other, form a dish that is tilted and turned as a whole.
        using (builder.At(0, 31.4f, z, pitch: -15, yaw: 215))
        {
            for (int rib = 0; rib < 5; rib++)
                builder.Strut(White, 0.13f, new(-4, rib * 0.55f - 1, 2.6f), new(0, rib * 0.55f - 1, 1.6f), new(4, rib * 0.55f - 1, 2.6f));
        }

        Flags(builder, new(-7, 34, z), new(-6, Gallery + 1, -17.5f));
        Flags(builder, new(-7, 34, z), new(-7, Roof + 4, 14));
    }

    private static void Flags(MeshBuilder builder, Vector3 from, Vector3 to)
    {
        uint[] colours = [Red, White, Yellow, Blue, Orange];
        builder.Strut(Soot, 0.065f, from, to);
        // Dividing by the distance turns a spacing of 2.2 units into a share of the line, so long
        // and short lines carry flags equally far apart. A tenth at either end stays bare.
        for (float way = 0.1f; way < 0.9f; way += 2.2f / Vector3.Distance(from, to))
        {
            var at = Vector3.Lerp(from, to, way);
            // The height picks the colour: a flag at 31.6 gives 31 % 5 = 1, white. It must not be
            // negative, which would index outside the array.
            using (builder.At(at, yaw: 40, roll: -20))
                builder.Slab(colours[(int)at.Y % colours.Length], -0.7f, -0.3f, 0, 1.4f, 1, 0.04f);
        }
    }
}
