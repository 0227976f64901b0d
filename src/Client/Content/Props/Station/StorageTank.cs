using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A welded oil tank with a stair around it. Its number and its lamp face +z.</summary>
public sealed record StorageTank(float Radius, float Height, uint Colour, int Number) : StationProp
{
    private const int Sides = 24;
    private const float Course = 2.1f;

    public override IEnumerable<BakedLamp> Lamps => [new(Bulb, Reach: 15)];
    public override IEnumerable<Vector2[]> Outlines => [Cover.Circle(Radius)];

    private Vector3 Bulb => new(0, Height - 0.9f, Radius + 1.7f);

    public override void Build(MeshBuilder builder, int seed)
    {
        Shell(builder, seed);
        builder.Surface = Frost.Snow;
        builder.Lathe([new(Radius + 0.15f, Height), new(Radius + 0.2f, Height + 0.25f), new(Radius - 0.5f, Height + 0.6f),
            new(0, Height + 1.6f)], 0, Sides);
        var rim = Cover.Circle(Radius + 0.12f, 12).Select(point => point.OnGround(Height)).ToArray();
        for (int i = 0; i < rim.Length; i++)
            builder.Icicles(rim[i] * new Vector3(1.02f, 1, 1.02f), rim[(i + 1) % rim.Length] * new Vector3(1.02f, 1, 1.02f), 1.7f,
                seed + i);
        builder.Railing([.. rim, rim[0]], StationKit.Frame);
        builder.Drum(Axis.Y, 0, Height + 1.9f, 0, 0.45f, 1.1f, bevel: 0, sides: 6);
        builder.Lamp(Bulb, new Vector3(0, Height - 0.3f, Radius));
        Stair(builder);
        builder.Twice(_ => Label(builder));
    }

    public override IEnumerable<SceneObject> Solids() => [Cover.Upright(Cover.Circle(Radius + 0.1f), Height + 0.5f)];

    // Plate by plate, so that each has its own tone; a pale course runs below the top one.
    private void Shell(MeshBuilder builder, int seed)
    {
        int courses = (int)MathF.Round(Height / Course);
        float step = Height / courses;
        for (int course = 0; course < courses; course++)
        {
            uint paint = course == courses - 2 ? 0xd6d8d2 : Colour;
            int first = builder.Mesh.Vertices.Count;
            builder.Surface = StationKit.Paint.Tint(Rgb.Scale(paint, 0.9f + 0.14f * Noise.Hash(course, seed)));
            builder.Lathe([new(Radius, course * step), new(Radius, (course + 1) * step)], 0, Sides);
            builder.Mesh.Change(Rusted, first);
            builder.Surface = StationKit.Paint.Tint(Rgb.Scale(Colour, 0.55f));
            builder.Lathe([new(Radius + 0.06f, (course + 1) * step - 0.12f), new(Radius + 0.06f, (course + 1) * step)], 0, Sides);
        }
        for (int rib = 0; rib < 12; rib++)
        {
            using (builder.At(0, 0, 0, yaw: 15 + rib * 30))
                builder.Panel(0, Height / 2, Radius + 0.03f, 0.09f, Height, StationKit.Paint.Tint(Rgb.Scale(Colour, 0.6f)));
        }

        static Vertex Rusted(Vertex vertex)
        {
            float rust = MathX.SmoothStep(0.55f, 0.95f,
                Noise.Value(vertex.Position.X * 1.3f + vertex.Position.Y * 0.1f, vertex.Position.Z * 1.3f));
            return vertex with { Surface = vertex.Surface.Tint(Rgb.Mix(vertex.Surface.Colour, 0x6a3d26, rust * 0.55f)) };
        }
    }

    // It starts above the vehicles; a ladder leads up to it.
    private void Stair(MeshBuilder builder)
    {
        const int flights = 7;
        const float start = 50, turn = 13;
        using (builder.At(0, 0, 0, yaw: start))
            builder.CatLadder(0, Radius + 0.15f, 0, Cover.Height + 1);

        var outer = Enumerable.Range(0, flights + 1).Select(i => Step(i, 1)).ToArray();
        builder.Surface = StationKit.Frame;
        builder.Loft([.. Enumerable.Range(0, flights + 1).Select(i =>
            (Vector3[])[Step(i, 0), Step(i, 1), Step(i, 1) - Vector3.UnitY * 0.25f, Step(i, 0) - Vector3.UnitY * 0.6f])], bevel: 0);
        builder.Railing(outer, StationKit.Hazard);

        Vector3 Step(int i, float outwards) =>
            Quaternion.Yaw(start + i * turn).Rotate(new Vector3(0, float.Lerp(Cover.Height + 0.6f, Height, (float)i / flights),
                Radius + outwards));
    }

    private void Label(MeshBuilder builder)
    {
        foreach (var (i, digit) in $"{Number:00}".Index())
        {
            using (builder.At(0, 0, 0, yaw: (0.5f - i) * 1.9f / Radius * MathX.Rad2Deg))
                builder.Stencil($"{digit}", 0, 3.9f, Radius + 0.1f, 2.3f, StationKit.Lettering);
        }
        using (builder.At(0, 0, 0, yaw: -40))
        {
            builder.Surface = StationKit.Frame;
            builder.Drum(Axis.Z, 0, 1.6f, Radius, 0.62f, 0.4f, bevel: 0, sides: 8);
            builder.Handwheel(0, 1.6f, Radius + 0.28f, 0.36f);
        }
    }
}
