using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>What moves logs about.</summary>
public static class Machinery
{
    /// <summary>An inclined belt on trestles that stand at height 0, with logs riding up.</summary>
    public static void Conveyor(this MeshBuilder builder, Vector3 low, Vector3 high)
    {
        using (builder.Along(low, high))
            Belt(builder, Vector3.Distance(low, high));

        builder.Surface = Stuff.Rust;
        var across = Vector3.Cross(high - low, Vector3.UnitY).Normalized() * 0.85f;
        for (int trestle = 1; trestle <= 3; trestle++)
        {
            Vector3 top = Vector3.Lerp(low, high, trestle / 3.4f) - Vector3.UnitY * 0.1f, foot = top.Flat(), middle = (top + foot) / 2;
            builder.Tube(0.08f, top + across, foot + across * 1.5f);
            builder.Tube(0.08f, top - across, foot - across * 1.5f);
            builder.Tube(0.05f, middle + across * 1.25f, middle - across * 1.25f);
        }
    }

    /// <summary>A crane that spans x, with a log in its grab.</summary>
    public static void Gantry(this MeshBuilder builder, float width, float height)
    {
        float half = width / 2, trolley = width * 0.16f;
        builder.Surface = Stuff.Enamel;
        builder.Both(_ =>
        {
            builder.Tube(0.16f, new(half, 0.3f, -2), new(half, height, -0.6f));
            builder.Tube(0.16f, new(half, 0.3f, 2), new(half, height, 0.6f));
            builder.Tube(0.09f, new(half, height * 0.45f, -1.4f), new(half, height * 0.45f, 1.4f));
            builder.Box(half, 0.32f, 0, 0.5f, 0.4f, 4.8f, 0.05f);
        });
        builder.Box(0, height + 0.3f, -0.6f, width + 3, 0.7f, 0.22f, 0.03f);
        builder.Box(0, height + 0.3f, 0.6f, width + 3, 0.7f, 0.22f, 0.03f);

        using var _ = builder.At(trolley, 0, 0);
        builder.Surface = Stuff.Gunmetal;
        builder.Box(0, height + 0.9f, 0, 1.8f, 0.7f, 1.9f, 0.06f);
        builder.Tube(0.03f, new(0, height + 0.6f, 0), new(0, height * 0.5f, 0));
        builder.Surface = Stuff.Rust;
        builder.Both(_ => builder.Tube(0.07f, new(0, height * 0.5f, 0), new(0.8f, height * 0.4f, 0), new(0.45f, height * 0.28f, 0)));
        builder.Log(new Vector3(0, height * 0.33f, 0), 0.34f, 5);
    }

    private static void Belt(MeshBuilder builder, float length)
    {
        const float side = 0.72f, rail = 0.62f, bay = 1.3f;
        int bays = (int)(length / bay);
        builder.Surface = Stuff.Enamel;
        builder.Both(_ =>
        {
            builder.Box(side, 0, length / 2, 0.1f, 0.16f, length, 0.015f);
            builder.Box(side, rail, length / 2, 0.08f, 0.1f, length, 0.015f);
            for (int i = 0; i < bays; i++)
                builder.Tube(0.032f, new(side, i % 2 * rail, i * length / bays), new(side, (i + 1) % 2 * rail, (i + 1) * length / bays));
        });

        builder.Surface = Stuff.Rubber;
        builder.Box(0, 0.12f, length / 2, 1.2f, 0.05f, length + 0.5f, 0.01f);
        builder.Surface = Stuff.Steel;
        for (float z = 0; z < length; z += bay)
            builder.Drum(Axis.X, 0, 0.04f, z, 0.07f, 1.36f, bevel: 0, sides: 8);
        for (float z = 2.6f; z < length - 1.2f; z += 4.4f)
            builder.Log(new Vector3(0, 0.44f, z), 0.27f, 3.2f);
    }
}
