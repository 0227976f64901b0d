/*
 * Stacks its levels on one centre line, each placed from the heights of those beneath. Build draws
 * the mesh and Solids returns the blocks that stand for it, and both read the same four sizes, so
 * a change to one constant moves both. HasWheel changes only what stands on top of the core.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A plinth with lanterns at two corners. It carries the miners' obelisk, or a winding wheel.</summary>
public sealed record Monument(bool HasWheel) : Prop
{
    private const float Side = 3.4f, Height = 1.5f, Core = 1.7f, CoreHeight = 3.2f;

    public override Vector2 Footing => new(Side / 2);

    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Surface = Masonry.Stone.Tint(0x948e80);
        builder.Box(0, Height / 2, 0, Side, Height, Side, bevel: 0);
        builder.Surface = Facades.Dressing;
        builder.Box(0, 0.15f, 0, Side + 0.4f, 0.3f, Side + 0.4f, 0.04f);
        builder.Box(0, Height, 0, Side + 0.25f, 0.22f, Side + 0.25f, 0.04f);
        builder.Box(0, (Height + CoreHeight) / 2, 0, Core, CoreHeight - Height, Core, 0.04f);
        builder.Box(0, CoreHeight, 0, Core + 0.3f, 0.2f, Core + 0.3f, 0.04f);
        if (HasWheel)
        {
            builder.Surface = Surfaces.Enamel.Tint(0x84402e);
            builder.Sheave(new(0, CoreHeight + 1.4f, 0), 1.45f, spokes: 10);
        }
        else
        {
            // The centre is half of 3.8 above the core, so the shaft runs from 3.2 to 7.0. The
            // point starts there at the same 0.65 width and ends at 7.6.
            builder.Taper(0, CoreHeight + 1.9f, 0, 1.15f, 3.8f, 1.15f, 0.65f, 0.65f, bevel: 0.03f);
            builder.Taper(0, CoreHeight + 4.1f, 0, 0.65f, 0.6f, 0.65f, 0.02f, 0.02f, bevel: 0);
        }

        for (int side = 0; side < 4; side++)
        {
            using var _ = builder.At(0, 0, 0, yaw: side * 90);
            builder.Surface = new Surface(0x40584e, Gloss: 0.4f);
            builder.Panel(0, 2.35f, Core / 2 + 0.02f, 1.1f, 0.95f);
            // Panels go on all four faces, but lanterns only on turns 0 and 2, which are opposite
            // corners.
            if (side % 2 == 1)
                continue;

            builder.Surface = Facades.Iron;
            builder.Bar(0.07f, 4, [new(1.45f, Height, 1.45f), new(1.45f, 3.9f, 1.45f)]);
            using (builder.At(1.45f, 4.1f, 1.45f))
                builder.Lantern();
        }
    }

    /// <summary>
    /// The inner block ends at 4.7, so the upper part of the obelisk is not solid.
    /// </summary>
    public override IEnumerable<SceneObject> Solids() =>
        [Solid.Block(Side, Height + 0.1f, Side), Solid.Block(Core, CoreHeight + 1.5f, Core)];
}
