using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A load under a strapped tarpaulin and a stack of fuel drums, side by side along x.</summary>
public sealed record Supplies : Prop
{
    private const float Length = 4, Width = 1.5f, Height = 2.1f;

    private static readonly uint[] Tarpaulins = [0x3d6a52, 0xb8541e, 0x35597a], Drums = [0xb43a26, 0xc79a2c, 0x2f6a78];

    public override void Build(MeshBuilder builder, int seed)
    {
        var random = new RandomSource(seed);
        builder.Surface = Surfaces.Canvas.Tint(random.Pick(Tarpaulins));
        builder.Taper(-0.8f, Height / 2, 0, 2.4f, Height, Width, 2.15f, Width - 0.2f, bevel: 0);
        builder.Surface = StationKit.Frame;
        foreach (float x in (float[])[-1.4f, -0.2f])
            builder.Taper(x, Height / 2, 0, 0.1f, Height, Width + 0.05f, 0.1f, Width - 0.15f, bevel: 0);
        builder.SnowCap(-0.8f, Height, 0, 2.2f, Width - 0.15f, 0.3f);

        for (int drum = 0; drum < 6; drum++)
        {
            builder.Surface = StationKit.Paint.Tint(random.Pick(Drums));
            var (x, z) = (0.85f + drum % 2 * 0.76f, drum < 4 ? drum / 2 * 0.76f - 0.38f : 0);
            using (builder.At(x, drum / 4 * 1.05f, z))
                builder.Lathe([new(0.37f, 0), new(0.37f, 1.05f), new(0, 1.12f)], 0, 7);
        }
    }

    public override IEnumerable<SceneObject> Solids() => [Solid.Block(Length, Height, Width)];
}
