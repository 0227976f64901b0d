/*
 * Builds a grounded fighter: Build lofts the fuselage and canopy, and Side adds engine, wings,
 * tail and pod for one flank. Both runs Side twice, and the seed's parity decides which flank has
 * lost its folded outer wing. Solids ignores the damage and is the same for every seed.
 */
using Brakmoor.Engine.Modelling;
using static Brakmoor.Client.Content.ShipPaint;

namespace Brakmoor.Client.Content;

/// <summary>A fighter that lies on its belly with its wings folded, so that no vehicle gets under it.</summary>
public sealed record Jet(uint Colour) : Prop
{
    private const uint Skin = 0x6f7b82;

    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Grain = 0.3f;
        builder.Body(Coat(Soot), new(7.5f, 0.75f, 0.04f, 0.04f), new(6.8f, 0.82f, 0.4f, 0.4f), new(5.9f, 0.95f, 0.68f, 0.68f));
        builder.Body(Coat(Colour), new(5.9f, 0.95f, 0.68f, 0.68f), new(5.1f, 1.05f, 0.82f, 0.88f));
        // The middle's height and the half height are both 1.35 at z 0.5, which brings the belly
        // down to the ground. Raise one without the other and it floats or sinks.
        builder.Body(
            Coat(Skin), new(5.1f, 1.05f, 0.82f, 0.88f), new(3, 1.2f, 0.98f, 1.15f), new(0.5f, 1.35f, 1.15f, 1.35f),
            new(-3.5f, 1.3f, 1.2f, 1.1f), new(-6.4f, 1.3f, 0.5f, 0.5f));
        builder.Body(
            Surfaces.Glass.Tint(0x1d4650), new(5, 1.75f, 0.15f, 0.1f), new(3.9f, 2.15f, 0.56f, 0.62f), new(2.6f, 2.3f, 0.58f, 0.66f));
        builder.Body(Coat(Skin), new(2.6f, 2.3f, 0.62f, 0.7f), new(1.4f, 2.3f, 0.55f, 0.6f), new(-2.5f, 2.2f, 0.25f, 0.25f));
        // An even seed tears side 1, an odd one side -1, so just one wing is torn.
        builder.Both(side => Side(builder, isTorn: side == (seed % 2 == 0 ? 1 : -1)));
        builder.Grain = 0.5f;
    }

    /// <summary>
    /// A low, wide shape for the wings and a higher, narrow one for the fuselage.
    /// </summary>
    public override IEnumerable<SceneObject> Solids() =>
    [
        Airframe.Outline(1.6f, new(0.3f, 7.4f), new(3.2f, 0.4f), new(3.2f, -3.6f), new(2.9f, -7.2f)),
        Airframe.Outline(2.7f, new(0.6f, 4.5f), new(1.8f, 1), new(1.8f, -6.5f)),
    ];

    private void Side(MeshBuilder builder, bool isTorn)
    {
        using (builder.At(1.25f, 0, 0))
        {
            builder.Body(Coat(Skin), new(2.3f, 1, 0.62f, 0.78f), new(0, 1, 0.78f, 0.95f), new(-4.2f, 1, 0.75f, 0.9f));
            builder.Body(Coat(Red), new(2.6f, 1, 0.6f, 0.75f), new(2.3f, 1, 0.63f, 0.79f));
            builder.Body(Surfaces.Dark, new(2.63f, 1, 0.48f, 0.62f), new(2.4f, 1, 0.48f, 0.62f));
            builder.Body(Surfaces.Rust, new(-4.2f, 1, 0.75f, 0.9f), new(-5.9f, 1, 0.72f, 0.76f));
            builder.Surface = Surfaces.Gunmetal;
            builder.Pipe(Axis.Z, 0, 1, -6.4f, 0.66f, 0.52f, 1.1f, bevel: 0, sides: 10);
        }

        builder.Wing(Skin, new(1.3f, 1.6f, 2), 6.2f, new(3.2f, 1.4f, 0.1f), 3.8f);
        builder.Wing(Skin, new(1.7f, 1.2f, -4.6f), 2.3f, new(3, 1.1f, -6.1f), 1.1f);
        builder.Wing(Skin, new(1.3f, 1.7f, -3), 3.3f, new(1.65f, 3.4f, -4.6f), 2.2f);
        // Continues the fin from the tip point and chord of the line above, so the two must agree.
        builder.Wing(Colour, new(1.65f, 3.4f, -4.6f), 2.2f, new(1.95f, 4.9f, -6), 1.2f);
        using (builder.At(2.7f, 0, 0))
            builder.Body(
                Coat(Grey), new(1.5f, 0.6f, 0.05f, 0.05f), new(0.3f, 0.55f, 0.45f, 0.5f),
                new(-2.4f, 0.55f, 0.45f, 0.5f), new(-3.8f, 0.6f, 0.1f, 0.1f));

        if (isTorn)
        {
            // Bent spars stick out at the fold; they get shorter towards the tail, with tops from
            // 3.04 down to 1.92.
            foreach (float z in (float[])[-0.4f, -1.4f, -2.4f, -3.2f])
                builder.Strut(RustStain, 0.08f, new(3.15f, 1.4f, z), new(3, 3.2f + z * 0.4f, z - 0.4f));
            return;
        }

        // Starts at the inner wing's tip with the same chord of 3.8 and rises almost straight up,
        // which is the fold.
        builder.Wing(Skin, new(3.15f, 1.45f, 0.1f), 3.8f, new(3.1f, 3.7f, -1.5f), 2.3f);
        builder.Wing(Colour, new(3.1f, 3.7f, -1.5f), 2.3f, new(3.08f, 4.4f, -2), 1.8f);
        // The folded wing's outer surface is near 3.27 at this height, so 3.3 keeps the badge in
        // front of it.
        builder.Badge(Colour, 3.3f, 2.5f, -1.9f, 1.05f);
    }
}
