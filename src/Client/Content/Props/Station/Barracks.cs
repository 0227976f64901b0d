using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The crew's quarters: three insulated cabins in a row along x.</summary>
public sealed record Barracks(uint Colour) : StationProp
{
    private const float Length = 18, Width = 6, Height = 4.1f, Cabin = Length / 3;

    private static readonly Vector3 Bulb = new(0, Height - 0.4f, Width / 2 + 0.9f);

    public override IEnumerable<BakedLamp> Lamps =>
        [new(Bulb, Reach: 12, Halo: 2.2f), new(Bulb with { Z = -Bulb.Z }, Reach: 12, Halo: 2.2f)];

    public override IEnumerable<Vector2[]> Outlines => [Cover.Rectangle(Length, Width)];

    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Surface = StationKit.Frame;
        builder.Box(0, 0.3f, 0, Length + 0.1f, 1, Width + 0.2f, bevel: 0);
        builder.Box(0, Height - 0.1f, 0, Length + 0.4f, 0.25f, Width + 0.4f, bevel: 0);
        builder.Twice(side =>
        {
            LongSide(builder, seed + side);
            using var _ = builder.At(0, 0, 0, yaw: 90);
            builder.Cladding(-Width / 2, Width / 2, 0.8f, Height, Length / 2 - 0.05f, Colour, fold: 0.7f);
            builder.Window(new(1.3f, 2.6f, Length / 2), 1.3f, 1, 2, 1, isLit: true);
            builder.Stencil("CREW", -1.2f, 2.7f, Length / 2 + 0.06f, 0.7f, StationKit.Lettering);
            builder.Icicles(new(-3, Height - 0.2f, Length / 2 + 0.2f), new(3, Height - 0.2f, Length / 2 + 0.2f), 1.2f, seed);
        });
        for (int i = -1; i <= 1; i++)
            builder.SnowCap(i * Cabin, Height, 0, Cabin + 0.4f, Width + 0.5f, 0.55f + i * 0.08f);

        builder.Surface = StationKit.Frame;
        builder.Drum(Axis.Y, -5, Height + 1.1f, 1, 0.22f, 2.2f, bevel: 0, sides: 6);
        builder.Drum(Axis.Y, -5, Height + 2.3f, 1, 0.45f, 0.25f, bevel: 0, endRadius: 0.05f, sides: 6);
        builder.Bar(0.08f, 4, [new(6, Height, -1), new(6, Height + 7, -1)]);
        for (int i = 0; i < 3; i++)
            builder.Bar(0.04f, 3, [new(4.9f + i * 0.25f, Height + 5 + i * 0.7f, -1), new(7.1f - i * 0.25f, Height + 5 + i * 0.7f, -1)]);
        builder.Bar(0.1f, 4, [new(2, Height, 0), new(2, Height + 1.5f, 0)]);
        builder.WarningLight(new(6, Height + 7, -1));
        builder.Surface = StationKit.Paint.Tint(0xd6d8d2);
        using (builder.At(2, Height + 1.6f, 0, pitch: 62, yaw: 130))
            builder.Lathe([new(0, -0.1f), new(0.7f, 0.05f), new(1.2f, 0.4f), new(0.7f, 0.12f), new(0, 0)], 0, 10);
    }

    public override IEnumerable<SceneObject> Solids() => [Solid.Block(Length, Height + 0.3f, Width)];

    private void LongSide(MeshBuilder builder, int seed)
    {
        const float z = Width / 2;
        builder.Cladding(-Length / 2, Length / 2, 0.8f, Height, z - 0.05f, Colour, fold: 0.7f);
        builder.Panel(0, 1.45f, z + 0.04f, Length, 0.3f, StationKit.Lettering);
        builder.Surface = StationKit.Frame;
        for (int i = 0; i <= 3; i++)
            builder.Box((i - 1.5f) * Cabin, Height / 2, z - 0.05f, 0.3f, Height, 0.3f, bevel: 0);
        foreach (float x in (float[])[-7.3f, -4.7f, -1.9f, 1.9f, 4.7f, 7.3f])
            builder.Window(new(x, 2.6f, z), 1.3f, 1, 2, 1, isLit: Noise.Hash((int)x, seed) > 0.25f);
        builder.Door(0, z, 0x2f5a66);
        builder.Lamp(Bulb, new Vector3(0, Height, z));
        builder.Icicles(new(-Length / 2, Height - 0.2f, z + 0.2f), new(Length / 2, Height - 0.2f, z + 0.2f), 1.2f, seed);
    }
}
