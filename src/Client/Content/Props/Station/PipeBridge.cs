using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Carries a pipe over a lane, along x, with a lamp below it. Both ends stand on other props.</summary>
public sealed record PipeBridge(float Length, uint Colour) : Prop
{
    // The camera of the tallest vehicle, 7.5 m above the ground, passes below it.
    private const float Deck = 9, Radius = 0.58f, PipeY = Deck + Radius + 0.2f;

    // With the struts beside the pipe.
    private const float LegWidth = 1.8f;

    private static readonly Vector3 Bulb = new(0, Deck - 0.75f, 0);

    public override IEnumerable<BakedLamp> Lamps => [new(Bulb, Reach: 15, Strength: 1.8f) { HasBeam = true }];

    public override void Build(MeshBuilder builder, int seed)
    {
        float half = Length / 2;
        builder.Surface = StationKit.Paint.Tint(Colour);
        builder.BentPipe(Radius, new(-half, 0, 0), new(-half, PipeY, 0), new(half, PipeY, 0), new(half, 0, 0));
        builder.Surface = StationKit.Frame;
        builder.Both(_ =>
        {
            builder.Drum(Axis.Y, half, 5, 0, Radius + 0.13f, 0.25f, bevel: 0, sides: 8);
            builder.Drum(Axis.X, half - 1.7f, PipeY, 0, Radius + 0.13f, 0.25f, bevel: 0, sides: 8);
        });
        builder.Twice(side => Truss(builder, seed + side));
        builder.Lamp(Bulb, new Vector3(0, Deck + 0.3f, 0));
    }

    public override IEnumerable<SceneObject> Solids() =>
    [
        Solid.Box(new(0, PipeY, 0), new(Length, Radius * 2, Radius * 2)),
        Solid.Block(Radius * 2, PipeY, LegWidth, x: -Length / 2),
        Solid.Block(Radius * 2, PipeY, LegWidth, x: Length / 2),
    ];

    private void Truss(MeshBuilder builder, int seed)
    {
        const float z = Radius + 0.2f, top = Deck + 1.1f;
        float half = Length / 2 - 0.5f;
        int struts = (int)(Length / 2.6f) * 2;
        builder.Surface = StationKit.Frame;
        builder.Bar(0.11f, 4,
            [new(-half, 0, z), new(-half, Deck, z), new(half, Deck, z), new(half, 0, z)]);
        builder.Bar(0.07f, 3, [new(-half + 1, top, z), new(half - 1, top, z)]);
        builder.Bar(0.065f, 3,
            [.. Enumerable.Range(0, struts + 1).Select(i => new Vector3(half * (2f * i / struts - 1), i % 2 == 0 ? Deck : top, z))]);
        builder.Icicles(new(-half, Deck - 0.08f, z), new(half, Deck - 0.08f, z), 1.3f, seed);
    }
}
