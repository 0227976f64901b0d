using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A map's border along x, with its inside towards +z: the edge of the ploughed ground, and a snow fence on top.</summary>
public sealed record SnowWall(float Length) : StationProp
{
    private const float Depth = 4, UnseenHeight = 30, Bay = 4.5f;

    public override IEnumerable<Vector2[]> Outlines => [Cover.Rectangle(Length, 1, z: -0.5f)];

    public override void Build(MeshBuilder builder, int seed)
    {
        int steps = (int)(Length / (IsNear(builder) ? 2.2f : 5));
        float end = Length / 2 + 1;
        var face = Enumerable.Range(1, steps - 1).Select(i => (new Vector2(end * (1 - 2f * i / steps), 0), Vector2.UnitY));

        // The ends show while the camera looks through the next wall. They lean back like the face, so that the top does not stick out.
        SnowBank.CutFace(
            builder,
            [(new(end, -2), new(1, 0)), (new(end, 0), new(1, 1)), .. face, (new(-end, 0), new(-1, 1)), (new(-end, -2), new(-1, 0))],
            seed);

        var random = new RandomSource(seed);
        for (float x = -Length / 2 + Bay / 2; x <= Length / 2 - Bay / 2; x += Bay)
        {
            if (random.Chance(0.2f))
                continue;

            using var _ = builder.At(x, 4.2f, -2.8f, pitch: random.Range(-14, -3f), roll: random.Range(-3, 3f));
            builder.Surface = Surfaces.Timber.Tint(0x4c4038);
            builder.Both(_ => builder.Bar(0.1f, 3, [new(Bay / 2 - 0.4f, -0.3f, 0), new(Bay / 2 - 0.4f, 2.7f, 0)]));
            for (int board = 0; board < 4; board++)
                builder.Panel(0, 0.9f + board * 0.48f, 0.12f, Bay - 0.2f, 0.27f,
                    Surfaces.Timber.Tint(Rgb.Mix(0x54463c, 0x857260, random.Value())));
        }
    }

    // What flies higher than the snow meets an invisible wall.
    public override IEnumerable<SceneObject> Solids() =>
    [
        Solid.Block(Length + Depth, Cover.Height + 0.3f, Depth, z: -Depth / 2),
        Solid.Block(Length + Depth * 2, UnseenHeight, Depth, z: -Depth / 2, layer: Layers.NavigationObstacle),
    ];
}
