using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Freight containers along x, two wide and two high.</summary>
public sealed record ContainerStack : StationProp
{
    private const float Length = 12.2f, Side = 2.5f;

    private static readonly uint[] Colours = [0x2f6478, 0x9c3f2a, 0xb9902e, 0x4c6b4c, 0x8b9298];

    public override IEnumerable<Vector2[]> Outlines => [Cover.Rectangle(Length, Side * 2)];

    public override void Build(MeshBuilder builder, int seed)
    {
        for (int row = 0; row < 2; row++)
        {
            float z = (row - 0.5f) * Side;
            using (builder.At(0, 0, z))
                Container(builder, Length, seed + row * 3);
            using (builder.At(-Length / 4, Side, z, yaw: 1 - row * 2))
                Container(builder, Length / 2 - 0.1f, seed + row * 3 + 1);
            using (builder.At(Length / 4, Side, z))
                Container(builder, Length / 2 - 0.1f, seed + row * 3 + 2);
        }
        builder.Both(side => builder.SnowCap(Length / 4, Side * 2, 0, Length / 2, Side * 2, 0.45f + side * 0.06f));
        builder.Twice(side => builder.Icicles(new(-6, Side * 2, Side + 0.08f), new(6, Side * 2, Side + 0.08f), 1.1f, seed + side));
    }

    public override IEnumerable<SceneObject> Solids() => [Solid.Block(Length, Side * 2 + 0.2f, Side * 2)];

    private static void Container(MeshBuilder builder, float length, int seed)
    {
        uint colour = Colours[Math.Abs(seed) % Colours.Length];
        builder.Surface = StationKit.Paint.Tint(Rgb.Scale(colour, 0.7f));
        builder.Box(0, Side / 2, 0, length, Side - 0.04f, Side - 0.12f, bevel: 0);
        builder.Twice(_ =>
        {
            builder.Cladding(-length / 2 + 0.2f, length / 2 - 0.2f, 0.2f, Side - 0.2f, Side / 2 - 0.05f, colour, fold: 0.55f);
            builder.Stencil($"N{Math.Abs(seed) % 80 + 11}", length / 2 - 1.3f, 1.75f, Side / 2 + 0.04f, 0.5f, StationKit.Lettering);
            using var end = builder.At(0, 0, 0, yaw: 90);
            builder.Both(_ =>
            {
                builder.Panel(0.56f, Side / 2, length / 2 + 0.02f, 1.05f, Side - 0.35f, StationKit.Paint.Tint(colour));
                builder.Panel(0.3f, Side / 2, length / 2 + 0.05f, 0.07f, Side - 0.2f, Surfaces.Steel);
            });
        });
    }
}
