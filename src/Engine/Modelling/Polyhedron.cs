namespace Brakmoor.Engine.Modelling;

/// <summary>A corner of one face of a solid, and the edge that starts there.</summary>
internal readonly record struct FaceCorner(int Face, int Index);

/// <summary>A closed solid with the face adjacency that bevelling needs.</summary>
internal sealed class Polyhedron
{
    private const int MaxFacesAtPoint = 16;

    private readonly Vector3[] _points;
    private readonly int[][] _faces;
    private readonly float _creaseCosine;
    private readonly Vector3[] _normals;
    private readonly Dictionary<(int From, int To), FaceCorner> _edges = [];
    private readonly List<int>?[] _facesAtPoint;

    // -1 when the faces were given the other way round.
    private readonly float _winding;

    public Polyhedron(Vector3[] points, int[][] faces, float creaseCosine)
    {
        _points = points;
        _faces = faces;
        _creaseCosine = creaseCosine;
        _normals = new Vector3[faces.Length];
        _facesAtPoint = new List<int>?[points.Length];

        float volume = 0;
        for (int face = 0; face < faces.Length; face++)
        {
            var area = Vector3.Zero;
            for (int i = 0; i < faces[face].Length; i++)
            {
                area += Vector3.Cross(Point(face, i) - Point(face, 0), Point(face, i + 1) - Point(face, 0));
                _edges[(PointIndex(face, i), PointIndex(face, i + 1))] = new FaceCorner(face, i);
                (_facesAtPoint[faces[face][i]] ??= []).Add(face);
            }
            volume += Vector3.Dot(area, Point(face, 0) - Point(0, 0));
            _normals[face] = area.Normalized();
        }
        _winding = volume < 0 ? -1 : 1;
    }

    public Vector3 Normal(int face) => _normals[face] * _winding;

    /// <summary>The normal at a corner, shared with the faces that meet this one gently there.</summary>
    public Vector3 SmoothNormal(int face, int corner)
    {
        var sum = Vector3.Zero;
        foreach (int other in _facesAtPoint[PointIndex(face, corner)] ?? [])
        {
            if (Vector3.Dot(_normals[other], _normals[face]) > _creaseCosine)
                sum += Normal(other);
        }
        return sum.Normalized();
    }

    /// <summary>Returns a face's corner, inset from its sharp edges.</summary>
    public Vector3 InsetCorner(int face, int corner, float cut)
    {
        var here = Point(face, corner);
        if (cut <= 0)
            return here;

        var inwardBefore = Vector3.Cross(_normals[face], here - Point(face, corner - 1)).Normalized();
        var inwardAfter = Vector3.Cross(_normals[face], Point(face, corner + 1) - here).Normalized();
        float before = IsSharp(face, corner - 1) ? cut : 0, after = IsSharp(face, corner) ? cut : 0;
        float cosine = Vector3.Dot(inwardBefore, inwardAfter), sineSquared = 1 - cosine * cosine;
        if (sineSquared < 0.02f)
            return here + inwardBefore * MathF.Max(before, after);

        return here + (inwardBefore * (before - cosine * after) + inwardAfter * (after - cosine * before)) / sineSquared;
    }

    /// <summary>The widest bevel that leaves something of every edge.</summary>
    public float LargestCut()
    {
        float largest = float.MaxValue;
        for (int face = 0; face < _faces.Length; face++)
        {
            for (int i = 0; i < _faces[face].Length; i++)
            {
                var edge = Point(face, i + 1) - Point(face, i);
                float used = HalfTangent(Point(face, i) - Point(face, i - 1), edge)
                    + HalfTangent(edge, Point(face, i + 2) - Point(face, i + 1));
                if (used > 0.01f)
                    largest = MathF.Min(largest, 0.85f * edge.Length() / used);
            }
        }
        return largest;
    }

    /// <summary>Returns every edge once, as seen from each of its two faces.</summary>
    public IEnumerable<(FaceCorner One, FaceCorner Other)> Edges()
    {
        foreach (var ((from, to), one) in _edges)
        {
            if (from <= to && _edges.TryGetValue((to, from), out var other))
                yield return (one, other);
        }
    }

    /// <summary>The corners that meet in a point, in their order around it.</summary>
    public List<FaceCorner> CornersAround(int point)
    {
        if (_facesAtPoint[point] is not [int first, _, _, ..])
            return [];

        List<FaceCorner> ring = [];
        int face = first;
        do
        {
            int corner = Array.IndexOf(_faces[face], point);
            ring.Add(new FaceCorner(face, corner));
            if (!_edges.TryGetValue((PointIndex(face, corner + 1), point), out var next))
                break;
            face = next.Face;
        }
        while (face != first && ring.Count < MaxFacesAtPoint);
        return ring;
    }

    private bool IsSharp(int face, int edge) =>
        _edges.TryGetValue((PointIndex(face, edge + 1), PointIndex(face, edge)), out var other)
        && Vector3.Dot(_normals[other.Face], _normals[face]) < _creaseCosine;

    private int PointIndex(int face, int corner) => _faces[face][(corner + _faces[face].Length) % _faces[face].Length];

    private Vector3 Point(int face, int corner) => _points[PointIndex(face, corner)];

    private static float HalfTangent(Vector3 into, Vector3 onward)
    {
        float cosine = MathX.Clamp(Vector3.Dot(into.Normalized(), onward.Normalized()), -0.95f, 1);
        return MathF.Sqrt((1 - cosine) / (1 + cosine));
    }
}
