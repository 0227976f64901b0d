/*
 * Builds the fittings of a wall as thin faces stacked a few hundredths in front of z = 0. A caller
 * first moves the MeshBuilder with At, so that x and y run along the wall and +z points out of it.
 * The plain shapes draw with the surface that is already set, while windows, doors, boards and
 * lamps set their own, so a caller must set its wall's surface again after them. The depth of a
 * layer decides what covers what, and Prop.IsNear drops the finer faces from afar.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>What is fixed to a wall that stands at z = 0 and faces +z. Mostly single faces, since a town has thousands.</summary>
public static class Facades
{
    public static readonly Surface Dressing = Surfaces.Concrete.Tint(0x9c9484);
    /// <summary>
    /// Masonry knows brick, stone and slate by their exact gloss, so a surface added here must not
    /// have a gloss of 0.111, 0.112 or 0.413, or it would be taken for one of them.
    /// </summary>
    public static readonly Surface Hole = new(0x16131a, Gloss: 0);
    public static readonly Surface Iron = new(0x2c2a2e, Gloss: 0.35f, Wear: 0.3f);
    public static readonly Surface Lettering = new(0xbfb498);
    public static readonly Surface LitRoom = new(0xffc890, Glow: 0.13f);
    public static readonly Surface Bulb = new(0xffdcb0, Glow: 0.8f);
    public static readonly Surface Pane = new(0x46536a, Gloss: 0.85f, Metal: 0.3f);

    public static void Panel(this MeshBuilder builder, float x, float y, float z, float width, float height)
    {
        float left = x - width / 2, right = x + width / 2, low = y - height / 2, high = y + height / 2;
        builder.Face(Vector3.UnitZ, new(left, low, z), new(right, low, z), new(right, high, z), new(left, high, z));
    }

    /// <summary>A box without a back or a bottom: sills, cornices, pilasters. From afar only its front is left.</summary>
    public static void Ledge(this MeshBuilder builder, float x, float y, float width, float height, float depth)
    {
        builder.Panel(x, y, depth, width, height);
        if (!Prop.IsNear(builder))
            return;

        float left = x - width / 2, right = x + width / 2, low = y - height / 2, high = y + height / 2;
        // Shapes wider than tall get a top, and those at least 0.25 high get sides: a sill 0.16
        // high has a top but no sides, a tall pilaster has sides but no top.
        if (width > height)
            builder.Face(Vector3.UnitY, new(left, high, 0), new(right, high, 0), new(right, high, depth), new(left, high, depth));
        if (height < 0.25f)
            return;

        builder.Face(Vector3.UnitX, new(right, low, 0), new(right, high, 0), new(right, high, depth), new(right, low, depth));
        builder.Face(-Vector3.UnitX, new(left, low, 0), new(left, high, 0), new(left, high, depth), new(left, low, depth));
    }

    /// <summary>A panel with an arched head that stands on y.</summary>
    /// <param name="rise">The arch's height in half widths: 1 is round, more is pointed.</param>
    public static void ArchedPanel(this MeshBuilder builder, float x, float y, float z, float width, float height, float rise = 1)
    {
        // The arch starts at spring and bends once at each shoulder. With width 3.2, height 4.6
        // and rise 1 at y = 0, half is 1.6, spring 3 and the shoulders are at 4.15, close to a
        // true half circle. The 0.9 keeps the shoulders of pointed arches below the tip.
        float half = width / 2, spring = y + height - half * rise, shoulder = spring + half * MathF.Min(rise * 0.72f, 0.9f);
        builder.Face(Vector3.UnitZ,
            new(x - half, y, z), new(x + half, y, z), new(x + half, spring, z), new(x + half * 0.68f, shoulder, z),
            new(x, y + height, z), new(x - half * 0.68f, shoulder, z), new(x - half, spring, z));
    }

    public static void RoundPanel(this MeshBuilder builder, float x, float y, float z, float radius) =>
        builder.Face(Vector3.UnitZ, [.. Enumerable.Range(0, 12)
            .Select(i => new Vector3(x + float.CosPi(i / 6f) * radius, y + float.SinPi(i / 6f) * radius, z))]);

    /// <summary>A sash window by its middle. Its fate, 0 to 1, makes it lit, boarded up, gutted, shuttered or just cracked.</summary>
    public static void Window(this MeshBuilder builder, float x, float y, uint paint, float fate, float width = 1.15f, float height = 1.6f)
    {
        // Fate is cut into bands: lit below 0.035, boarded up to 0.34, gutted up to 0.48, and
        // glass above that, with shutters past 0.78 and a hanging one past 0.88. Callers narrow
        // the range of fate to rule out some of these.
        bool isLit = fate < 0.035f, isBoarded = !isLit && fate < 0.34f, isGutted = fate is >= 0.34f and < 0.48f;
        builder.Surface = Dressing;
        if (Prop.IsNear(builder))
        {
            builder.Panel(x, y + height / 2 + 0.15f, 0.04f, width + 0.4f, 0.3f);
            builder.Ledge(x, y - height / 2 - 0.08f, width + 0.3f, 0.16f, 0.18f);
        }
        else
            builder.Panel(x, y + 0.07f, 0.024f, width + 0.1f, height + 0.46f);

        builder.Surface = isLit ? LitRoom : isBoarded || isGutted ? Hole : Pane;
        builder.Panel(x, y, 0.03f, width, height);
        if (isBoarded)
            builder.Boards(x, y, width, height, fate);
        if (isBoarded || isGutted)
            return;

        builder.Surface = Surfaces.Timber.Tint(isLit ? 0x3a2a20u : 0xa8a290u);
        builder.Panel(x, y, 0.07f, width, 0.09f);
        builder.Panel(x, y, 0.06f, 0.07f, height);
        if (fate > 0.78f)
            builder.Shutters(x, y, width, height, paint, isHanging: fate > 0.88f);
        if (isLit || !Prop.IsNear(builder))
            return;

        builder.Surface = Hole;
        // The crack takes its side from the hundredths of fate: 0.5 gives 50, which is even, so -1
        // and the left rim; 0.75 gives 75 and the right.
        float side = (int)(fate * 100) % 2 * 2 - 1, rim = x + side * width / 2;
        builder.Face(Vector3.UnitZ, new(x, y, 0.045f), new(rim, y - 0.1f, 0.045f), new(rim - side * 0.15f, y - height * 0.46f, 0.045f));
    }

    /// <summary>A tall window of a hall or a works, which stands on y.</summary>
    public static void HallWindow(this MeshBuilder builder, float x, float y, float width, float height, float rise, Surface? glass = null)
    {
        builder.Surface = Dressing;
        builder.ArchedPanel(x, y - 0.2f, 0.03f, width + 0.45f, height + 0.48f, rise);
        builder.Ledge(x, y - 0.15f, width + 0.7f, 0.2f, 0.22f);
        builder.Surface = glass ?? Pane;
        builder.ArchedPanel(x, y, 0.06f, width, height, rise);
        builder.Surface = glass?.Glow > 0 ? Iron : Surfaces.Timber.Tint(0x7c786c);
        builder.Panel(x, y + height / 2, 0.09f, 0.1f, height);
        for (float bar = 0.85f; bar < height - width * 0.4f * rise; bar += 0.85f)
            builder.Panel(x, y + bar, 0.08f, width, 0.07f);

        builder.Surface = Hole;
        // Two panes to a row, with the top of the window left out because the arch narrows there:
        // a height of 5 gives 4 rows, so 8 panes. The choice hangs on x and height, as there is no
        // seed, and the holes lie between the glass at 0.06 and the bars at 0.08.
        for (int pane = 0; pane < (int)(height / 0.85f - 1) * 2; pane++)
        {
            if (Noise.Hash(pane, (int)(x * 10 + height * 7)) < 0.3f)
                builder.Panel(x + (pane % 2 - 0.5f) * width / 2, y + (pane / 2 + 0.5f) * 0.85f, 0.07f, width / 2, 0.85f);
        }
    }

    /// <summary>Planks nailed across an opening, none of them level.</summary>
    public static void Boards(this MeshBuilder builder, float x, float y, float width, float height, float fate)
    {
        int count = (int)(height / 0.45f);
        for (int i = 0; i < count; i++)
        {
            float chance = Noise.Hash(i, (int)(fate * 9999));
            builder.Surface = Surfaces.Timber.Tint(Rgb.Mix(0x66584a, 0x9c8a70, chance));
            // One chance sets both tint and tilt. Dividing by the width keeps the rise at the ends
            // alike, so wide openings get flatter planks: at 1.15 the tilt stays within 15
            // degrees. The growing z lets planks cross without sharing a plane.
            using (builder.At(x, y + ((i + 0.5f) / count - 0.5f) * height, 0, roll: (chance - 0.5f) * 34 / width))
                builder.Panel(0, 0, 0.1f + i * 0.012f, width + 0.3f, 0.28f);
        }
    }

    public static void Door(this MeshBuilder builder, float x, uint paint, float fate)
    {
        builder.Surface = Dressing;
        builder.Panel(x, 1.4f, 0.03f, 1.6f, 2.8f);
        builder.Ledge(x, 2.85f, 1.9f, 0.16f, 0.3f);
        builder.Surface = Hole;
        builder.Panel(x, 1.3f, 0.05f, 1.1f, 2.5f);
        // Boards go over the dark opening instead of a door leaf: a height of 1.6 gives three
        // planks.
        if (fate < 0.2f)
        {
            builder.Boards(x, 1.3f, 1.1f, 1.6f, fate);
            return;
        }

        builder.Surface = Surfaces.Timber.Tint(paint);
        builder.Panel(x, 1.1f, 0.07f, 1.04f, 2.1f);
        builder.Surface = Surfaces.Timber.Tint(Rgb.Scale(paint, 0.7f));
        builder.Panel(x, 1.55f, 0.09f, 0.66f, 0.75f);
        builder.Panel(x, 0.62f, 0.09f, 0.66f, 0.65f);
    }

    /// <summary>A ragged patch of the current surface, such as what is left of the plaster.</summary>
    public static void Patch(this MeshBuilder builder, float x, float y, float width, float height, int seed) =>
        builder.Face(Vector3.UnitZ, [.. Enumerable.Range(0, 9).Select(i =>
        {
            // A reach of at most half keeps the patch inside width by height.
            float reach = 0.28f + Noise.Hash(i, seed) * 0.22f;
            return new Vector3(x + float.CosPi(i / 4.5f) * width * reach, y + float.SinPi(i / 4.5f) * height * reach, 0.015f);
        })]);

    /// <summary>Courses of the current surface with ragged ends, where paint has come off a wall. They start at y.</summary>
    public static void Flaking(this MeshBuilder builder, float x, float y, float width, int courses, int seed)
    {
        const float course = 0.38f;
        for (int i = 0; i < courses; i++)
        {
            // The sine makes the middle courses the longest, so the patch narrows towards its top
            // and bottom. The shift below uses up no more than the length left over, which keeps a
            // course within the width.
            float length = width * (0.3f + 0.7f * float.SinPi((i + 0.5f) / courses) * (0.5f + Noise.Hash(seed, i, 1) * 0.5f));
            float shift = (Noise.Hash(seed, i, 2) - 0.5f) * (width - length);
            // Rounding y to whole courses lines the edges up with the joints that Masonry.Lay maps
            // from height 0, since 0.38 is one row of stone or two of brick. A y of 3.6 becomes 9
            // courses, so the first one spans 3.42 to 3.8.
            builder.Panel(x + shift, (MathF.Round(y / course) + i + 0.5f) * course, 0.015f, length, course);
        }
    }

    /// <summary>Runs of dirt or rust that hang from y and fade into the current surface.</summary>
    public static void Streaks(this MeshBuilder builder, float x, float y, float z, float width, float length, uint dirt, int seed)
    {
        for (int i = 0; i < 2; i++)
        {
            float at = x + (Noise.Hash(seed, i, 3) - 0.5f) * width * 0.6f, drop = length * (0.5f + Noise.Hash(seed, i, 4) * 0.5f);
            // Dirt colours just the middle of the upper edge. The other corners take the colour of
            // the current surface, so that must be the wall's when this is called, or the streak
            // ends in a wrong colour.
            LeafCorner top = Corner(at, y, dirt), tip = Corner(at, y - drop, builder.Surface.Colour);
            builder.Leaf(Corner(at - width * 0.22f, y, builder.Surface.Colour), top, tip);
            builder.Leaf(top, Corner(at + width * 0.22f, y, builder.Surface.Colour), tip);
            // Corner reads this z when it is called, so the second run lies in front of the first
            // where they overlap.
            z += 0.003f;
        }

        LeafCorner Corner(float across, float up, uint colour) => new(new(across, up, z), Vector3.UnitZ, colour);
    }

    /// <summary>A street lantern on a bracket.</summary>
    public static void WallLamp(this MeshBuilder builder, float x, float y)
    {
        const float reach = 1.1f;
        builder.Surface = Iron;
        builder.Bar(0.065f, 3, [new(x, y - 0.2f, 0), new(x, y + 0.75f, reach * 0.6f), new(x, y + 0.6f, reach)]);
        using (builder.At(x, y, reach))
            builder.Lantern();
    }

    public static void Lantern(this MeshBuilder builder)
    {
        builder.Surface = Bulb;
        builder.Lathe([new(0, -0.1f), new(0.11f, -0.1f), new(0.19f, 0.25f)], 0, 4);
        builder.Surface = Iron;
        builder.Lathe([new(0.32f, 0.23f), new(0, 0.55f)], 0, 4);
    }

    private static void Shutters(this MeshBuilder builder, float x, float y, float width, float height, uint paint, bool isHanging)
    {
        builder.Surface = Surfaces.Timber.Tint(paint);
        builder.Panel(x - width * 0.72f, y, 0.08f, width * 0.42f, height);
        // The right shutter turns about the window's upper corner rather than its own middle.
        // Unless it hangs, the offsets add up to 0.72 widths, the mirror of the left one.
        using (builder.At(x + width * 0.5f, y + height / 2, 0, roll: isHanging ? 16 : 0))
            builder.Panel(width * 0.22f, -height / 2 - (isHanging ? 0.2f : 0), 0.09f, width * 0.42f, height);
    }
}
