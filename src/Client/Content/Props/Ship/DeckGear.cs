/*
 * Builds six independent props for the deck and the hangar: a blast shield, a tractor, a fuel
 * tanker, an engine on a stand, a sliding door and a lift guide. Each pairs a detailed mesh from
 * Build with one plain block from Solids, and the two are kept in step by hand or by shared
 * constants. Details that repeat round a prop are made once in a frame turned by yaw or mirrored
 * with Both. Such a frame lasts until its using scope ends, so the order and nesting of the scopes
 * decide where a part lands.
 */
using Brakmoor.Engine.Modelling;
using static Brakmoor.Client.Content.ShipPaint;

namespace Brakmoor.Client.Content;

/// <summary>Raised plates along x that lean back towards -z, on rams.</summary>
public sealed record BlastShield(int Panels, uint Colour) : Prop
{
    private const float Each = 4, Height = 3.9f, Depth = 2.4f;

    public override void Build(MeshBuilder builder, int seed)
    {
        var random = new RandomSource(seed);
        for (int i = 0; i < Panels; i++)
        {
            // Centres the row on the origin: three panels stand at -4, 0 and 4, two at -2 and 2.
            // Dividing by 2f keeps the half step that an even count needs.
            using var _ = builder.At((i - (Panels - 1) / 2f) * Each, 0, 0);
            builder.Slab(Slate, 0, 0.25f, 0, Each, 0.5f, Depth);
            builder.Both(_ => builder.Strut(White, 0.15f, new(1.1f, 0.4f, -Depth / 2 + 0.1f), new(1.1f, 2.7f, 0)));
            // The plate turns about its lower front edge, between 17.5 and 22.5 degrees, so that
            // no two panels need line up. At 20 degrees its 4 units rise to 0.2 + 4 × cos 20° ≈
            // 3.96, which is where Height comes from in effect. All panels draw from one random
            // source in turn, so an extra draw here changes the look of every later panel.
            using var plate = builder.At(0, 0.2f, Depth / 2 - 0.15f, pitch: -20 + random.Range(-2.5f, 2.5f));
            builder.Slab(Colour, 0, 2, 0, Each - 0.14f, 4, 0.24f);
            builder.Sheet(Coat(Rgb.Scale(Slate, random.Range(0.8f, 1.2f))), 0, 1.65f, 0.135f, Each - 0.5f, 3);
            builder.RustRuns(Slate, 3.15f, 0.15f, Each - 0.5f, 2.8f, random);
            builder.Hazard(0, 3.6f, 0.135f, Each - 0.2f, 0.6f);
            foreach (float y in (float[])[0.9f, 1.7f, 2.5f])
                builder.Slab(Soot, 0, y, 0.17f, Each - 0.5f, 0.13f, 0.08f);
            foreach (float x in (float[])[-1.8f, -0.6f, 0.6f, 1.8f])
                builder.Slab(Rgb.Scale(Colour, 0.8f), x, 2, -0.24f, 0.16f, 3.9f, 0.26f);
            // Opened inside the plate's frame, so the stripes lean with the plate and lie on its
            // rear, outside the ribs.
            using var back = builder.At(0, 0, 0, yaw: 180);
            builder.Hazard(0, 3.7f, 0.38f, Each - 0.2f, 0.5f);
        }
    }

    /// <summary>
    /// One upright block for the whole row; it does not follow the lean of the plates.
    /// </summary>
    public override IEnumerable<SceneObject> Solids() => [Solid.Block(Panels * Each, Height, Depth)];
}

/// <summary>A low, heavy tug for aircraft.</summary>
public sealed record DeckTractor(uint Colour) : Prop
{
    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Surface = Coat(Colour);
        // A side view with points as (z, height): the bonnet is 1.5 high from z -0.4 to 2, and the
        // floor behind it is 1.15 high. The slabs at 1.15 and 1.52 below rest on these two levels,
        // so they have to move with the outline.
        Vector2[] outline =
            [new(-2.4f, 0.45f), new(2.4f, 0.45f), new(2.4f, 1.3f), new(2, 1.5f), new(-0.4f, 1.5f), new(-0.5f, 1.15f), new(-2.4f, 1.15f)];
        builder.Hull(outline, 1.1f);
        builder.Slab(Slate, 0, 1.15f, 0, 2.7f, 0.1f, 4.4f);
        builder.Slab(Soot, -0.45f, 1.6f, -1.5f, 0.7f, 0.9f, 0.2f);
        builder.Slab(Red, 0.55f, 1.55f, -1.6f, 0.7f, 0.8f, 1);
        builder.Slab(Slate, 0, 2.5f, -1.2f, 2.1f, 0.08f, 1.6f);
        builder.Strut(Soot, 0.09f, new(0.8f, 1.5f, 0.2f), new(0.8f, 2.4f, 0.2f));
        builder.Slab(Soot, 0, 1.52f, 0.8f, 1.4f, 0.08f, 1.2f);
        builder.Both(_ =>
        {
            builder.Wheel(1.1f, 1.4f, 0.55f, 0.5f, Slate);
            builder.Wheel(1.1f, -1.4f, 0.55f, 0.5f, Slate);
            builder.Strut(Colour, 0.08f, new(1, 1.2f, -0.3f), new(0.95f, 2.5f, -0.5f), new(0.95f, 2.5f, -1.9f), new(1, 1.2f, -2.2f));
        });
        foreach (int yaw in (int[])[0, 180])
        {
            using (builder.At(0, 0, 0, yaw: yaw))
                builder.Hazard(0, 0.75f, 2.42f, 2.2f, 0.45f);
        }
    }

    /// <summary>
    /// The block ends just above the bonnet, so the seat back, the posts and the roof at 2.5 rise
    /// out of it.
    /// </summary>
    public override IEnumerable<SceneObject> Solids() => [Solid.Block(2.6f, 1.6f, 4.8f)];
}

