using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The stone head of a spoil tip, from which wagons were emptied towards +z. It is driven on.</summary>
public sealed record TipHead(float Height) : Prop
{
    private const float Width = 9.4f, Length = 11, Wall = 0.6f, UnseenHeight = 2;

    /// <summary>It stands at the height of its deck, so its walls reach down.</summary>
    public override void Build(MeshBuilder builder, int seed)
    {
        var random = new RandomSource(seed);
        foreach (float yaw in (float[])[0, 90, -90])
        {
            var (width, away) = yaw == 0 ? (Width, Length / 2) : (Length, Width / 2);
            using var side = builder.At(0, -Height - 0.5f, 0, yaw: yaw);
            using var face = builder.At(0, 0, away - 0.3f);
            builder.Ashlar(width, Height + 0.3f, 0x766a56, random);
        }

        (builder.Surface, builder.Variety) = (Surfaces.Timber.Tint(0x70604c), 0.2f);
        for (float x = -Width / 2 + 0.1f; x < Width / 2; x += 0.54f)
            builder.Box(x, -0.1f, random.Range(0, 0.3f), 0.54f, 0.24f, Length + 0.2f, 0.03f);
        (builder.Surface, builder.Variety) = (Surfaces.Dark, 0);
        builder.Box(0, -1, 0, Width - 0.8f, 1.6f, Length - 0.8f, bevel: 0);
        builder.Box(0, 0.16f, Length / 2, Width, 0.34f, 0.4f);
        foreach (float yaw in (float[])[0, 180])
        {
            using (builder.At(0, 0, Length / 2, yaw: yaw))
                builder.Stripes(0, 0.17f, 0.21f, Width - 0.4f, 0.28f, 12, Surfaces.Enamel);
        }
        builder.Surface = Surfaces.Rust;
        builder.Both(_ => builder.PipeRail(new(Width / 2, 0, -Length / 2), new(Width / 2, 0, 0.5f)));
    }

    // The unseen parapet keeps the vehicle on the deck, lets its shots through, and is too low to stop the camera.
    public override IEnumerable<SceneObject> Solids() =>
    [
        Solid.Box(new(0, -Height / 2, 0), new(Width, Height, Length), Layers.Terrain),
        Solid.Block(Width, UnseenHeight, Wall, z: Length / 2, layer: Layers.NavigationObstacle),
        Solid.Block(Wall, UnseenHeight, Length, x: Width / 2, layer: Layers.NavigationObstacle),
        Solid.Block(Wall, UnseenHeight, Length, x: -Width / 2, layer: Layers.NavigationObstacle),
    ];
}
