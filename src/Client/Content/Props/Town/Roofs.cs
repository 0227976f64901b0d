/*
 * Adds walls, slate roofs and chimneys to a mesh for buildings whose ridge lies over z = 0.
 * GabledWalls, SlateRoof and GabledSolid need the same eaves and ridge if walls, roof and solid
 * are to fit. One half is described, then repeated by turning the builder 180 degrees. A placement
 * ends with its using scope, but Surface stays as last set: the walls take the caller's, and the
 * roof leaves its own behind.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Gabled buildings around the origin, with their ridges along x.</summary>
public static class Roofs
{
    private const float Overhang = 0.35f;

    /// <summary>Four walls of the current surface.</summary>
    public static void GabledWalls(this MeshBuilder builder, float length, float depth, float eaves, float ridge)
    {
        foreach (float yaw in (float[])[0, 180])
        {
            using var _ = builder.At(0, 0, 0, yaw: yaw);
            builder.Panel(0, eaves / 2, depth / 2, length, eaves);
            builder.Gable(length / 2, depth, 0, eaves, ridge);
        }
    }

    /// <summary>An end wall that faces +x, from a height up.</summary>
    public static void Gable(this MeshBuilder builder, float x, float depth, float from, float eaves, float ridge)
    {
        float half = depth / 2;
        builder.Face(Vector3.UnitX, new(x, from, -half), new(x, from, half), new(x, eaves, half), new(x, ridge, 0), new(x, eaves, -half));
    }

    /// <summary>Two slopes of slate. Each may have a hole in which the rafters show.</summary>
    public static void SlateRoof(this MeshBuilder builder, float length, float depth, float eaves, float ridge, uint colour, int seed)
    {
        for (int side = 0; side < 2; side++)
        {
            var top = new Vector3(0, ridge + 0.14f, 0);
            // With eaves 3, ridge 6 and depth 8 this is (0, -3, 4), so slope is 5 + 0.35 and the
            // pitch about -53 degrees. Once tilted, local -y runs down the slates and +z points
            // out of them.
            var down = new Vector3(0, eaves - ridge, depth / 2);
            float slope = down.Length() + Overhang;
            using var turned = builder.At(0, 0, 0, yaw: side * 180);
            using var tilted = builder.At(top, pitch: -MathF.Atan2(down.Z, -down.Y) * MathX.Rad2Deg);
            builder.Surface = Masonry.Slate.Tint(colour);
            builder.Panel(0, -slope / 2, 0, length, slope);
            builder.Surface = Surfaces.Timber.Tint(0x3c342e);
            // The same area again, turned to face inwards and set 0.1 beneath the slates, gives
            // the roof an underside.
            using (builder.At(0, 0, -0.1f, yaw: 180))
                builder.Panel(0, -slope / 2, 0, length, slope);
            if (Prop.IsNear(builder))
            {
                builder.Surface = Surfaces.Concrete.Tint(0x64524c);
                builder.Panel(0, -0.1f, 0.05f, length, 0.3f);
            }

            // Hashes of seed and side keep the damage the same near and far. Taking 4 off the
            // length keeps a hole 3.8 wide on the roof: at length 10, x stays within 3 of the
            // middle. A fate of 0.5 gets tin, and from 0.54 up the slope stays whole.
            float x = (Noise.Hash(seed, side, 1) - 0.5f) * (length - 4), fate = Noise.Hash(seed, side, 2);
            if (fate < 0.4f)
                Breach(builder, x, -slope * 0.5f, seed + side);
            else if (fate < 0.54f)
                TinPatch(builder, x, -slope * 0.6f);
        }
    }

    /// <summary>A stack across the ridge, with its pots.</summary>
    public static void Chimney(this MeshBuilder builder, float x, float ridge, Surface wall, int pots)
    {
        builder.Surface = wall;
        // The foot lies 0.65 under the ridge, which hides it in the roof unless the slopes are
        // steep.
        builder.Box(x, ridge + 0.3f, 0, 0.8f, 1.9f, 1.5f, bevel: 0);
        if (!Prop.IsNear(builder))
            return;

        builder.Surface = Surfaces.Concrete.Tint(0x5e554c);
        builder.Box(x, ridge + 1.25f, 0, 1, 0.16f, 1.7f, bevel: 0);
        builder.Surface = Surfaces.Concrete.Tint(0x8c6048);
        for (int pot = 0; pot < pots; pot++)
        {
            // Pots are set from z = -0.48 in steps of 0.48, so three are centred and a fourth
            // would stand past the cap.
            using (builder.At(x, ridge + 1.3f, pot * 0.48f - 0.48f))
                builder.Lathe([new(0.19f, 0), new(0.13f, 0.55f + pot % 2 * 0.25f)], 0, 4);
        }
    }

    public static SceneObject GabledSolid(float length, float depth, float eaves, float ridge, float x = 0)
    {
        float half = depth / 2;
        // Points are (z, y) and the prism runs along x. Its foot is one unit below the origin.
        Vector2[] outline = [new(-half, -1), new(half, -1), new(half, eaves), new(0, ridge), new(-half, eaves)];
        return Solid.Prism(outline, x - length / 2, x + length / 2);
    }

    private static void Breach(MeshBuilder builder, float x, float y, int seed)
    {
        builder.Surface = Facades.Hole;
        // Hole, rafters and battens lie at 0.02, 0.07 and 0.09 above the slates, since faces in
        // one plane would flicker.
        using (builder.At(0, 0, 0.02f))
            builder.Patch(x, y, 3.8f, 3.6f, seed);
        builder.Surface = Surfaces.Timber.Tint(0x8a7052);
        for (int rafter = -1; rafter <= 1; rafter++)
            builder.Panel(x + rafter * 0.75f, y, 0.07f, 0.15f, 3.2f - Math.Abs(rafter) * 0.6f);
        builder.Panel(x, y + 0.5f, 0.09f, 2.8f, 0.09f);
        builder.Panel(x + 0.4f, y - 0.4f, 0.09f, 2, 0.09f);
    }

    private static void TinPatch(MeshBuilder builder, float x, float y)
    {
        for (int sheet = 0; sheet < 3; sheet++)
        {
            builder.Surface = Surfaces.Rust.Tint(sheet == 1 ? 0x66625cu : 0x70462fu);
            // Sheets are 0.05 wider than their spacing, and the rising offset keeps the overlaps
            // out of one plane.
            builder.Panel(x + (sheet - 1) * 0.9f, y + sheet % 2 * 0.3f, 0.04f + sheet * 0.015f, 0.95f, 2.3f);
        }
    }
}
