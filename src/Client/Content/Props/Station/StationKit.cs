using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Parts that the station's props share. Those for walls face +z.</summary>
public static class StationKit
{
    public static readonly Surface Paint = new(0xffffff, Gloss: 0.42f, Wear: 0.8f);
    public static readonly Surface Frame = new(0x39424b, Gloss: 0.35f, Metal: 0.2f, Wear: 0.5f);
    public static readonly Surface Hazard = new(0xe8b020, Gloss: 0.35f);
    public static readonly Surface Lettering = new(0xece8dc, Gloss: 0.2f);
    public static readonly Surface LitPane = new(0xffb65c, Gloss: 0.5f, Glow: 0.17f);
    public static readonly Surface DarkPane = new(0x4a6e92, Gloss: 0.85f, Glow: 0.04f);
    public static readonly Surface Bulb = new(0xffd9a0, Glow: 1);
    public static readonly Surface RedLight = new(0xff2a14, Glow: 0.8f);

    public static void Panel(this MeshBuilder builder, float x, float y, float z, float width, float height, Surface surface)
    {
        builder.Surface = surface;
        builder.Face(Vector3.UnitZ, [.. Cover.Rectangle(width, height, x, y).Select(corner => new Vector3(corner, z))]);
    }

    /// <summary>Folded sheets from one x to another, each a little lighter or darker.</summary>
    public static void Cladding(this MeshBuilder builder, float left, float right, float low, float high, float z, uint colour,
        float fold = 0.9f)
    {
        int folds = Math.Max(1, (int)((right - left) / (Prop.IsNear(builder) ? fold : fold * 2.5f)));
        float step = (right - left) / folds;
        for (int i = 0; i < folds; i++)
        {
            float start = left + i * step, crest = start + step * 0.72f, end = start + step;
            uint tone = Rgb.Scale(colour, 0.92f + 0.16f * Noise.Hash(i, (int)(left * 9 + low)));
            builder.Surface = Paint.Tint(tone);
            builder.Face(new(-0.15f, 0, 1), new(start, low, z), new(crest, low, z + 0.07f), new(crest, high, z + 0.07f),
                new(start, high, z));
            builder.Surface = Paint.Tint(Rgb.Scale(tone, 0.76f));
            builder.Face(new(0.6f, 0, 1), new(crest, low, z + 0.07f), new(end, low, z), new(end, high, z), new(crest, high, z + 0.07f));
        }
    }

    /// <summary>Panes in a dark frame above a snowy sill; of a lit window, a few are dim or frosted over.</summary>
    public static void Window(this MeshBuilder builder, Vector3 at, float width, float height, int columns, int rows, bool isLit)
    {
        builder.Panel(at.X, at.Y, at.Z + 0.09f, width + 0.2f, height + 0.2f, Frame);
        for (int i = 0; i < columns * rows; i++)
        {
            float x = at.X + ((i % columns + 0.5f) / columns - 0.5f) * width, y = at.Y + ((i / columns + 0.5f) / rows - 0.5f) * height;
            float luck = Noise.Hash(i, (int)(at.X * 7 + at.Z * 3));
            var pane = isLit && (luck > 0.12f || rows == 1) ? LitPane with { Glow = LitPane.Glow * (0.3f + luck * 0.8f) } : DarkPane;
            builder.Panel(x, y, at.Z + 0.11f, width / columns - 0.09f, height / rows - 0.09f, pane);
        }
        builder.Surface = Frost.Snow;
        builder.Taper(at.X, at.Y - height / 2 - 0.08f, at.Z + 0.12f, width + 0.3f, 0.16f, 0.3f, width + 0.1f, 0.14f, bevel: 0);
    }

    public static void Door(this MeshBuilder builder, float x, float z, uint colour)
    {
        builder.Panel(x, 1.4f, z + 0.09f, 1.5f, 2.6f, Frame);
        builder.Panel(x, 1.35f, z + 0.11f, 1.2f, 2.4f, Paint.Tint(colour));
        builder.Panel(x, 1.95f, z + 0.13f, 0.45f, 0.55f, LitPane);
        builder.Surface = Frame;
        builder.Box(x, 2.8f, z + 0.3f, 1.9f, 0.1f, 0.6f, bevel: 0);
        builder.SnowCap(x, 2.85f, z + 0.3f, 1.9f, 0.6f, 0.22f);
    }

