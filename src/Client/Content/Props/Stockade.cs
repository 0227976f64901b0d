using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A map's border along x, with its inside towards +z: logs between posts, here and there patched with tin.</summary>
/// <param name="HasGate">Adds a closed gate in the middle, where a road leaves the map.</param>
public sealed record Stockade(float Length, bool HasGate) : Prop
{
    private const float Height = 2.6f, LogRadius = Height / 8, GateWidth = 9, Depth = 3, UnseenHeight = 30;

    private static readonly uint[] TinColours = [0x76898c, 0x8d5a40, 0x9aa09a, 0x5f7466];

    public override void Build(MeshBuilder builder, int seed)
    {
        var random = new RandomSource(seed);
        float start = HasGate ? GateWidth / 2 : 0;
        int bays = (int)MathF.Ceiling((Length / 2 - start) / 7);
        float bay = (Length / 2 - start) / bays;
        builder.Both(_ =>
        {
            for (int i = 0; i < bays; i++)
            {
                using (builder.At(start + (i + 0.5f) * bay, 0, 0))
                    Bay(builder, bay, random);
            }
            Post(builder, Length / 2, Height + 0.7f);
        });
        if (HasGate)
            Gate(builder);
        builder.Variety = 0;
    }

    // Thick, so that nothing is pushed through. An invisible wall continues above the logs.
    public override IEnumerable<SceneObject> Solids() =>
    [
        Solid.Block(Length + 2, Height, LogRadius * 2),
        Solid.Block(Length + Depth * 2, UnseenHeight, Depth, z: LogRadius - 0.05f - Depth / 2, layer: Layers.NavigationObstacle),
    ];

    private static void Bay(MeshBuilder builder, float width, RandomSource random)
    {
        Post(builder, -width / 2, Height + random.Range(0.3f, 0.7f));
        if (random.Chance(0.22f))
        {
            for (int sheet = 0; sheet < 4; sheet++)
            {
                float top = Height + random.Range(-0.1f, 0.25f), x = (sheet - 1.5f) * width / 4;
                builder.Surface = Surfaces.TinRoof.Tint(random.Pick(TinColours));
                builder.Box(x, top / 2 - 0.2f, sheet % 2 * 0.06f, width / 4, top + 0.4f, 0.2f, bevel: 0);
            }
            builder.Surface = Surfaces.Timber;
            builder.Box(0, 0.7f, 0.2f, width, 0.18f, 0.14f, bevel: 0);
            builder.Box(0, 2, 0.2f, width, 0.18f, 0.14f, bevel: 0);
            return;
        }

        for (int log = 0; log < 4; log++)
        {
            builder.Surface = Surfaces.Bark.Tint(Rgb.Mix(0x6b5140, 0x93785a, random.Value()));
            using (builder.At(0, (log * 2 + 0.9f) * LogRadius, 0, roll: log % 2 == 0 ? 90 : -90))
                builder.Lathe([new(LogRadius * 1.2f, -width / 2), new(LogRadius * 1.04f, width / 2)], 0, IsNear(builder) ? 6 : 4);
        }
    }

    private static void Post(MeshBuilder builder, float x, float height)
    {
        builder.Surface = Surfaces.Bark;
        builder.Variety = 0.2f;
        using var _ = builder.At(x, 0, 0);
        int sides = IsNear(builder) ? 6 : 4;
        builder.Lathe([new(0.42f, -0.5f), new(0.38f, height)], 0, sides);
        builder.Surface = Surfaces.FreshWood;
        builder.Lathe([new(0.38f, height), new(0, height + 0.35f)], 0, sides);
    }

    private static void Gate(MeshBuilder builder)
    {
        const float half = GateWidth / 2, lintel = 6.2f;
        builder.Both(_ =>
        {
            Post(builder, half, lintel + 0.9f);
            builder.Surface = Surfaces.Timber.Tint(0x907050);
            for (float x = 0.26f; x < half - 0.2f; x += 0.5f)
                builder.Box(x, 1.6f, 0, 0.47f, 3.1f, 0.16f, bevel: 0);
            builder.Surface = Surfaces.Rust;
            builder.Bar(0.1f, 4, [new(half, 0.5f, 0.14f), new(0.1f, 0.5f, 0.14f), new(half, 2.8f, 0.14f), new(0.1f, 2.8f, 0.14f)]);
        });

        builder.Surface = Surfaces.Dark;
        builder.Variety = 0;
        builder.Box(0, 1.6f, 0.22f, GateWidth - 1, 0.5f, 0.13f, bevel: 0);
        builder.Stripes(0, 1.6f, 0.295f, GateWidth - 1.2f, 0.42f, 12, Surfaces.Enamel);
        using (builder.At(0, lintel, 0, yaw: 90))
            builder.Log(Vector3.Zero, 0.36f, GateWidth + 2.4f);
    }
}
