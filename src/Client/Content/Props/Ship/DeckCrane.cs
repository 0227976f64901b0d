/*
 * Models a salvage crane in two halves on one MeshBuilder. Build makes the fixed carrier with its
 * wheels and striped ends, then opens a frame on top of it, turned by Slew, in which Upperworks
 * makes turntable, cab, mast and boom. Shapes that are given no colour take the builder's current
 * Surface, so each has to follow the line that sets it. Solids describes the crane separately, by
 * two plain blocks.
 */
using Brakmoor.Engine.Modelling;
using static Brakmoor.Client.Content.ShipPaint;

namespace Brakmoor.Client.Content;

/// <summary>A salvage crane on six wheels. Slew turns its boom from +z, in degrees.</summary>
public sealed record DeckCrane(uint Colour, float Slew) : Prop
{
    private const float Width = 5.6f, Length = 11.6f, Bed = 2.6f;

    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Grain = 0.25f;
        builder.Slab(Soot, 0, 1.1f, 0, Width - 2, 1.2f, Length - 1);
        builder.Surface = Coat(Colour);
        builder.Box(0, Bed - 0.3f, 0, Width, 0.6f, Length, bevel: 0.08f);
        builder.Both(_ =>
        {
            foreach (float z in (float[])[-3.9f, -1.6f, 3.6f])
                builder.Wheel(Width / 2 - 0.55f, z, 1, 1, Colour);
            builder.Slab(Slate, Width / 2 - 0.5f, 1.3f, 1, 1, 1.2f, 2.2f);
        });
        foreach (int yaw in (int[])[0, 180])
        {
            using var _ = builder.At(0, 0, 0, yaw: yaw);
            builder.Slab(Slate, 0, 1.3f, Length / 2 - 0.25f, Width, 1.5f, 0.5f);
            builder.Hazard(0, 1.3f, Length / 2 + 0.02f, Width, 0.9f);
        }

        // The frame puts the origin on top of the carrier, so heights in Upperworks count from
        // Bed: the boom's head at 20 stands 22.6 above the deck.
        using (builder.At(0, Bed, 0, yaw: Slew))
            Upperworks(builder);
        builder.Grain = 0.5f;
    }

    /// <summary>
    /// Neither block turns with Slew, and the boom has none. The second is 6 high and covers the
    /// cab.
    /// </summary>
    public override IEnumerable<SceneObject> Solids() => [Solid.Block(Width, Bed, Length), Solid.Block(Width - 1, Bed + 3.4f, 7)];

    private void Upperworks(MeshBuilder builder)
    {
        Vector3 heel = new(0, 2, 1.6f), head = new(0, 20, 19), mast = new(0, 8, -2.4f), hook = new(0, 11, 19);
        builder.Surface = Coat(Soot);
        builder.Drum(Axis.Y, 0, 0.25f, 0, 2, 0.5f, bevel: 0, sides: 12);
        builder.Surface = Coat(Colour);
        builder.Taper(0, 1.8f, -0.8f, 4, 2.6f, 5.6f, 3.7f, 4.8f, bevel: 0.12f);
        builder.Slab(Slate, 0, 1.5f, -4, 4.2f, 1.8f, 1.1f);
        builder.Both(_ =>
        {
            builder.Slab(White, 1.5f, 1.1f, 2.7f, 1.4f, 1.2f, 1.7f);
            builder.Slab(White, 1.5f, 2.85f, 2.6f, 1.5f, 0.14f, 1.7f);
            builder.Surface = Surfaces.Glass.Tint(0x1d4650);
            builder.Taper(1.5f, 2.25f, 2.7f, 1.35f, 1.1f, 1.65f, 1.3f, 1.3f, -0.15f, bevel: 0);
            builder.Strut(Colour, 0.15f, new(1.3f, 3, 0.8f), mast, new(1.3f, 3, -3));
            // The rope goes from the mast over the boom's head and straight down, since hook
            // shares the head's x and z. Moving one means moving the other.
            builder.Strut(Soot, 0.065f, mast + Vector3.UnitX * 0.3f, head + Vector3.UnitX * 0.3f, hook + Vector3.UnitX * 0.2f);
            using (builder.At(0, 0, 0, yaw: 90))
                builder.Sheet(Coat(Soot), 1.4f, 1.8f, 1.98f, 2.2f, 1);
        });
        builder.Lattice(Colour, heel, head, 0.85f, 0.4f, bays: 12);
        builder.Slab(Colour, hook.X, hook.Y, hook.Z, 0.7f, 1.2f, 0.8f);
        builder.Strut(
            Soot, 0.13f, hook, hook + new Vector3(0, -1.4f, 0), hook + new Vector3(0, -1.8f, 0.4f), hook + new Vector3(0, -1.3f, 0.8f));
    }
}
