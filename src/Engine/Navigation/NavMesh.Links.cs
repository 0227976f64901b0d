namespace Brakmoor.Engine.Navigation;

/// <summary>Data that is derived from the polygons at each load.</summary>
public sealed partial class NavMesh
{
    private const float BucketSize = 8;

    internal readonly int[] Next, Twin, Polygon;   // per side
    internal readonly int[] Island;                // per polygon: all polygons of an island are connected
    internal readonly float[] Level;               // ground height at each point
    internal readonly bool[] Turns;                // whether shortest paths can turn there

    private readonly Vector2 _origin;
    private readonly int _width, _depth;
    private readonly int[][] _buckets;             // the polygons in each square of the map

    internal NavMesh(Vector2[] points, int[] first, int[] corner, byte[] sheet, HeightField[] heights)
    {
        Points = points;
        First = first;
        Corner = corner;
        Sheet = sheet;
        Heights = heights;
        Next = new int[corner.Length];
        Twin = new int[corner.Length];
        Polygon = new int[corner.Length];
        Island = new int[PolygonCount];
        Level = new float[points.Length];
        Turns = new bool[points.Length];
        Connect();
        FindIslands();
        FindTurns();

        _origin = points.Aggregate(Vector2.Min);
        var size = (points.Aggregate(Vector2.Max) - _origin) / BucketSize;
        _width = (int)size.X + 1;
        _depth = (int)size.Y + 1;
        _buckets = FillBuckets();
    }

    public int PolygonCount => First.Length - 1;

    private void Connect()
    {
        var sides = new Dictionary<(int, int), int>();
        for (int polygon = 0; polygon < PolygonCount; polygon++)
        {
            for (int side = First[polygon]; side < First[polygon + 1]; side++)
            {
                Next[side] = side + 1 < First[polygon + 1] ? side + 1 : First[polygon];
                Polygon[side] = polygon;
                Level[Corner[side]] = HeightAt(polygon, Points[Corner[side]]);
                sides.Add((Corner[side], Corner[Next[side]]), side);
            }
        }
        foreach (var ((from, to), side) in sides)
            Twin[side] = sides.GetValueOrDefault((to, from), -1);
    }

    private void FindIslands()
    {
        Array.Fill(Island, -1);
        var open = new Stack<int>();
        for (int start = 0, island = 0; start < PolygonCount; start++)
        {
            if (Island[start] >= 0)
                continue;

            open.Push(start);
            while (open.TryPop(out int polygon))
            {
                if (Island[polygon] >= 0)
                    continue;

                Island[polygon] = island;
                for (int side = First[polygon]; side < First[polygon + 1]; side++)
                    if (Twin[side] >= 0)
                        open.Push(Polygon[Twin[side]]);
            }
            island++;
        }
    }

    /// <summary>Paths turn where a wall bends away from the ground, however little.</summary>
    private void FindTurns()
    {
        for (int side = 0; side < Corner.Length; side++)
        {
            if (Twin[side] >= 0)
                continue;

            int next = Next[side];
            while (Twin[next] >= 0)
                next = Next[Twin[next]];   // step round the corner to the next wall
            Vector2 along = Points[Corner[Next[side]]] - Points[Corner[side]], on = Points[Corner[Next[next]]] - Points[Corner[next]];
            float bend = Cross(along, on);
            if (bend < 0 || bend == 0 && Vector2.Dot(along, on) < 0)
                Turns[Corner[next]] = true;
        }
    }

    private int[][] FillBuckets()
    {
        var buckets = new List<int>[_width * _depth];
        for (int i = 0; i < buckets.Length; i++)
            buckets[i] = [];
        for (int polygon = 0; polygon < PolygonCount; polygon++)
        {
            var corners = CornersOf(polygon);
            var (from, to) = (BucketAt(corners.Aggregate(Vector2.Min)), BucketAt(corners.Aggregate(Vector2.Max)));
            for (int z = from.Z; z <= to.Z; z++)
                for (int x = from.X; x <= to.X; x++)
                    buckets[z * _width + x].Add(polygon);
        }
        return [.. buckets.Select(bucket => bucket.ToArray())];
    }

    private (int X, int Z) BucketAt(Vector2 place)
    {
        var at = (place - _origin) / BucketSize;
        return (Math.Clamp((int)at.X, 0, _width - 1), Math.Clamp((int)at.Y, 0, _depth - 1));
    }
}
