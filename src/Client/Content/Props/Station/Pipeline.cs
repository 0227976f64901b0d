using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Three pipes on a concrete sill along x, closed to shots. At +x they end in an anchor block.</summary>
public sealed record Pipeline(float Length, uint Colour) : StationProp
{
    public const float Width = 3, AnchorLength = 2.4f;

    private const float MainRadius = 1.02f, MainY = Cover.Height - MainRadius, SideRadius = 0.52f, SideY = 1.42f, SideZ = 0.92f;

    /// <summary>A lamp mast stands on the anchor block.</summary>
    public bool HasMast { get; init; }

    public override IEnumerable<BakedLamp> Lamps => HasMast ? [new(Bulb, Reach: 15, Strength: 1.9f) { HasBeam = true }] : [];
    public override IEnumerable<Vector2[]> Outlines => [Cover.Rectangle(Length, Width)];

    private float AnchorX => (Length - AnchorLength) / 2;
    private Vector3 Bulb => new(Length / 2 + 1.8f, 8.6f, 0);

    public override void Build(MeshBuilder builder, int seed)
    {
        int bays = Math.Max(1, (int)MathF.Round((Length - AnchorLength) / 3.8f));
        float bay = (Length - AnchorLength) / bays;
        for (int i = 0; i < bays; i++)
        {
            using (builder.At(-Length / 2 + (i + 0.5f) * bay, 0, 0))
                Bay(builder, bay, hasValve: i % 3 == 1, seed + i);
        }

        Flanges(builder);
        using (builder.At(AnchorX, 0, 0))
            Anchor(builder, seed);
        if (HasMast)
            builder.Lamp(Bulb, new(AnchorX + 0.6f, Bulb.Y + 0.5f, 0), new(AnchorX, Bulb.Y - 0.2f, 0), new(AnchorX, Cover.Height, 0));
    }

    public override IEnumerable<SceneObject> Solids() =>
    [
        Solid.Block(Length, SideY + SideRadius, Width),
        Solid.Block(Length, Cover.Height, MainRadius * 2),
        Solid.Block(AnchorLength, Cover.Height, Width, x: AnchorX),
    ];

    private void Bay(MeshBuilder builder, float length, bool hasValve, int seed)
    {
        float tone = Noise.Hash(seed, 3), frameX = -length / 2 + 0.5f;
        builder.Surface = StationKit.Paint.Tint(tone < 0.16f ? 0x9aa4aa : Rgb.Scale(Colour, 0.86f + tone * 0.2f));
        builder.Sleeve(0, MainY, 0, MainRadius, length, sides: 12);
        builder.Surface = StationKit.Frame;
        builder.Sleeve(frameX, MainY, 0, MainRadius + 0.05f, 0.34f, sides: 12);
        builder.Taper(frameX, 1.45f, 0, 0.34f, 2.5f, Width + 0.1f, 0.34f, Width - 0.5f, bevel: 0);
        builder.Twice(side =>
        {
            builder.Panel(0, 0.4f, Width / 2 - 0.1f, length, 0.9f, Surfaces.Concrete.Tint(0x84878a));
            builder.Panel(0, 1.5f, 0.7f, length, 1.4f, Surfaces.Dark);
            builder.Surface = Frost.Snow;
            builder.Face(Vector3.UnitY, [.. Cover.Rectangle(length, 0.8f, 0, 1).Select(corner => corner.OnGround(0.85f))]);
            builder.Surface = StationKit.Paint.Tint(side == 0 ? 0x3f6f74u : 0x7d888fu);
            builder.Sleeve(0, SideY, SideZ, SideRadius, length, sides: 8);
            builder.Icicles(new(-length / 2, MainY - 0.25f, MainRadius), new(length / 2, MainY - 0.25f, MainRadius), 0.9f, seed * 2 + side);
            if (hasValve)
                Valve(builder);
        });
    }

    /// <summary>
    /// Close the other end, which shows while the camera leaves out the building there. No baked light reaches it, so it glows a little.
    /// </summary>
    private void Flanges(MeshBuilder builder)
    {
        float x = -Length / 2 + 0.05f;
        builder.Surface = StationKit.Frame with { Glow = 0.13f };
        builder.Drum(Axis.X, x, MainY, 0, MainRadius + 0.05f, 0.1f, bevel: 0, sides: 12);
        foreach (float z in (float[])[SideZ, -SideZ])
            builder.Drum(Axis.X, x, SideY, z, SideRadius + 0.04f, 0.1f, bevel: 0, sides: 8);
    }

    private static void Valve(MeshBuilder builder)
    {
        builder.Surface = StationKit.Frame;
        builder.Drum(Axis.Z, 0, MainY - 0.1f, MainRadius, 0.42f, 0.6f, bevel: 0, endRadius: 0.2f, sides: 6);
        builder.Handwheel(0, MainY - 0.1f, MainRadius + 0.36f, 0.62f);
    }

    private static void Anchor(MeshBuilder builder, int seed)
    {
        builder.Surface = Surfaces.Concrete.Tint(0x8f9294);
        builder.Box(0, Cover.Height / 2 - 0.2f, 0, AnchorLength, Cover.Height + 0.4f, Width, bevel: 0.1f);
        builder.SnowCap(0, Cover.Height, 0, AnchorLength + 0.1f, Width + 0.1f);
        builder.Twice(side =>
        {
            builder.HazardBand(0, 1.35f, Width / 2, AnchorLength - 0.2f, 0.6f);
            builder.Stencil($"V{(int)(Noise.Hash(seed, 5) * 9) + 1}", 0, 2.7f, Width / 2 + 0.03f, 0.9f, Surfaces.Dark);
            builder.Icicles(new(-1.2f, Cover.Height, Width / 2 + 0.08f), new(1.2f, Cover.Height, Width / 2 + 0.08f), 1, seed + side);
        });

        using var _ = builder.At(0, 0, 0, yaw: 90);
        builder.HazardBand(0, 1.35f, AnchorLength / 2, Width - 0.2f, 0.6f);
        builder.Surface = StationKit.Frame;
        builder.Drum(Axis.Z, 0, 2.7f, AnchorLength / 2, 0.85f, 0.3f, bevel: 0, sides: 10);
        builder.Handwheel(0, 2.7f, AnchorLength / 2 + 0.26f, 0.58f);
    }
}
