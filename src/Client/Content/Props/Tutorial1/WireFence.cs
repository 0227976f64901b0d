using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Posts and two wires along x. It stops vehicles, but hides nothing and lets shots through.</summary>
public sealed record WireFence(float Length) : Prop
{
    private const float UnseenHeight = 3;

    public override void Build(MeshBuilder builder, int seed)
    {
        var random = new RandomSource(seed);
        builder.Surface = Surfaces.Timber.Tint(0x7d6c56);
        using (builder.At(-Length / 2, 0, 0, pitch: random.Range(-7, 7f), roll: random.Range(-6, 6f)))
            builder.Box(0, 0.4f, 0, 0.18f, 1.8f, 0.18f);
        builder.Surface = Surfaces.Rust;
        foreach (float y in (float[])[0.55f, 1.05f])
            builder.Bar(0.025f, 3, [new(-Length / 2, y, 0), new(0, y - 0.1f, 0), new(Length / 2, y, 0)]);
    }

    public override IEnumerable<SceneObject> Solids() => [Solid.Block(Length + 0.4f, UnseenHeight, 0.6f, layer: Layers.NavigationObstacle)];
}
