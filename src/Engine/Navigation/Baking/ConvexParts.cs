namespace Brakmoor.Engine.Navigation;

/// <summary>Joins the triangles of one sheet into few convex polygons.</summary>
internal sealed class ConvexParts
{
    private readonly Triangulation _triangles;
    private readonly Dictionary<(int From, int To), int> _border;
    private readonly int[] _next, _previous;   // sides of the same polygon; −1 outside the sheet and where polygons were joined

    /// <param name="border">The winding of a line: how often the sheet is on its left, minus how often on its right.</param>
    public ConvexParts(Triangulation triangles, Dictionary<(int From, int To), int> border)
    {
        _triangles = triangles;
        _border = border;
        _next = new int[triangles.SideCount];
        _previous = new int[triangles.SideCount];
        Array.Fill(_next, -1);
        FillInside();
        var inner = Enumerable.Range(0, triangles.SideCount).Where(IsInner).ToList();
        foreach (int side in inner.OrderByDescending(Length))
            Join(side);
    }

    /// <summary>Returns the corner ids of each polygon. Call it only once.</summary>
    public IEnumerable<List<int>> Polygons()
    {
        for (int start = 0; start < _next.Length; start++)
        {
            if (_next[start] < 0)
                continue;

            var polygon = new List<int>();
            for (int side = start; _next[side] >= 0;)
            {
                polygon.Add(_triangles.Named(side).From);
                (side, _next[side]) = (_next[side], -1);
            }
            yield return polygon;
        }
    }

    private int Border(int side) => _border.GetValueOrDefault(_triangles.Named(side));

    /// <summary>Whether the sheet is on both sides. Of two twins only the first counts.</summary>
    private bool IsInner(int side) =>
        _next[side] >= 0 && _next[_triangles.Twin(side)] >= 0 && side < _triangles.Twin(side) && Border(side) == 0;

    /// <summary>Flood-fills all triangles from the frame, and counts the borders around each.</summary>
    private void FillInside()
    {
        bool[] seen = new bool[_next.Length];

        // Side 0 may have become part of a sheet by now. Only the frame's sides have no twin.
        int frame = Enumerable.Range(0, _next.Length).First(side => _triangles.Twin(side) < 0);
        var open = new Stack<(int Side, int Around)>([(frame, 0)]);
        while (open.TryPop(out var step))
        {
            var (side, around) = step;
            if (side < 0 || seen[side])
                continue;

            for (int i = 0; i < 3; i++, side = Triangulation.Next(side))
            {
                seen[side] = true;
                if (around > 0)
                {
                    _next[side] = Triangulation.Next(side);
                    _previous[side] = Triangulation.Previous(side);
                }
                open.Push((_triangles.Twin(side), around - Border(side)));
            }
        }
    }

    private long Length(int side)
    {
        var (a, b) = (_triangles.Place(side), _triangles.Place(Triangulation.Next(side)));
        return (a.X - b.X) * (a.X - b.X) + (a.Z - b.Z) * (a.Z - b.Z);
    }

    /// <summary>Removes a side if the merged polygon is convex at both of its ends.</summary>
    private void Join(int side)
    {
        int twin = _triangles.Twin(side);
        int before = _previous[side], after = _next[side], twinBefore = _previous[twin], twinAfter = _next[twin];
        if (!IsConvex(before, twinAfter) || !IsConvex(twinBefore, after))
            return;

        _next[before] = twinAfter;
        _previous[twinAfter] = before;
        _next[twinBefore] = after;
        _previous[after] = twinBefore;
        _next[side] = _next[twin] = -1;
    }

    /// <summary>Whether going from one side to the next does not turn right.</summary>
    private bool IsConvex(int side, int next)
    {
        var (a, b, c) = (_triangles.Place(side), _triangles.Place(next), _triangles.Place(_next[next]));
        return (b.X - a.X) * (c.Z - b.Z) - (b.Z - a.Z) * (c.X - b.X) >= 0;
    }
}
