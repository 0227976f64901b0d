namespace Brakmoor.Engine.Navigation;

/// <summary>A position on the mesh.</summary>
public readonly record struct NavPoint(Vector3 Position, Vector3 Normal, int Polygon);

/// <summary>
/// The ground that agents can move on, as convex polygons seen from above. Sides are numbered through all polygons,
/// counter-clockwise; the twin of a side is the same line in the polygon behind it, −1 at a wall.
/// </summary>
public sealed partial class NavMesh
{
    internal readonly Vector2[] Points;
    internal readonly int[] First;             // the first side of each polygon; one more entry closes the last
    internal readonly int[] Corner;            // point where each side starts
    internal readonly byte[] Sheet;            // height field of each polygon
    internal readonly HeightField[] Heights;

    /// <summary>Finds the nearest position within a distance, optionally on one island only.</summary>
    public bool FindNearest(Vector3 position, float distance, out NavPoint point, int island = -1)
    {
        var place = new Vector2(position.X, position.Z);
        var (x, z) = BucketAt(place);
        var best = new Candidate(default, 0, -1, float.MaxValue);
        for (int ring = 0; ring < Math.Max(_width, _depth) && (ring - 1) * BucketSize < MathF.Min(distance, best.Off); ring++)
        {
            for (int row = Math.Max(0, z - ring); row <= Math.Min(_depth - 1, z + ring); row++)
            {
                for (int column = Math.Max(0, x - ring); column <= Math.Min(_width - 1, x + ring); column++)
                {
                    if (Math.Max(Math.Abs(column - x), Math.Abs(row - z)) != ring)
                        continue;

                    foreach (int polygon in _buckets[row * _width + column])
                        if (island < 0 || Island[polygon] == island)
                            Compare(polygon, place, position.Y, distance, ref best);
                }
            }
        }
        point = best.Polygon < 0 ? default
            : new(new(best.Place.X, best.Height, best.Place.Y), Heights[Sheet[best.Polygon]].NormalAt(best.Place), best.Polygon);
        return best.Polygon >= 0;
    }

    /// <summary>Returns the outline of a polygon as seen from above, for inspecting a bake.</summary>
    public Vector2[] CornersOf(int polygon) => [.. Corner[First[polygon]..First[polygon + 1]].Select(point => Points[point])];

    /// <summary>Returns the ground height, which may vary within a polygon.</summary>
    public float HeightAt(int polygon, Vector2 place) => Heights[Sheet[polygon]].At(place);

    internal Vector2 Centre(int polygon)
    {
        var sum = Vector2.Zero;
        for (int side = First[polygon]; side < First[polygon + 1]; side++)
            sum += Points[Corner[side]];
        return sum / (First[polygon + 1] - First[polygon]);
    }

    /// <summary>Moves straight from a position in a polygon towards a target, and stops there or at a wall.</summary>
    internal Vector2 Walk(ref int polygon, Vector2 from, Vector2 to)
    {
        var way = to - from;
        while (true)
        {
            // The exit side is the one that crosses the line from right to left.
            int side = First[polygon], end = First[polygon + 1];
            while (side < end && !(Cross(way, Points[Corner[side]] - from) <= 0 && Cross(way, Points[Corner[Next[side]]] - from) > 0))
                side++;
            if (side == end)
                return from;

            Vector2 start = Points[Corner[side]], along = Points[Corner[Next[side]]] - start;
            if (Cross(along, to - start) >= 0)
                return to;

            if (Twin[side] < 0)
                return from + way * (Cross(start - from, along) / Cross(way, along));
            polygon = Polygon[Twin[side]];
        }
    }

    /// <summary>Above 0 when the second direction points to the left of the first.</summary>
    internal static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    private readonly record struct Candidate(Vector2 Place, float Height, int Polygon, float Off);

    /// <summary>Horizontal and vertical offsets are summed, so the nearest position on a slope is the one right below.</summary>
    private void Compare(int polygon, Vector2 place, float height, float distance, ref Candidate best)
    {
        var near = Clamp(polygon, place);
        float aside = Vector2.Distance(near, place);
        if (aside > MathF.Min(distance, best.Off))
            return;

        float ground = HeightAt(polygon, near), above = MathF.Abs(ground - height);
        if (aside + above < best.Off && aside * aside + above * above <= distance * distance)
            best = new(near, ground, polygon, aside + above);
    }

    /// <summary>Returns the position in a polygon that is nearest to a point.</summary>
    private Vector2 Clamp(int polygon, Vector2 place)
    {
        float least = float.MaxValue;
        var nearest = place;
        for (int side = First[polygon]; side < First[polygon + 1]; side++)
        {
            Vector2 from = Points[Corner[side]], along = Points[Corner[Next[side]]] - from, offset = place - from;
            if (Cross(along, offset) >= 0)
                continue;   // on the inner side of this line

            var on = from + along * MathX.Clamp01(Vector2.Dot(offset, along) / along.LengthSquared());
            float distance = Vector2.DistanceSquared(on, place);
            if (distance < least)
            {
                least = distance;
                nearest = on;
            }
        }
        return nearest;
    }
}
