using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A lamp on a tall pole, with its arm along +z. It stands in a snow bank or in the border.</summary>
public sealed record LampMast : Prop
{
    private static readonly Vector3 Bulb = new(0, 9.5f, 3.6f);

    public override IEnumerable<BakedLamp> Lamps => [new(Bulb, Reach: 17, Strength: 1.8f) { HasBeam = true }];

    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Lamp(Bulb, new(0, Bulb.Y + 0.6f, 1), new(0, Bulb.Y - 0.3f, 0));
        builder.Surface = StationKit.Frame;
        builder.Lathe([new(0.2f, 0), new(0.1f, Bulb.Y - 0.2f)], 0, 6);
    }

    public override IEnumerable<SceneObject> Solids() => [Solid.Block(0.3f, Bulb.Y, 0.3f)];
}
