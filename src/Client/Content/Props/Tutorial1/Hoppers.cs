/*
 * Builds three silos from one method, each in its own frame, and then lays a gallery with a roof
 * across their tops. Silo takes an index that picks the colour and gives the painted number, from
 * 1 up.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Three sand silos on legs in a row along x, with a gallery on top.</summary>
public sealed record Hoppers : Prop
{
    private const float Radius = 2.7f, Apart = 5.8f, Waist = 6.5f, Top = 13;

    private static readonly uint[] Colours = [0xcfc6ae, 0x8a6444, 0xc2bca8];

    public override Vector2 Footing => new(Apart + Radius, Radius);

    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Grain = 0.2f;
        // The number of colours sets the number of silos, but silo - 1 centres just three. A
        // fourth would also need a new offset, gallery and Footing.
        for (int silo = 0; silo < Colours.Length; silo++)
        {
            using (builder.At((silo - 1) * Apart, 0, 0))
                Silo(builder, silo);
        }
        builder.Surface = Surfaces.TinRoof.Tint(0x47767a);
        // Spans 13.7 to 16.1. The silo caps peak at 13.9, so they run into its floor and leave no
        // gap.
        builder.Box(0, Top + 1.9f, 0, Apart * 2.6f, 2.4f, 3, 0.05f);
        builder.Surface = Surfaces.Rust;
        builder.Taper(0, Top + 3.5f, 0, Apart * 2.7f, 0.8f, 3.8f, Apart * 2.7f, 0.2f, bevel: 0);
        builder.Stencil("BRAKMOOR SAND", 0, Top + 1.9f, 1.53f, 1.3f, Surfaces.Enamel.Tint(0xe6dcc0));
        builder.Grain = 0.5f;
    }

    public override IEnumerable<SceneObject> Solids() => [Solid.Block(Footing.X * 2, Top, Footing.Y * 2)];

    private static void Silo(MeshBuilder builder, int silo)
    {
        builder.Surface = Surfaces.Enamel.Tint(Colours[silo]);
        builder.Lathe([new(0.5f, 3), new(Radius, Waist), new(Radius, Top), new(0, Top + 0.9f)], 0, 16);
        builder.Stencil($"{silo + 1}", 0, 10, Radius + 0.03f, 1.7f, Surfaces.Dark);
        builder.Surface = Surfaces.Rust;
        foreach (float y in (float[])[Waist, 8.4f, 11.6f, Top])
            builder.Lathe([new(Radius + 0.08f, y - 0.12f), new(Radius + 0.08f, y + 0.12f)], 0, 16);
        // One leg and one pair of crossed braces, turned four times, make the whole trestle.
        for (int side = 0; side < 4; side++)
        {
            using var _ = builder.At(0, 0, 0, yaw: side * 90);
            builder.Surface = Surfaces.Rust;
            // Reaches from -0.5 to 7, half a unit above the waist. There the inner edge of the
            // leg, about 2.57 from the axis, cuts into the shell of 2.7 and looks joined to it.
            builder.Box(2, Waist / 2, 2, 0.36f, Waist + 1, 0.36f, bevel: 0);
            builder.Bar(0.09f, 3, [new(2, 1.4f, 2), new(-2, Waist - 0.6f, 2)]);
            builder.Bar(0.09f, 3, [new(-2, 1.4f, 2), new(2, Waist - 0.6f, 2)]);
        }
        builder.Surface = Surfaces.Concrete;
        // Its top is at 1.4, where the braces start.
        builder.Box(0, 0.4f, 0, Apart - 0.4f, 2, Radius * 2, 0.08f);
    }
}
