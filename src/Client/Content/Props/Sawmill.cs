using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A long bench along z, on which a log runs into a circular saw.</summary>
public sealed record SawBench : Prop
{
    private const float Width = 1.9f, Length = 13, Height = 1.45f, Blade = 1.25f;
    private const int Teeth = 18;

    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Surface = Surfaces.Enamel.Tint(0x4b5a3a);
        builder.Box(0, Height / 2 - 0.1f, 0, Width - 0.2f, Height - 0.2f, Length - 0.2f, 0.04f);
        builder.Surface = Surfaces.Gunmetal;
        builder.Box(0, Height - 0.1f, 0, Width, 0.2f, Length, 0.03f);
        for (float z = -6; z <= 6; z += 2)
            builder.Box(0, Height / 2, z, Width, Height - 0.1f, 0.16f, bevel: 0);

        builder.Surface = Surfaces.Steel with { Metal = 0.4f };
        builder.Extrude(Axis.X, [.. Enumerable.Range(0, Teeth * 2).Select(Tooth)], -0.07f, 0.07f, bevel: 0);
        builder.Surface = Surfaces.Enamel;
        builder.Drum(Axis.X, 0, Height + 0.25f, 0, 0.3f, 0.5f, sides: 10);
        builder.Log(new Vector3(0, Height + 0.45f, -3.6f), 0.45f, 5.4f);
        builder.Surface = Surfaces.FreshWood;
        builder.Both(_ => builder.Box(0.35f, Height + 0.1f, 3.9f, 0.5f, 0.2f, 4.6f, bevel: 0));

        static Vector2 Tooth(int corner)
        {
            var (sine, cosine) = float.SinCosPi((corner / 2 * 2 + corner % 2 * 0.3f) / Teeth);
            return new Vector2(cosine, sine) * Blade * (corner % 2 == 0 ? 0.85f : 1) + Vector2.UnitY * (Height + 0.25f);
        }
    }

    public override IEnumerable<SceneObject> Solids() => [Solid.Block(Width, Height, Length)];
}

/// <summary>The tall iron cone in which a mill burns its waste.</summary>
public sealed record Burner : Prop
{
    public const float Height = 13;

    private const float Radius = 4, TopRadius = 1.7f, Plinth = 1.6f, Rim = Height - 1.3f;
    private const int Sides = 14, Rows = 4;

    public override Vector2 Footing => new(Radius * 0.8f);

    public override void Build(MeshBuilder builder, int seed)
    {
        var random = new RandomSource(seed);
        builder.Surface = Surfaces.Concrete;
        builder.Lathe([new(Radius, -0.4f), new(Radius, Plinth), new(Radius - 0.4f, Plinth)], 0, Sides);
        for (int row = 0; row < Rows; row++)
        {
            Vector2 low = Wall(row), high = Wall(row + 1);
            builder.Surface = Surfaces.Rust.Tint(Rgb.Mix(0x8b4a2b, 0x4a3a34, (row + random.Value()) / Rows));
            builder.Lathe([low + new Vector2(0.07f, 0), high], 0, Sides);
        }

        builder.Surface = Surfaces.Dark;
        Vector2[] dome = [new(TopRadius, Rim), new(TopRadius + 0.2f, Rim + 0.1f), new(TopRadius * 0.8f, Height - 0.4f), new(0, Height)];
        builder.Lathe(dome, 0, Sides);
        for (int rib = 0; rib < Sides / 2; rib++)
        {
            using var _ = builder.At(0, 0, 0, yaw: rib * 720f / Sides);
            builder.Surface = Surfaces.Gunmetal;
            builder.Bar(0.1f, 4, [new(0, Plinth, Wall(0).X + 0.08f), new(0, Rim, TopRadius + 0.05f)]);
            builder.Box(0, 0.75f, Radius - 0.1f, 1.1f, 0.7f, 0.3f, bevel: 0);
            builder.Surface = Surfaces.Ember with { Glow = 0.25f };
            builder.Box(0, 0.75f, Radius - 0.08f, 0.8f, 0.2f, 0.3f, bevel: 0);
        }

        static Vector2 Wall(int row) => Vector2.Lerp(new(Radius - 0.3f, Plinth), new(TopRadius, Rim), (float)row / Rows);
    }

    public override IEnumerable<SceneObject> Solids() =>
        [Solid.Hull([.. Solid.Ring(Radius, -1, 12), .. Solid.Ring(Radius, Plinth, 12), .. Solid.Ring(TopRadius, Height - 0.5f, 6)])];
}
