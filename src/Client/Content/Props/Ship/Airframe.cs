using Brakmoor.Engine.Modelling;
using static Brakmoor.Client.Content.ShipPaint;

namespace Brakmoor.Client.Content;

/// <summary>The parts of aircraft, whose noses point to +z.</summary>
public static class Airframe
{
    /// <summary>An oval cross-section of a body: its position along z, the height of its middle, and its half sizes.</summary>
    public readonly record struct Rib(float Z, float Y, float HalfWidth, float HalfHeight);

    public static void Body(this MeshBuilder builder, Surface surface, params Rib[] ribs)
    {
        int sides = Prop.IsNear(builder) ? 12 : 8;
        builder.Surface = surface;
        builder.Crease = 50;
        builder.Loft([.. ribs.Select(rib => Enumerable.Range(0, sides).Select(side => On(rib, side)).ToArray())], bevel: 0);
        builder.Crease = 37;

        Vector3 On(Rib rib, int side)
        {
            var (sine, cosine) = float.SinCosPi((side + 0.5f) * 2 / sides);
            return new(cosine * rib.HalfWidth, rib.Y + sine * rib.HalfHeight, rib.Z);
        }
    }

    /// <summary>A wing or a fin, by the leading edge's points at root and tip and the chords there.</summary>
    public static void Wing(this MeshBuilder builder, uint colour, Vector3 root, float rootChord, Vector3 tip, float tipChord)
    {
        var across = Vector3.Cross(tip - root, Vector3.UnitZ).Normalized();
        builder.Surface = Coat(colour);
        builder.Loft([Section(root, rootChord), Section(tip, tipChord)], bevel: 0);

        Vector3[] Section(Vector3 edge, float chord)
        {
            Vector3 thickest = edge - Vector3.UnitZ * chord * 0.3f, half = across * chord * 0.045f;
            return [edge, thickest + half, edge - Vector3.UnitZ * chord, thickest - half];
        }
    }

    /// <summary>The fleet's badge, a diamond in a diamond, on a face that faces +x.</summary>
    public static void Badge(this MeshBuilder builder, uint colour, float x, float y, float z, float size)
    {
        using var side = builder.At(x, y, z, yaw: 90);
        using var turned = builder.At(0, 0, 0, roll: 45);
        builder.Sheet(Coat(White), 0, 0, 0, size, size);
        builder.Sheet(Coat(colour), 0, 0, 0.015f, size * 0.6f, size * 0.6f);
    }

    /// <summary>A solid with upright sides, by the starboard half of its outline (x, z).</summary>
    public static SceneObject Outline(float height, params Vector2[] half) => Solid.Hull(
        from point in half
        from side in (int[])[-1, 1]
        from y in (float[])[-1, height]
        select new Vector3(point.X * side, y, point.Y));
}
