/*
 * Builds the truck in two frames: wheels, chassis and cab in that of the prop, then the load body
 * in one that is tipped about its rear hinge. The order matters, since the raised frame lasts to
 * the end of Build and the chassis takes over the paint that the wheels leave on the builder.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A quarry truck along z that was left with its body raised.</summary>
public sealed record Dumper(uint Colour) : Prop
{
    public override Vector2 Footing => new(2.7f, 4.6f);

    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Both(_ =>
        {
            foreach (float z in (float[])[-2.2f, 2.5f])
            {
                builder.Surface = Surfaces.Rubber;
                builder.Drum(Axis.X, 2, 1.25f, z, 1.45f, 1.3f, bevel: 0.2f, sides: 12);
                builder.Surface = Surfaces.Enamel.Tint(Colour);
                builder.Drum(Axis.X, 2.1f, 1.25f, z, 0.7f, 1.2f, bevel: 0, sides: 8);
            }
        });
        // This box and the next two take the Surface last set for the wheel hubs, so they must
        // come after them.
        builder.Box(0, 2, 0.4f, 2.7f, 1.6f, 8, 0.1f);
        builder.Box(0, 2.95f, 3.1f, 5.2f, 0.3f, 3, 0.05f);
        builder.Box(-1.4f, 3.9f, 3, 2, 1.7f, 2, 0.1f);
        builder.Vent(Axis.Z, 0, 2, 4.41f, 2, 1.1f, 4, Surfaces.Gunmetal);
        builder.Surface = Surfaces.Glass;
        builder.Box(-1.4f, 4.15f, 3.15f, 2.06f, 0.75f, 1.8f, bevel: 0);
        builder.Surface = Surfaces.Steel;
        // The upper end lies within the floor of the raised body: 3 in front of the hinge, a pitch
        // of 32 degrees lifts the floor to about 4.8 to 5. A change of pitch or hinge has to move
        // this end too.
        builder.Bar(0.18f, 5, [new(0, 2.6f, 0.8f), new(0, 5, -0.4f)]);
        using var raised = builder.At(0, 2.9f, -3.4f, pitch: -32);
        builder.Surface = Surfaces.Rust.Tint(0x64462f);
        builder.Box(0, 0.1f, 2, 4.6f, 0.25f, 6.4f, bevel: 0);
        builder.Box(0, 1.1f, 5.2f, 4.8f, 2.2f, 0.25f, bevel: 0);
        builder.Box(0, 2.2f, 6.2f, 4.8f, 0.2f, 2.2f, bevel: 0);
        builder.Both(_ =>
        {
            builder.Extrude(Axis.X, [new(-1.2f, 0), new(5.2f, 0), new(5.2f, 2.1f), new(0.2f, 1.6f)], 2.2f, 2.4f, bevel: 0);
            for (float z = 0.6f; z < 5; z += 1.3f)
                builder.Box(2.48f, 0.8f, z, 0.2f, 1.6f, 0.28f, bevel: 0);
        });
    }

    public override IEnumerable<SceneObject> Solids() => [Solid.Block(Footing.X * 2, 4, Footing.Y * 2)];
}