/// <summary>A fuel tank on a trailer, along z.</summary>
public sealed record FuelTanker(uint Colour) : Prop
{
    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Slab(Soot, 0, 0.85f, 0, 2.4f, 0.4f, 8.4f);
        // The ribs run from one end to the other, and the small outer ones close the tank with
        // sloping ends.
        builder.Body(
            Coat(Colour), new(3.9f, 2.1f, 0.8f, 0.6f), new(3.5f, 2.1f, 1.45f, 1.15f),
            new(-3.5f, 2.1f, 1.45f, 1.15f), new(-3.9f, 2.1f, 0.8f, 0.6f));
        foreach (float z in (float[])[-2.6f, 2.6f])
        {
            // Two ribs 0.24 apart make a hoop that stands 0.05 proud of the tank. The hatches and
            // wheels take their places from the same z, at 1.56 and 2.99 from the middle.
            builder.Body(Coat(Slate), new(z + 0.12f, 2.1f, 1.5f, 1.2f), new(z - 0.12f, 2.1f, 1.5f, 1.2f));
            builder.Strut(Slate, 0.45f, new(0, 3.1f, z * 0.6f), new(0, 3.5f, z * 0.6f));
            builder.Both(_ => builder.Wheel(1.15f, z * 1.15f, 0.62f, 0.6f, White));
        }
        foreach (int yaw in (int[])[0, 180])
        {
            using var _ = builder.At(0, 0, 0, yaw: yaw);
            builder.Ladder(0.3f, 1, 3.3f, 3.98f);
            builder.Hazard(0, 0.85f, 4.22f, 2.4f, 0.4f);
            // Turned within the outer turn, so the two passes reach +x and -x after the ends at +z
            // and -z.
            using var side = builder.At(0, 0, 0, yaw: 90);
            // Body sets its corners half a step off the axes, so the tank's flank is a flat facet.
            // With twelve sides it lies at 1.45 × cos 15° ≈ 1.40, and 1.42 keeps the letters just
            // in front of it. A wider tank needs a larger value.
            builder.Stencil("FUEL", 0, 2.1f, 1.42f, 0.58f, Coat(Red));
            builder.Slab(Red, 0, 0.75f, 1.1f, 2.4f, 0.8f, 0.6f);
        }
    }

    public override IEnumerable<SceneObject> Solids() => [Solid.Block(2.9f, 3.2f, 8.4f)];
}

/// <summary>A spare jet engine on its stand, along z.</summary>
public sealed record EngineCradle : Prop
{
    public override void Build(MeshBuilder builder, int seed)
    {
        const float axis = 1.6f;
        builder.Slab(Yellow, 0, 0.3f, 0, 2.2f, 0.3f, 5.4f);
        builder.Body(Coat(White), new(2.6f, axis, 1, 1), new(2.2f, axis, 1.1f, 1.1f), new(1, axis, 1.05f, 1.05f));
        // The dark front rib lies 0.03 ahead of the cowl's end at 2.6, or the cowl would hide it.
        builder.Body(Surfaces.Dark, new(2.63f, axis, 0.86f, 0.86f), new(2.5f, axis, 0.86f, 0.86f));
        builder.Body(Surfaces.Steel, new(2.95f, axis, 0.03f, 0.03f), new(2.6f, axis, 0.3f, 0.3f));
        builder.Body(Coat(Slate), new(1, axis, 0.8f, 0.8f), new(-1.2f, axis, 0.72f, 0.72f));
        builder.Body(Coat(0x6a5040), new(-1.2f, axis, 0.9f, 0.9f), new(-2, axis, 0.9f, 0.9f), new(-2.3f, axis, 0.75f, 0.75f));
        builder.Body(Surfaces.Dark, new(-2.3f, axis, 0.6f, 0.6f), new(-2.35f, axis, 0.3f, 0.3f), new(-2.8f, axis, 0.03f, 0.03f));
        builder.Surface = Coat(Grey);
        builder.Pipe(Axis.Z, 0, axis, -2.5f, 0.7f, 0.6f, 0.45f, bevel: 0, sides: 10);
        foreach (float z in (float[])[0.5f, -0.1f, -0.7f])
            builder.Drum(Axis.Z, 0, axis, z, 0.9f, 0.12f, bevel: 0, sides: 10);
        builder.Both(_ =>
        {
            // A zigzag that starts and ends on the base and rises twice to the height of the
            // engine's axis, at z 1.2 and -1.4.
            builder.Strut(
                Yellow, 0.11f, new(1, 0.3f, 2.2f), new(1.05f, axis, 1.2f), new(1, 0.3f, 0), new(0.95f, axis, -1.4f), new(1, 0.3f, -2.3f));
            builder.Strut(Red, 0.06f, new(0.6f, 2.3f, 1), new(0.65f, 2.35f, -0.4f), new(0.85f, 1.9f, -1.2f));
        });
    }

