using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Walled yards along x, with the houses at -z and the gates at +z. Guns fire over them; nobody drives in.</summary>
public sealed record BackYards(float Length) : Prop
{
    private const float Depth = 6, Height = 1.7f, Thickness = 0.35f, PrivyHeight = 2.9f;

    private static readonly uint[] Colours = [0xb4ae9e, 0x748898, 0x94584e, 0xa49460, 0xb4ae9e, 0x587064];

    public Surface Wall { get; init; } = Masonry.Stone;

    public override Vector2 Footing => new(Length / 2, Depth / 2);

    private int Count => (int)MathF.Round(Length / 6);
    private float Each => Length / Count;

    public override void Build(MeshBuilder builder, int seed)
    {
        for (int i = 0; i <= Count; i++)
        {
            builder.Surface = Wall;
            builder.Box((i / (float)Count - 0.5f) * (Length - Thickness), Height / 2, -0.2f, Thickness, Height, Depth - 0.4f, bevel: 0);
        }
        for (int i = 0; i < Count; i++)
        {
            using (builder.At(MiddleOf(i), 0, 0))
                Yard(builder, seed * 7 + i);
        }
    }

    public override IEnumerable<SceneObject> Solids() =>
    [
        Solid.Block(Length, Height, Depth),
        Solid.Block(Length, 6, Depth, layer: Layers.NavigationObstacle),
        .. Enumerable.Range(0, Count).Select(i => Solid.Block(1.9f, PrivyHeight, 2, MiddleOf(i) + Each / 2 - 1.3f, Depth / 2 - 1.1f)),
    ];

    private float MiddleOf(int yard) => (yard + 0.5f) * Each - Length / 2;

    private void Yard(MeshBuilder builder, int seed)
    {
        builder.Surface = Wall.Tint(Rgb.Scale(Wall.Colour, 0.85f + Noise.Hash(seed, 1) * 0.3f));
        builder.Box(0, Height / 2, (Depth - Thickness) / 2, Each, Height, Thickness, bevel: 0);
        using (builder.At(Each / 2 - 1.3f, 0, Depth / 2 - 1.1f))
        {
            builder.Extrude(Axis.X, [new(-1, 0), new(1, 0), new(1, PrivyHeight - 0.6f), new(-1, PrivyHeight)], -0.95f, 0.95f, bevel: 0);
            builder.Surface = Noise.Hash(seed, 2) < 0.5f ? Surfaces.Rust.Tint(0x6a4634) : Masonry.Slate;
            using (builder.At(0, PrivyHeight - 0.24f, 0, pitch: 17))
                builder.Box(0, 0, 0, 2.2f, 0.13f, 2.5f, bevel: 0);
        }

        using (builder.At(-1, 0, Depth / 2))
        {
            builder.Surface = Facades.Dressing;
            builder.Both(_ => builder.Box(0.75f, 1.05f, -0.15f, 0.4f, 2.1f, 0.45f, bevel: 0));
            if (Noise.Hash(seed, 9) < 0.4f)
            {
                using (builder.At(-0.75f, 2.2f, -0.15f))
                    builder.Lantern();
            }

            uint paint = Rgb.Scale(Colours[(int)(Noise.Hash(seed, 3) * Colours.Length)], 0.7f);
            for (int plank = 0; plank < 4; plank++)
            {
                builder.Surface = Surfaces.Timber.Tint(Rgb.Scale(paint, 0.75f + Noise.Hash(seed, plank, 4) * 0.4f));
                builder.Panel((plank - 1.5f) * 0.28f, 0.85f, 0.03f, 0.27f, 1.7f);
            }
        }
        if (Noise.Hash(seed, 5) < 0.7f)
            Washing(builder, seed);
    }

    private static void Washing(MeshBuilder builder, int seed)
    {
        Vector3 house = new(0.5f, 3.5f, -Depth / 2), post = new(-2.2f, 3.2f, Depth / 2 - 0.6f);
        builder.Surface = Surfaces.Bark;
        builder.Bar(0.07f, 3, [post with { Y = 0 }, post]);
        builder.Bar(0.035f, 3, [house, post]);
        using var _ = builder.Along(house, post);
        for (int rag = 0; rag < 4; rag++)
        {
            float start = 0.9f + rag * 1.25f, end = start + 0.6f + Noise.Hash(seed, rag, 6) * 0.5f;
            float drop = 0.6f + Noise.Hash(seed, rag, 7) * 0.6f;
            builder.Surface = Surfaces.Canvas.Tint(Colours[(int)(Noise.Hash(seed, rag, 8) * Colours.Length)]);
            Vector3[] cloth = [new(0, 0, start), new(0, 0, end), new(0.2f, -drop, end), new(0.2f, -drop * 0.8f, start)];
            builder.Face(Vector3.UnitX, cloth);
            builder.Face(-Vector3.UnitX, cloth);
        }
    }
}
