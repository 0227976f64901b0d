using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A feed house, from which a belt with logs rises along z, high enough to drive under.</summary>
/// <param name="Reach">From the middle of the house to the belt's end.</param>
public sealed record Conveyor(float Reach, uint Colour) : Prop
{
    private const float Side = 4.4f, HouseHeight = 3.6f;

    public override Vector2 Footing => new(Side / 2);

    private static Vector3 Low => new(0, HouseHeight + 0.5f, -1.5f);
    private Vector3 High => new(0, 5.7f, Reach);

    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Surface = Surfaces.Concrete;
        builder.Box(0, 0.6f, 0, Side, 1.6f, Side, 0.05f);
        builder.Surface = Surfaces.Enamel.Tint(0x6f7d72);
        builder.Box(0, HouseHeight / 2 + 0.7f, 0, Side - 0.3f, HouseHeight - 1.4f, Side - 0.3f, 0.05f);
        for (int side = 0; side < 4; side++)
        {
            using var _ = builder.At(0, 0, 0, yaw: side * 90);
            builder.Surface = Surfaces.Rust;
            builder.Box(Side / 2 - 0.15f, HouseHeight / 2 + 0.8f, Side / 2 - 0.15f, 0.26f, HouseHeight - 1.2f, 0.26f, bevel: 0);
            builder.Box(0, HouseHeight, Side / 2 - 0.15f, Side, 0.22f, 0.22f, bevel: 0);
            builder.Vent(Axis.Z, 0, 2.5f, Side / 2 - 0.14f, 2, 1.1f, 5, Surfaces.Gunmetal);
            builder.Stripes(0, 1.1f, Side / 2 + 0.01f, Side * 0.9f, 0.36f, 8, Surfaces.Enamel);
        }

        builder.Surface = Surfaces.Gunmetal;
        builder.Box(0, HouseHeight + 0.25f, 0, 1.3f, 0.6f, 2.4f, 0.04f);
        using (builder.Along(Low, High))
            Belt(builder, Vector3.Distance(Low, High));
    }

    public override IEnumerable<SceneObject> Solids() =>
    [
        Solid.Block(Side, HouseHeight, Side),
        Solid.Prism([new(Low.Z, Low.Y), new(High.Z, High.Y), new(High.Z, High.Y + 0.6f), new(Low.Z, Low.Y + 0.6f)], -0.7f, 0.7f),
    ];

    private void Belt(MeshBuilder builder, float length)
    {
        const float side = 0.72f, rail = 0.62f, bay = 1.3f;
        int bays = (int)(length / bay);
        builder.Surface = Surfaces.Enamel.Tint(Colour);
        builder.Both(_ =>
        {
            builder.Box(side, 0, length / 2, 0.14f, 0.2f, length, 0.015f);
            builder.Box(side, rail, length / 2, 0.13f, 0.13f, length, 0.015f);
            for (int i = 0; i < bays; i++)
                builder.Tube(0.04f, new(side, i % 2 * rail, i * length / bays), new(side, (i + 1) % 2 * rail, (i + 1) * length / bays));
        });

        builder.Surface = Surfaces.Rubber;
        builder.Box(0, 0.12f, length / 2, 1.2f, 0.13f, length + 0.5f, 0.01f);
        builder.Surface = Surfaces.Steel;
        for (float z = 0; z < length; z += bay)
            builder.Drum(Axis.X, 0, 0, z, 0.06f, 1.36f, bevel: 0, sides: 6);
        for (float z = 2.6f; z < length - 1.2f; z += 4.4f)
            builder.Log(new Vector3(0, 0.44f, z), 0.27f, 3.2f);
    }
}

/// <summary>A crane that spans x from two concrete feet, with a log in its grab.</summary>
public sealed record Gantry(float Width, float Height, uint Colour) : Prop
{
    private const float FootWidth = 1.4f, FootLength = 6.4f, FootHeight = 1.5f;

    public override Vector2 Footing => new Vector2(Width + FootWidth, FootLength) / 2;

    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Both(_ => Leg(builder, Width / 2));
        builder.Surface = Surfaces.Enamel.Tint(Colour);
        builder.Box(0, Height + 0.4f, -0.7f, Width + 4, 1, 0.3f, 0.03f);
        builder.Box(0, Height + 0.4f, 0.7f, Width + 4, 1, 0.3f, 0.03f);
        foreach (float yaw in (float[])[0, 180])
        {
            using (builder.At(0, 0, 0, yaw: yaw))
                builder.Both(_ => builder.Stripes(Width / 2 + 0.4f, Height + 0.4f, 0.86f, 2.8f, 0.8f, 4, Surfaces.Dark));
        }

        using (builder.At(Width * 0.22f, Height, 0))
            Trolley(builder);
    }

    public override IEnumerable<SceneObject> Solids() =>
    [
        Solid.Block(FootWidth, FootHeight, FootLength, x: -Width / 2),
        Solid.Block(FootWidth, FootHeight, FootLength, x: Width / 2),
        Solid.Box(new(0, Height + 0.4f, 0), new(Width + 4, 1, 1.7f)),
    ];

    private static void Trolley(MeshBuilder builder)
    {
        builder.Surface = Surfaces.Gunmetal;
        builder.Box(0, 1.3f, 0, 2.4f, 0.9f, 2.2f, 0.06f);
        builder.Tube(0.07f, new(0, 1, 0), new(0, -1.8f, 0));
        builder.Surface = Surfaces.Rust;
        builder.Both(_ => builder.Tube(0.1f, new(0, -1.7f, 0), new(0.9f, -2.4f, 0), new(0.4f, -3.4f, 0)));
        builder.Log(new Vector3(0, -2.9f, 0), 0.42f, 6);
    }

    private void Leg(MeshBuilder builder, float x)
    {
        builder.Surface = Surfaces.Concrete;
        builder.Box(x, FootHeight / 2 - 0.2f, 0, FootWidth, FootHeight + 0.4f, FootLength, 0.06f);
        builder.Surface = Surfaces.Enamel.Tint(Colour);
        builder.Box(x, FootHeight + 0.2f, 0, 0.6f, 0.4f, FootLength - 0.6f, 0.05f);
        builder.Tube(0.22f, new(x, FootHeight, -2.5f), new(x, Height, -0.7f));
        builder.Tube(0.22f, new(x, FootHeight, 2.5f), new(x, Height, 0.7f));

        float middle = (FootHeight + Height) / 2;
        builder.Tube(0.11f, new(x, FootHeight, -2.5f), new(x, middle, 1.6f), new(x, middle, -1.6f), new(x, Height, 0.7f));
        builder.Tube(0.11f, new(x, Height - 2.6f, 0), new(x - 2.8f, Height, 0));
    }
}
