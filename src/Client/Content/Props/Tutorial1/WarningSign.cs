using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A board on two posts that is read from +z.</summary>
public sealed record WarningSign(string Text) : Prop
{
    private float Width => Text.Length * 0.36f + 0.5f;

    public override void Build(MeshBuilder builder, int seed)
    {
        using var _ = builder.At(0, 0, 0, roll: 4);
        builder.Surface = Surfaces.Timber;
        builder.Both(_ => builder.Box(Width / 2 - 0.3f, 0.9f, -0.12f, 0.16f, 2.8f, 0.16f));
        builder.Surface = Surfaces.Enamel.Tint(0xe6dcc0);
        builder.Box(0, 1.85f, 0, Width, 1.1f, 0.1f);
        builder.Stencil(Text, 0, 2.02f, 0.06f, 0.44f, Surfaces.Dark);
        builder.Stripes(0, 1.52f, 0.06f, Width - 0.3f, 0.24f, 6, Surfaces.Dark);
    }

    public override IEnumerable<SceneObject> Solids() => [Solid.Block(Width, 2.4f, 0.3f)];
}
