/*
 * Builds a single mesh of the coast as it looks from the ship. Build sets columns along the shore,
 * then the moor behind them, then crests on open water, all through one builder whose mesh it
 * returns. Coast supplies heights and distances from the shore, and IsSeen drops land that no
 * lookout can see. Columns and then crests draw from one seeded random source, so an extra draw
 * moves whatever is placed after it. Use an instance for one Build, since a second would add to
 * the same mesh.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>
/// The coast's triangles: basalt columns, the moor behind them, and the crests of waves. Only what can be seen from the ship is
/// built; whole columns would cost a third of a frame.
/// </summary>
internal sealed class Cliffs
{
    private const float ColumnRadius = 3.4f, ColumnReach = 400, MoorStep = 18;

    /// <summary>
    /// IsSeen and Side test against these points alone, so a camera that gets a new place to look
    /// from needs a point here too.
    /// </summary>
    private static readonly Vector3[] Lookouts =
        [new(-36, 20, -110), new(30, 10, -110), new(-40, 10, 60), new(0, 10, 112), new(30, 10, 60)];

    private readonly MeshBuilder _builder = new() { Grain = 0.04f, Surface = Surfaces.Rock };
    private readonly RandomSource _random = new(4);
    private readonly CoarseField _height = new(760, 400, Coast.HeightAt);

    public MeshData Build()
    {
        for (int row = -70; row < 80; row++)
        {
            for (int column = -40; column < 70; column++)
            {
                // Odd rows shift by half a column, which gives the centres of touching hexagons:
                // 5.9 apart within a row, with rows 5.1 apart. The & yields 1 for odd negative
                // rows as well, where % would yield -1.
                var at = new Vector2((column + (row & 1) * 0.5f) * MathF.Sqrt(3), row * 1.5f) * ColumnRadius;
                if (at.Length() < ColumnReach && Coast.Inland(at.X, at.Y) is > -6 and < 26 && Coast.FromHull(at.X, at.Y) > 2)
                    Column(at + _random.InsideUnitCircle() * 0.8f);
            }
        }

        Moor();
        Crests();
        return _builder.Mesh;
    }

    /// <summary>
    /// Depends on the position alone, so column caps and the moor agree in colour where they meet.
    /// </summary>
    private static uint Turf(float x, float z)
    {
        uint grass = Rgb.Mix(0x2c4018, 0x585e24, Noise.Cloud(x * 0.04f, z * 0.04f, octaves: 2, seed: 9));
        return Rgb.Mix(grass, 0x44381f, MathX.SmoothStep(0.5f, 0.68f, Noise.Cloud(x * 0.03f, z * 0.03f, octaves: 3, seed: 10)));
    }

    /// <summary>
    /// Samples the line from each lookout and needs every sample above the ground. The last one
    /// lies at 60/62 of the way, so the ground right at the point does not hide it.
    /// </summary>
    private bool IsSeen(Vector3 point) => Lookouts.Any(eye =>
        Enumerable.Range(1, 60).Select(step => Vector3.Lerp(eye, point, step / 62f)).All(on => on.Y > _height[on.X, on.Z]));

    private void Column(Vector2 at)
    {
        var top = at.OnGround(Coast.HeightAt(at.X, at.Y) + _random.Range(-1.5f, 2));
        if (top.Y < Ship.Waterline + 0.5f || !IsSeen(top + Vector3.UnitY * 10))
            return;

        uint rock = Rgb.Scale(Rgb.Mix(0x34363a, 0x584a3a, Noise.Value(at.X * 0.05f, at.Y * 0.05f)), _random.Range(0.8f, 1.2f));
        uint cap = top.Y > Ship.Waterline + 11 ? Rgb.Mix(Turf(at.X, at.Y), rock, _random.Range(0, 0.4f)) : Rgb.Scale(rock, 0.7f);

        // The whole bed is tilted; upright columns would look like a town.
        var tilt = Quaternion.Euler(_random.Range(4.5f, 9.5f), 0, _random.Range(6.5f, 11.5f)) * Quaternion.Yaw(_random.Range(0, 60f));
        Vector3[] rim = [.. Solid.Ring(ColumnRadius * _random.Range(1, 1.2f), 0, corners: 6).Select(corner => top + tilt.Rotate(corner))];
        for (int i = 0; i < rim.Length; i++)
            Side(top, rim[i], rim[(i + 1) % rim.Length], tilt.Rotate(-Vector3.UnitY), rock, cap);

        // Side leaves its own surface on the builder, so the cap's must be set after the loop.
        _builder.Surface = Surfaces.Rock.Tint(cap);
        if (top.Y < 18)
            _builder.Face(tilt.Rotate(Vector3.UnitY), rim);
    }

    // Reaches down only as far as its neighbour leaves it bare. It is mossy at the top and dark at the foot.
    private void Side(Vector3 top, Vector3 left, Vector3 right, Vector3 down, uint rock, uint cap)
    {
        var normal = ((left + right) / 2 - top).Normalized();
        // Measured from the column's middle, not from the side itself, so sides that are nearly
        // edge-on are kept.
        if (Lookouts.All(eye => Vector3.Dot(eye - top, normal) < 0))
            return;

        var beside = top + normal * ColumnRadius * 4;
        // The ground is read four radii out, past the next column. With the top at 10 and that
        // ground at -25 the side is 43 long; with ground at 9 the minimum of 14 applies, which
        // keeps gaps between uneven tops closed.
        var foot = top + down * MathF.Max(top.Y - Coast.HeightAt(beside.X, beside.Z) + 8, 14);
        int first = _builder.Mesh.Vertices.Count;
        _builder.Surface = Surfaces.Rock.Tint(rock);
        _builder.Face(normal, left, right, foot + (right - top) * 1.25f, foot + (left - top) * 1.25f);
        uint high = Rgb.Mix(Rgb.Scale(rock, 1.15f), cap, 0.3f), low = Rgb.Scale(rock, 0.55f);
        // Recolours only the vertices added by this side. The tilt lowers a rim corner by about 1
        // at most, so the margin of 3 keeps both upper corners light.
        _builder.Mesh.Change(vertex => vertex with { Surface = Surfaces.Rock.Tint(vertex.Position.Y > top.Y - 3 ? high : low) }, first);
    }

    // It is set back from the cliffs, and closes the gaps between their columns.
    private void Moor()
    {
        _builder.Surface = Surfaces.Rock;
        for (float z = -720; z < 620; z += MoorStep)
        {
            for (float x = -670; x < 720; x += MoorStep)
            {
                var middle = new Vector2(x, z) + new Vector2(MoorStep / 2);
                // Near the ship the moor starts 4 inland, under the belt of columns, which reaches
                // 26 inland. Farther out no columns stand, so it runs on past the shore to close
                // the coast by itself.
                float shore = middle.Length() < ColumnReach - MoorStep ? 4 : -14;
                if (Coast.Inland(middle.X, middle.Y) < shore || !IsSeen(middle.OnGround(_height[middle.X, middle.Y] + 16)))
                    continue;

                LeafCorner near = Corner(x, z), far = Corner(x + MoorStep, z + MoorStep);
                _builder.Leaf(near, Corner(x, z + MoorStep), far);
                _builder.Leaf(near, far, Corner(x + MoorStep, z));
            }
        }

        LeafCorner Corner(float x, float z)
        {
            // The slope is taken across 10 units, hence the 10 for Y. A slope of 1 gives a
            // normal.Y of 0.71 and full turf; a slope of 2 gives 0.447 and bare dark rock.
            var normal = new Vector3(_height[x - 5, z] - _height[x + 5, z], 10, _height[x, z - 5] - _height[x, z + 5]).Normalized();
            // Takes the lowest ground around and goes 2 deeper, so that the coarse moor does not
            // poke through the column tops.
            float lowest = Solid.Ring(9, 0, corners: 6).Min(around => _height[x + around.X, z + around.Z]);
            return new(new(x, lowest - 2, z), normal, Rgb.Mix(0x2a2928, Turf(x, z), MathX.SmoothStep(0.45f, 0.7f, normal.Y)));
        }
    }

    // At the driver's flat angle the sea's texture blurs, so foam has to stand up from it. Each crest faces the ship.
    private void Crests()
    {
        for (int i = 0; i < 3200; i++)
        {
            // The power crowds crests towards the ship: a draw of 0.5 lands at about 188, not at
            // 280.
            var at = _random.OnUnitCircle() * (40 + 480 * MathF.Pow(_random.Value(), 1.7f));
            if (Coast.Inland(at.X, at.Y) > -4 || Coast.FromHull(at.X, at.Y) < 5)
                continue;

            // Crests widen with distance, by 5.2 at 400, so that far ones do not shrink to
            // nothing.
            float half = _random.Range(0.5f, 2.2f) + at.Length() * 0.013f;
            uint foam = _random.Chance(MathF.Min(at.Length() / 400, 0.45f)) ? 0x9fb0b2u : 0x205a6cu;
            using var _ = _builder.At(at.OnGround(Ship.Waterline), yaw: at.OnGround().Heading() + _random.Range(-30, 30f));
            _builder.Leaf(
                Corner(-half, 0.05f, 0, 0x16465a), Corner(half * 0.3f, half * 0.12f, half * 0.1f, foam), Corner(half, 0.05f, 0, foam));
        }

        static LeafCorner Corner(float x, float y, float z, uint colour) => new(new(x, y, z), Vector3.UnitY, colour);
    }
}
