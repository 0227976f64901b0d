namespace Brakmoor.Engine.Navigation;

/// <summary>
/// A Delaunay triangulation of grid corners; integer coordinates make every test exact. Side s belongs to triangle
/// s / 3 and runs counter-clockwise to where the next side starts. Its twin is the same line in the triangle behind it.
/// </summary>
internal sealed class Triangulation
{
    private readonly List<(long X, long Z)> _places = [];
    private readonly List<int> _names = [], _from = [], _twin = [];
    private readonly HashSet<int> _known = [];

    /// <summary>Starts with two triangles that enclose the map.</summary>
    public Triangulation(int width)
    {
        int far = 8 * width;
        _places.AddRange([(-far, -far), (far, -far), (far, far), (-far, far)]);
        _names.AddRange([-1, -1, -1, -1]);
        _from.AddRange([0, 1, 2, 0, 2, 3]);
        _twin.AddRange([-1, -1, 3, 2, -1, -1]);
    }

    public int SideCount => _from.Count;
    public static int Next(int side) => side % 3 == 2 ? side - 2 : side + 1;
    public static int Previous(int side) => side % 3 == 0 ? side + 2 : side - 1;
    public int Twin(int side) => _twin[side];
    public (int From, int To) Named(int side) => (_names[_from[side]], _names[_from[Next(side)]]);
    public (long X, long Z) Place(int side) => _places[_from[side]];
    public IEnumerable<(int From, int To)> NamedSides() => Enumerable.Range(0, SideCount).Select(Named);

    /// <summary>Adds a corner, unless it is there already.</summary>
    public void Add(int name, int x, int z)
    {
        if (!_known.Add(name))
            return;

        int point = _places.Count;
        _places.Add((x, z));
        _names.Add(name);

        // The triangle a b c around the new point becomes three, one on each of its sides.
        int ab = Find(point), bc = _from.Count, ca = bc + 3;
        int a = _from[ab], b = _from[ab + 1], c = _from[ab + 2], behindB = _twin[ab + 1], behindC = _twin[ab + 2];
        _from[ab + 2] = point;
        _from.AddRange([b, c, point, c, a, point]);
        _twin.AddRange([-1, -1, -1, -1, -1, -1]);
        Join(bc, behindB);
        Join(ca, behindC);
        Join(ab + 1, bc + 2);
        Join(bc + 1, ca + 2);
        Join(ca + 1, ab + 2);
        Improve(ab);
        Improve(bc);
        Improve(ca);
    }

    /// <summary>The first side of the triangle around a point, found by walking there from the newest triangle.</summary>
    private int Find(int point)
    {
        int side = _from.Count - 1;
        for (int passed = 0; passed < 3; passed++, side = Next(side))
        {
            if (Turn(_from[side], _from[Next(side)], point) >= 0)
                continue;

            side = _twin[side];
            passed = 0;
        }
        return side / 3 * 3;
    }

    /// <summary>Flips the diagonal of two triangles if that improves them. The new point is opposite the side.</summary>
    private void Improve(int side)
    {
        int twin = _twin[side];
        if (twin < 0)
            return;

        int last = Previous(side), twinNext = Next(twin), twinLast = Previous(twin);
        int point = _from[last], other = _from[twinLast];
        if (Turn(_from[side], _from[twin], point) > 0 && !IsInCircle(_from[side], _from[twin], point, other))
            return;

        _from[side] = other;
        _from[twin] = point;
        int behind = _twin[last];
        Join(side, _twin[twinLast]);
        Join(twin, behind);
        Join(last, twinLast);
        Improve(side);
        Improve(twinNext);
    }

    private void Join(int side, int twin)
    {
        _twin[side] = twin;
        if (twin >= 0)
            _twin[twin] = side;
    }

    /// <summary>Above 0 when c lies to the left of the line from a to b.</summary>
    private long Turn(int a, int b, int c)
    {
        var (p, q, r) = (_places[a], _places[b], _places[c]);
        return (q.X - p.X) * (r.Z - p.Z) - (q.Z - p.Z) * (r.X - p.X);
    }

    /// <summary>Whether a point is inside the circumcircle of three others.</summary>
    private bool IsInCircle(int a, int b, int c, int point)
    {
        var (x, z) = _places[point];
        var (p, q, r) = (_places[a], _places[b], _places[c]);
        long px = p.X - x, pz = p.Z - z, qx = q.X - x, qz = q.Z - z, rx = r.X - x, rz = r.Z - z;
        return (px * px + pz * pz) * (qx * rz - qz * rx)
            + (qx * qx + qz * qz) * (rx * pz - rz * px)
            + (rx * rx + rz * rz) * (px * qz - pz * qx) > 0;
    }
}
