/*
 * Builds a parked helicopter from lofted bodies, nose to tail, then adds fin, folded rotor, tail
 * rotor, work stand and a red chest. Side makes the float, door and windows of one flank and is
 * run through Both for the two of them. Solids wraps the hull in one upright shape, made from half
 * an outline that Airframe.Outline mirrors.
 */
using Brakmoor.Engine.Modelling;
using static Brakmoor.Client.Content.ShipPaint;

namespace Brakmoor.Client.Content;

/// <summary>A rescue helicopter on its floats, with its blades folded back and a work stand under its tail.</summary>
public sealed record Helicopter(uint Colour) : Prop
{
    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Grain = 0.3f;
        builder.Body(Coat(Soot), new(6.6f, 1.1f, 0.3f, 0.3f), new(6.1f, 1.15f, 0.9f, 0.8f));
        builder.Body(
            Surfaces.Glass.Tint(0x1d4650), new(5.9f, 1.9f, 0.7f, 0.3f), new(4.9f, 2.25f, 1.3f, 0.95f), new(3.6f, 2.3f, 1.45f, 1.05f));
        builder.Body(
            Coat(Colour), new(6.1f, 1.15f, 0.9f, 0.8f), new(4.8f, 1.3f, 1.45f, 1.15f), new(3.5f, 1.8f, 1.65f, 1.7f),
            new(-1, 1.8f, 1.65f, 1.7f), new(-3, 2.3f, 0.8f, 0.95f));
        // Starts and ends on the same ribs as its neighbours, so the colour changes without a step
        // or gap. Change a shared rib in both bodies.
        builder.Body(Coat(White), new(-3, 2.3f, 0.8f, 0.95f), new(-4.6f, 2.45f, 0.6f, 0.72f));
        builder.Body(Coat(Colour), new(-4.6f, 2.45f, 0.6f, 0.72f), new(-7, 2.7f, 0.3f, 0.4f));
        builder.Body(
            Coat(Slate), new(3.4f, 3.6f, 0.7f, 0.35f), new(2.2f, 3.7f, 1.1f, 0.65f), new(-0.6f, 3.6f, 0.95f, 0.6f),
            new(-2, 3.2f, 0.3f, 0.3f));
        builder.Wing(Colour, new(0, 2.6f, -5.6f), 1.5f, new(0, 5, -6.9f), 0.9f);
        builder.Strut(Soot, 0.3f, new(0, 4, 1.2f), new(0, 4.9f, 1.2f));
        // Five blades fan out from -18 to 18 degrees. Each slab is centred half its length behind
        // the hub, so it starts at the hub and points aft.
        for (int blade = -2; blade <= 2; blade++)
        {
            using (builder.At(0, 4.8f, 1.2f, pitch: -4, yaw: blade * 9))
                builder.Slab(Soot, 0, 0, -3.9f, 0.5f, 0.08f, 7.8f);
        }
        // Two bars through one hub, 90 degrees apart, make four blades.
        foreach (int roll in (int[])[25, 115])
        {
            using (builder.At(0.3f, 4.6f, -7.1f, pitch: roll))
                builder.Slab(White, 0, 0, 0, 0.06f, 2.4f, 0.26f);
        }

        builder.Both(_ => Side(builder));
        using (builder.At(0, 0, -5.6f))
            builder.Crate(1.8f);
        builder.Slab(Red, 0, 0.7f, -3.4f, 1.9f, 1.4f, 1.4f);
        builder.Grain = 0.5f;
    }

    /// <summary>
    /// Reaches 3.4 up, so the rotor and most of the fin are outside it.
    /// </summary>
    public override IEnumerable<SceneObject> Solids() =>
        [Airframe.Outline(3.4f, new(0.8f, 6.5f), new(2.6f, 2.4f), new(2.6f, -1.4f), new(0.9f, -6.6f))];

    private void Side(MeshBuilder builder)
    {
        using (builder.At(2, 0, 0))
            builder.Body(
                Coat(White), new(2.8f, 0.7f, 0.1f, 0.1f), new(1.9f, 0.62f, 0.6f, 0.62f),
                new(-0.6f, 0.62f, 0.6f, 0.62f), new(-1.8f, 0.8f, 0.1f, 0.1f));
        // In this frame x runs towards the tail, so the door at -2.5 is at z 2.5, near the nose.
        // The depth of 1.61 just clears the flank, which is flat at 1.65 × cos 15° ≈ 1.59.
        using var wall = builder.At(0, 0, 0, yaw: 90);
        builder.Sheet(Surfaces.Dark, -2.5f, 1.95f, 1.61f, 1.3f, 1.2f);
        foreach (float x in (float[])[-0.9f, 0.2f])
            builder.Sheet(Surfaces.Glass, x, 2.05f, 1.61f, 0.7f, 0.55f);
    }
}