    public override IEnumerable<SceneObject> Solids() => [Solid.Block(2.2f, 2.5f, 5.4f)];
}

/// <summary>A leaf of the sliding door between two hangar bays, along x, from floor to roof.</summary>
public sealed record FireDoor(float Width, uint Colour, string Bay) : Prop
{
    private const float Height = Ship.Ceiling - Ship.HangarFloor, Thickness = 1;

    public override void Build(MeshBuilder builder, int seed)
    {
        // Grain belongs to the builder and outlasts this method, hence the return to 0.5 at the
        // end.
        builder.Grain = 0.16f;
        var random = new RandomSource(seed);
        builder.Slab(Colour, 0, Height / 2, 0, Width - 0.2f, Height, Thickness - 0.3f);
        builder.Both(_ => builder.Slab(Yellow, Width / 2 - 0.2f, Height / 2, 0, 0.4f, Height, Thickness));
        foreach (int yaw in (int[])[0, 180])
        {
            // The leaf is 0.7 thick, so its surface is at 0.35 and face at 0.37 clears it by 0.02.
            // The yellow edges reach 0.5 and stand further out than the markings.
            const float face = Thickness / 2 - 0.13f;
            using var _ = builder.At(0, 0, 0, yaw: yaw);
            builder.Hazard(0, 0.55f, face, Width - 0.8f, 1.1f);
            builder.RustRuns(Colour, 7.4f, face, Width - 1, 3.5f, random);
            // A leaf of 10 or less has room for the bay's own text only.
            builder.Stencil(Width > 10 ? $"BAY {Bay}" : Bay, 0, 5.3f, face + 0.03f, 2.4f, Coat(White));
            // The half turn also swaps left and right, so the doors on the two faces sit at
            // opposite ends of the leaf.
            builder.SteelDoor(Grey, Width / 2 - 2, 0.2f, face + 0.02f);
            builder.Sheet(LampGlass, Width / 2 - 2, 2.75f, face + 0.02f, 0.8f, 0.14f);
        }
        foreach (float y in (float[])[3.2f, 7.5f])
            builder.Slab(Rgb.Scale(Colour, 0.75f), 0, y, 0, Width - 0.4f, 0.3f, Thickness + 0.05f);
        builder.Grain = 0.5f;
    }

    public override IEnumerable<SceneObject> Solids() => [Solid.Block(Width, Height, Thickness)];
}

/// <summary>One of the four guides of the fallen lift; so slim that the camera does not jump in front of it.</summary>
public sealed record LiftColumn : Prop
{
    private const float Side = 1.1f, Height = Ship.Ceiling - Ship.HangarFloor;

    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Slab(White, 0, Height / 2, 0, Side - 0.3f, Height, Side - 0.3f);
        builder.Slab(Slate, 0, 1, 0, Side, 2, Side);
        builder.Taper(0, Height - 1.4f, 0, Side - 0.3f, 1.2f, Side - 0.3f, Side + 0.8f, Side + 0.8f, bevel: 0);
        for (int side = 0; side < 4; side++)
        {
            using var _ = builder.At(0, 0, 0, yaw: side * 90);
            builder.Hazard(0, 1.5f, Side / 2 + 0.02f, Side, 0.3f);
            builder.Hazard(0, 0.6f, Side / 2 + 0.02f, Side, 0.3f);
            // Begins at 2, on top of the foot, and reaches out to 0.53: proud of the shaft at 0.4,
            // yet within the foot at 0.55.
            builder.Slab(Grey, 0, 5.4f, Side / 2 - 0.1f, 0.2f, 6.8f, 0.16f);
        }
    }

    /// <summary>
    /// Follows the foot, not the wider head under the ceiling.
    /// </summary>
    public override IEnumerable<SceneObject> Solids() => [Solid.Block(Side, Height, Side)];
}
