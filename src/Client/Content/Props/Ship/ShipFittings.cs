using Brakmoor.Engine.Modelling;
using static Brakmoor.Client.Content.ShipPaint;

namespace Brakmoor.Client.Content;

/// <summary>Cheap parts of steel structures. The flat ones lie on a wall that faces +z.</summary>
public static class ShipFittings
{
    /// <summary>A box without bevels.</summary>
    public static void Slab(this MeshBuilder builder, uint colour, float x, float y, float z, float width, float height, float length)
    {
        builder.Surface = Coat(colour);
        builder.Box(x, y, z, width, height, length, bevel: 0);
    }

    public static void Strut(this MeshBuilder builder, uint colour, float radius, params ReadOnlySpan<Vector3> path)
    {
        builder.Surface = Coat(colour);
        builder.Bar(radius, radius > 0.14f && Prop.IsNear(builder) ? 6 : radius > 0.12f ? 4 : 3, path);
    }

    public static void Sheet(this MeshBuilder builder, Surface surface, float x, float y, float z, float width, float height)
    {
        builder.Surface = surface;
        float left = x - width / 2, right = x + width / 2, low = y - height / 2, high = y + height / 2;
        builder.Face(Vector3.UnitZ, new(left, low, z), new(right, low, z), new(right, high, z), new(left, high, z));
    }

    /// <summary>A band of yellow and black.</summary>
    public static void Hazard(this MeshBuilder builder, float x, float y, float z, float width, float height)
    {
        builder.Sheet(Coat(Soot), x, y, z, width, height);
        builder.Stripes(x, y, z + 0.012f, width, height, Math.Max(1, (int)(width / height / 1.8f)), Coat(Yellow));
    }

    /// <summary>Rust that has run down from an edge at height y, fading into the wall's colour.</summary>
    public static void RustRuns(this MeshBuilder builder, uint wall, float y, float z, float width, float longest, RandomSource random)
    {
        builder.Surface = Coat(wall);
        for (float x = -width / 2 + random.Range(0.3f, 1); x < width / 2 - 0.4f; x += random.Range(0.15f, 1.9f))
        {
            float length = longest * random.Range(0.25f, 1), half = 0.04f + length * random.Range(0.02f, 0.06f);
            uint stain = Rgb.Mix(wall, 0x54301c, random.Range(0.4f, 0.9f));
            if (length > 2 || Prop.IsNear(builder))
                builder.Leaf(Corner(x - half, y, stain), Corner(x + half, y, stain), Corner(x, y - length, wall));
        }

        LeafCorner Corner(float across, float up, uint colour) => new(new(across, up, z), Vector3.UnitZ, colour);
    }

    /// <summary>A watertight door whose sill is at height y.</summary>
    public static void SteelDoor(this MeshBuilder builder, uint colour, float x, float y, float z)
    {
        builder.Sheet(Coat(Soot), x, y + 1.15f, z + 0.03f, 1.35f, 2.3f);
        builder.Slab(colour, x, y + 1.15f, z + 0.06f, 1.1f, 2.05f, 0.12f);
        builder.Sheet(Surfaces.Glass, x, y + 1.7f, z + 0.135f, 0.3f, 0.3f);
        builder.Sheet(Coat(White), x, y + 1.05f, z + 0.135f, 0.6f, 0.08f);
    }

    public static void Ladder(this MeshBuilder builder, float x, float foot, float top, float z)
    {
        builder.Strut(Slate, 0.05f, new(x - 0.35f, foot, z), new(x - 0.35f, top, z));
        builder.Strut(Slate, 0.05f, new(x + 0.35f, foot, z), new(x + 0.35f, top, z));
        for (float y = foot + 0.4f; y < top && Prop.IsNear(builder); y += 0.45f)
            builder.Sheet(Coat(Slate), x, y, z, 0.7f, 0.07f);
    }

    /// <summary>A light rail for people, along a path on the floor.</summary>
    public static void Handrail(this MeshBuilder builder, uint colour, params Vector3[] path)
    {
        builder.Strut(colour, 0.065f, [.. path.Select(point => point + Vector3.UnitY * 1.1f)]);
        builder.Strut(colour, 0.04f, [.. path.Select(point => point + Vector3.UnitY * 0.55f)]);
        foreach (var (from, to) in path.Zip(path.Skip(1)))
        {
            int posts = Math.Max(1, (int)(Vector3.Distance(from, to) / 2.4f));
            for (int post = 0; post < posts; post++)
            {
                var foot = Vector3.Lerp(from, to, (float)post / posts);
                builder.Strut(colour, 0.05f, foot, foot + Vector3.UnitY * 1.1f);
            }
        }
    }

    /// <summary>A square lattice that tapers from one half width to another.</summary>
    public static void Lattice(this MeshBuilder builder, uint colour, Vector3 from, Vector3 to, float startHalf, float endHalf, int bays)
    {
        float length = Vector3.Distance(from, to), chord = 0.07f + startHalf * 0.08f;
        using var _ = builder.Along(from, to);
        for (int side = 0; side < 4; side++)
        {
            using var turned = builder.At(0, 0, 0, roll: side * 90);
            builder.Strut(colour, chord, new(startHalf, startHalf, 0), new(endHalf, endHalf, length));
            for (int bay = 0; bay < bays; bay++)
                builder.Strut(colour, chord * 0.55f, Node(bay), Node(bay + 1));
        }

        Vector3 Node(int bay)
        {
            float way = (float)bay / bays, half = float.Lerp(startHalf, endHalf, way);
            return new(bay % 2 == 0 ? half : -half, half, length * way);
        }
    }

    public static void Wheel(this MeshBuilder builder, float x, float z, float radius, float width, uint hub)
    {
        builder.Surface = Surfaces.Rubber;
        builder.Drum(Axis.X, x, radius, z, radius, width, bevel: 0, sides: 12);
        builder.Surface = Coat(hub);
        builder.Drum(Axis.X, x, radius, z, radius * 0.52f, width + 0.06f, bevel: 0, sides: 8);
    }

    public static void Globe(this MeshBuilder builder, uint colour, float x, float y, float z, float radius)
    {
        builder.Surface = Coat(colour);
        using (builder.At(x, y, z))
            builder.Lathe([.. Enumerable.Range(1, 6).Select(i => new Vector2(float.SinPi(i / 6f), -float.CosPi(i / 6f)) * radius)], 0, 12);
    }

    /// <summary>The ship's number, centred; too large for the cells of a stencil.</summary>
    public static void HullNumber(this MeshBuilder builder, uint colour, float y, float z, float height)
    {
        Vector2[][] strokes =
        [
            [new(-29, -50), new(-13, -50), new(-13, 50), new(-29, 50)],
            [new(-70, -27), new(-29, -27), new(-29, -12), new(-70, -12)],
            [new(-13, -27), new(-4, -27), new(-4, -12), new(-13, -12)],
            [new(-70, -12), new(-53, -12), new(-29, 26), new(-29, 50), new(-31, 50)],
            [new(8, 35), new(68, 35), new(68, 50), new(8, 50)],
            [new(20, -50), new(38, -50), new(68, 35), new(50, 35)],
        ];
        builder.Surface = Coat(colour);
        foreach (var stroke in strokes)
            builder.Face(Vector3.UnitZ, [.. stroke.Select(point => new Vector3(-point.X * height / 100, y + point.Y * height / 100, z))]);
    }
}
