using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Tall concrete barriers in a row along x.</summary>
public sealed record Barriers(int Count) : Prop
{
    private const float Scale = 1.55f, Each = 3.2f;

    public override Vector2 Footing => new(Count * Each / 2, 0.5f);

    public override void Build(MeshBuilder builder, int seed)
    {
        var random = new RandomSource(seed);
        for (int i = 0; i < Count; i++)
        {
            using (builder.At((i - (Count - 1) / 2f) * Each, 0, 0, yaw: random.Range(-2.5f, 2.5f), scale: Scale))
                builder.Barrier((Each - 0.12f) / Scale);
        }
    }

    public override IEnumerable<SceneObject> Solids() => [Solid.Block(Count * Each, 0.92f * Scale, 0.75f)];
}

/// <summary>Barrels on two pallets, one above the other.</summary>
public sealed record BarrelStack : Prop
{
    private const float Side = 1.45f, Storey = 1.04f;

    private static readonly uint[] Colours = [0xa8402a, 0x8a8f8c, 0xc79a2c, 0x2f6a78];
    private static readonly Vector2[] Plain = [new(0.31f, 0), new(0.31f, 0.9f), new(0, 0.9f)];

    private static readonly Vector2[] Ribbed =
        [new(0.3f, 0), new(0.3f, 0.41f), new(0.33f, 0.45f), new(0.3f, 0.49f), new(0.3f, 0.9f), new(0, 0.88f)];

    public override Vector2 Footing => new(Side / 2);

    public override void Build(MeshBuilder builder, int seed)
    {
        var random = new RandomSource(seed);
        for (int storey = 0; storey < 2; storey++)
        {
            builder.Surface = Surfaces.Timber;
            builder.Box(0, storey * Storey + 0.07f, 0, Side, 0.14f, Side, bevel: 0);
            for (int barrel = 0; barrel < 4; barrel++)
            {
                builder.Surface = Surfaces.Enamel with { Colour = random.Pick(Colours), Wear = 0.8f };
                using (builder.At(barrel % 2 * 0.68f - 0.34f, storey * Storey + 0.14f, barrel / 2 * 0.68f - 0.34f))
                    builder.Lathe(IsNear(builder) ? Ribbed : Plain, 0, IsNear(builder) ? 10 : 6);
            }
        }
    }

    public override IEnumerable<SceneObject> Solids() => [Solid.Block(Side, Storey * 2, Side)];
}

/// <summary>Two large crates side by side along x, and a small one on top.</summary>
public sealed record CrateStack : Prop
{
    private const float Large = 1.6f, Small = 1.1f;

    public override Vector2 Footing => new(Large, Large / 2);

    public override void Build(MeshBuilder builder, int seed)
    {
        using (builder.At(-Large / 2 - 0.03f, 0, 0, yaw: 3))
            builder.Crate(Large);
        using (builder.At(Large / 2 + 0.03f, 0, 0, yaw: -4))
            builder.Crate(Large);
        using (builder.At(0.5f, Large, 0, yaw: 20))
            builder.Crate(Small);
    }

    public override IEnumerable<SceneObject> Solids() =>
        [Solid.Block(Large * 2 + 0.1f, Large, Large + 0.1f), Solid.Box(new(0.5f, Large + Small / 2, 0), new(Small))];
}

/// <summary>Two stacks of a loader's tyres, side by side along x.</summary>
public sealed record TyreStacks : Prop
{
    private const float Across = 1.72f, Tyre = 0.48f;

    private static readonly Vector2[] Profile =
        [new(0.72f, 0), new(0.86f, 0.12f), new(0.86f, Tyre - 0.12f), new(0.72f, Tyre), new(0.48f, Tyre - 0.04f), new(0.48f, 0)];

    public override Vector2 Footing => new(Across, Across / 2);

    public override void Build(MeshBuilder builder, int seed)
    {
        var random = new RandomSource(seed);
        builder.Surface = Surfaces.Rubber;
        for (int tyre = 0; tyre < 7; tyre++)
        {
            using (builder.At((random.InsideUnitCircle() * 0.08f).OnGround(tyre / 2 * Tyre) + Vector3.UnitX * (tyre % 2 - 0.5f) * Across))
                builder.Lathe(Profile, 0, IsNear(builder) ? 12 : 7);
        }
    }

    public override IEnumerable<SceneObject> Solids() => [Solid.Block(Across * 1.92f, Tyre * 3, Across * 0.92f)];
}

/// <summary>The pole of a power line, with its arms along x.</summary>
public sealed record PowerPole : Prop
{
    private const float Height = 9.5f;

    /// <summary>The points that its two wires hang from.</summary>
    public static readonly Vector3[] Insulators = [new(-1, Height - 0.5f, 0), new(1, Height - 0.5f, 0)];

    public override void Build(MeshBuilder builder, int seed) => builder.Pole(Height);

    public override IEnumerable<SceneObject> Solids() => [Solid.Block(0.3f, Height, 0.3f)];
}
