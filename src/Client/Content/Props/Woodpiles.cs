using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Single trunks.</summary>
public static class Logs
{
    /// <summary>A trunk along z with pale sawn ends.</summary>
    public static void Log(this MeshBuilder builder, Vector3 centre, float radius, float length)
    {
        bool isNear = Prop.IsNear(builder);
        int sides = isNear ? 9 : 6;
        float half = length / 2, thinEnd = radius * 0.94f, proud = half + 0.004f;
        using var _ = builder.At(centre, pitch: 90);
        builder.Surface = Surfaces.Bark.Tint(0x5c4434) with { Wear = 0.3f };
        builder.Variety = 0.26f;
        builder.Lathe([new(radius, -half), new(thinEnd, half)], 0, sides);
        builder.Surface = Surfaces.FreshWood;
        builder.Variety = 0.12f;
        builder.Lathe([new(0, -half), new(radius, -half)], 0, sides);
        builder.Lathe([new(thinEnd, half), new(0, half)], 0, sides);
        if (isNear)
        {
            // The darker heartwood.
            builder.Surface = Surfaces.FreshWood.Tint(0xb98a54);
            builder.Lathe([new(radius * 0.5f, proud), new(0, proud)], 0, sides);
            builder.Lathe([new(0, -proud), new(radius * 0.5f, -proud)], 0, sides);
        }
        builder.Variety = 0;
    }
}

/// <summary>
/// A stack of logs along z, held between posts. Three logs high, it covers a hull but not its guns.
/// </summary>
public sealed record LogPile(int Wide, int High, float Length) : Prop
{
    private const float Radius = 0.33f, RowHeight = Radius * 1.76f;

    public override Vector2 Footing => new Vector2(Width, Length) / 2;

    private float Width => Wide * Radius * 2.02f;
    private float Height => (High - 1) * RowHeight + Radius * 2;

    public override void Build(MeshBuilder builder, int seed)
    {
        var random = new RandomSource(seed);
        for (int row = 0; row < High; row++)
        {
            int count = Wide - row % 2;
            for (int i = 0; i < count; i++)
            {
                var centre = new Vector3((i - (count - 1) / 2f) * Width / Wide, Radius + row * RowHeight, 0);
                var askew = new Vector3(random.Range(-0.015f, 0.015f), 0, random.Range(-0.22f, 0.22f));
                builder.Log(centre + askew, Radius * random.Range(0.9f, 1.05f), Length * random.Range(0.96f, 1.01f));
            }
        }

        builder.Surface = Surfaces.Rust;
        foreach (float z in (float[])[-Length * 0.32f, Length * 0.32f])
            builder.Both(_ => builder.Box(Width / 2 + 0.06f, Height / 2, z, 0.14f, Height + 0.3f, 0.14f, bevel: 0));
    }

    public override IEnumerable<SceneObject> Solids() => [Solid.Block(Width + 0.1f, Height - 0.05f, Length)];
}

/// <summary>Strapped packs of sawn beams along z, each on its bearers.</summary>
/// <param name="Tarpaulin">The colour of the sheet over its top, if it has one.</param>
public sealed record BoardStack(int Packs, uint? Tarpaulin = null) : Prop
{
    private const float Width = 3, Length = 5, PackHeight = 0.75f, Bearer = 0.15f, Layer = (PackHeight - Bearer) / 3;

    public override Vector2 Footing => new Vector2(Width, Length) / 2;

    private float Height => Packs * PackHeight;

    public override void Build(MeshBuilder builder, int seed)
    {
        var random = new RandomSource(seed);
        for (int pack = 0; pack < Packs; pack++)
        {
            using (builder.At(random.Range(-0.05f, 0.05f), pack * PackHeight, random.Range(-0.12f, 0.12f), yaw: random.Range(-1.2f, 1.2f)))
                Pack(builder, Rgb.Mix(0xd6ac72, 0xae8556, random.Value()), seed + pack);
        }

        if (Tarpaulin is not { } colour)
            return;

        builder.Surface = Surfaces.Canvas.Tint(colour) with { Gloss = 0.35f, Wear = 0.3f };
        builder.Taper(0, Height - 0.17f, 0, Width + 0.36f, 0.5f, Length * 0.8f, Width + 0.2f, Length * 0.78f, bevel: 0.07f);
    }

    public override IEnumerable<SceneObject> Solids() => [Solid.Block(Width + 0.1f, Height, Length)];

    private static void Pack(MeshBuilder builder, uint colour, int seed)
    {
        var random = new RandomSource(seed);
        int across = IsNear(builder) ? 4 : 1;
        foreach (float z in (float[])[-Length * 0.3f, Length * 0.3f])
        {
            builder.Surface = Surfaces.Timber.Tint(0x5e4630);
            builder.Box(0, Bearer / 2, z, Width, Bearer, 0.2f, bevel: 0);
            builder.Surface = Surfaces.Dark;
            if (across > 1)
                builder.Box(0, Bearer + Layer * 1.5f, z, Width + 0.01f, Layer * 3 + 0.01f, 0.07f, bevel: 0);
        }

        builder.Surface = Surfaces.FreshWood.Tint(colour);
        builder.Variety = 0.16f;
        for (int beam = 0; beam < across * 3; beam++)
        {
            float x = ((beam % across + 0.5f) / across - 0.5f) * Width, y = Bearer + (beam / across + 0.5f) * Layer;
            builder.Box(x, y, random.Range(-0.09f, 0.09f), Width / across + PlankOverlap, Layer + PlankOverlap, Length, bevel: 0);
        }
        builder.Variety = 0;
    }
}

/// <summary>A heap of sawdust between four plank walls.</summary>
public sealed record SawdustBunker : Prop
{
    private const float Side = 6, WallHeight = 1.6f, Peak = 3.1f;

    public override Vector2 Footing => new(Side / 2);

    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Surface = Surfaces.Timber;
        builder.Variety = 0.2f;
        for (int side = 0; side < 4; side++)
        {
            using var _ = builder.At(0, 0, 0, yaw: side * 90);
            builder.Box(Side / 2 - 0.1f, WallHeight / 2, Side / 2 - 0.1f, 0.32f, WallHeight + 0.4f, 0.32f, bevel: 0);
            const float width = WallHeight / 4;
            for (int plank = 0; plank < 4; plank++)
                builder.Box(0, (plank + 0.5f) * width, Side / 2 - 0.1f, Side - 0.3f, width + PlankOverlap, 0.14f, bevel: 0);
        }

        builder.Surface = new Surface(0xcfa76c, Gloss: 0.03f);
        builder.Variety = 0;
        builder.Box(0, WallHeight / 2 - 0.1f, 0, Side - 0.35f, WallHeight - 0.2f, Side - 0.35f, bevel: 0);
        builder.Lathe([new(Side / 2 - 0.2f, WallHeight - 0.25f), new(1.9f, 2.15f), new(0.7f, Peak - 0.15f), new(0, Peak)], 0, 14);
    }

    public override IEnumerable<SceneObject> Solids() =>
        [Solid.Block(Side, WallHeight, Side), Solid.Hull([.. Solid.Ring(Side / 2 - 0.3f, WallHeight - 0.2f, 6), new(0, Peak + 0.2f, 0)])];
}
