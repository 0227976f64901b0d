using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A narrow-gauge tipper wagon along z, loaded with sand.</summary>
public sealed record Tipper(uint Colour) : Prop
{
    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Surface = Surfaces.Dark;
        builder.Box(0, 0.55f, 0, 1.2f, 0.2f, 2.9f, bevel: 0);
        builder.Drum(Axis.X, 0, 0.35f, 0.8f, 0.35f, 1.4f, bevel: 0, sides: 8);
        builder.Drum(Axis.X, 0, 0.35f, -0.8f, 0.35f, 1.4f, bevel: 0, sides: 8);
        builder.Surface = Surfaces.Rust.Tint(Colour);
        builder.Taper(0, 1.25f, 0, 0.6f, 1.2f, 2.1f, 2, 2.4f, bevel: 0.03f);
        builder.Box(0, 1.85f, 0, 2.14f, 0.14f, 2.54f, bevel: 0);
        builder.Surface = Surfaces.Rock.Tint(0xb8986a);
        builder.Taper(0, 2.1f, 0, 1.85f, 0.4f, 2.25f, 0.4f, 0.8f, bevel: 0);
    }

    public override IEnumerable<SceneObject> Solids() => [Solid.Block(2, 1.9f, 2.9f)];
}