    public static void HazardBand(this MeshBuilder builder, float x, float y, float z, float width, float height)
    {
        builder.Panel(x, y, z + 0.02f, width, height, Surfaces.Dark);
        builder.Stripes(x, y, z + 0.04f, width, height, Math.Max(2, (int)(width / height * 0.8f)), Hazard);
    }

    /// <summary>A shaded bulb on an arm that leads back through the given points.</summary>
    public static void Lamp(this MeshBuilder builder, Vector3 bulb, params ReadOnlySpan<Vector3> arm)
    {
        builder.Surface = Frame;
        builder.Bar(0.07f, 4, [bulb + Vector3.UnitY * 0.35f, .. arm]);
        using var _ = builder.At(bulb);
        builder.Lathe([new(0, 0.1f), new(0.48f, 0.08f), new(0.14f, 0.42f)], 0, 7);
        builder.Surface = Bulb;
        builder.Lathe([new(0, -0.16f), new(0.26f, -0.06f), new(0.32f, 0.09f)], 0, 6);
    }

    public static void WarningLight(this MeshBuilder builder, Vector3 at)
    {
        builder.Surface = RedLight;
        builder.Drum(Axis.Y, at.X, at.Y, at.Z, 0.2f, 0.45f, bevel: 0, sides: 5);
    }

    /// <summary>A red handwheel.</summary>
    public static void Handwheel(this MeshBuilder builder, float x, float y, float z, float radius)
    {
        builder.Surface = Paint.Tint(0xc8321e);
        var rim = Cover.Circle(radius, 8).Select(point => new Vector3(x + point.X, y + point.Y, z)).ToArray();
        builder.Bar(0.055f, 3, [.. rim, rim[0]]);
        builder.Bar(0.04f, 3, [rim[1], rim[5]]);
        builder.Bar(0.04f, 3, [rim[3], rim[7]]);
    }

    /// <summary>A rail on posts along a path.</summary>
    public static void Railing(this MeshBuilder builder, Vector3[] feet, Surface surface)
    {
        builder.Surface = surface;
        builder.Bar(0.05f, 3, [.. feet.Select(foot => foot + Vector3.UnitY * 1.05f)]);
        foreach (var foot in feet)
            builder.Bar(0.04f, 3, [foot, foot + Vector3.UnitY * 1.05f]);
    }

    public static void CatLadder(this MeshBuilder builder, float x, float z, float low, float high)
    {
        builder.Surface = Frame;
        builder.Bar(0.045f, 3, [new(x - 0.3f, low, z), new(x - 0.3f, high, z)]);
        builder.Bar(0.045f, 3, [new(x + 0.3f, low, z), new(x + 0.3f, high, z)]);
        for (float y = low + 0.3f; y < high && Prop.IsNear(builder); y += 0.45f)
            builder.Panel(x, y, z, 0.6f, 0.07f, Frame);
    }

    /// <summary>A round pipe through points, with bends in place of corners.</summary>
    public static void BentPipe(this MeshBuilder builder, float radius, params Vector3[] corners)
    {
        List<Vector3> path = [corners[0]];
        for (int i = 1; i < corners.Length - 1; i++)
        {
            var back = (corners[i - 1] - corners[i]).Normalized() * radius * 2;
            var ahead = (corners[i + 1] - corners[i]).Normalized() * radius * 2;
            path.AddRange([corners[i] + back, corners[i] + (back + ahead) * 0.29f, corners[i] + ahead]);
        }
        builder.Bar(radius, radius > 0.3f && Prop.IsNear(builder) ? 8 : 5, [.. path, corners[^1]]);
    }

    /// <summary>An open length of pipe along x, or a band around one.</summary>
    public static void Sleeve(this MeshBuilder builder, float x, float y, float z, float radius, float length, int sides)
    {
        using (builder.At(x, y, z, roll: -90))
            builder.Lathe([new(radius, -length / 2), new(radius, length / 2)], 0, sides);
    }

    /// <summary>Builds a part as it is, and again turned half around the y axis.</summary>
    public static void Twice(this MeshBuilder builder, Action<int> part)
    {
        part(0);
        using (builder.At(0, 0, 0, yaw: 180))
            part(1);
    }
}
