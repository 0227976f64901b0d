namespace Brakmoor.Engine.Modelling;

// Parts with flat faces. A bevel carries the normals of the faces beside it, so two triangles look like a round edge.
public sealed partial class MeshBuilder
{
    private static readonly int[][] BoxFaces = [[0, 1, 2, 3], [7, 6, 5, 4], [0, 4, 5, 1], [1, 5, 6, 2], [2, 6, 7, 3], [3, 7, 4, 0]];

    /// <summary>A box by centre and size.</summary>
    public void Box(float x, float y, float z, float width, float height, float length, float bevel = 0.02f) =>
        Taper(x, y, z, width, height, length, width, length, 0, bevel);

    /// <summary>A box whose top face has its own size and may be shifted forward.</summary>
    public void Taper(float x, float y, float z, float width, float height, float length,
        float topWidth, float topLength, float topForward = 0, float bevel = 0.02f)
    {
        var floor = Rectangle(new Vector3(x, y - height / 2, z), width / 2, length / 2);
        var top = Rectangle(new Vector3(x, y + height / 2, z + topForward), topWidth / 2, topLength / 2);
        Solid([.. floor, .. top], BoxFaces, bevel);

        static Vector3[] Rectangle(Vector3 centre, float right, float forward) =>
        [
            centre + new Vector3(-right, 0, -forward), centre + new Vector3(right, 0, -forward),
            centre + new Vector3(right, 0, forward), centre + new Vector3(-right, 0, forward),
        ];
    }

    /// <summary>
    /// An outline drawn along an axis. Its points are (z, y) along X, (x, z) along Y and (x, y) along Z.
    /// The far end may be scaled about a point of the outline's plane.
    /// </summary>
    public void Extrude(Axis axis, ReadOnlySpan<Vector2> outline, float from, float to,
        float bevel = 0.02f, float endScale = 1, Vector2 about = default)
    {
        var points = new Vector3[outline.Length * 2];
        for (int i = 0; i < outline.Length; i++)
        {
            points[i] = Lift(outline[i], from);
            points[i + outline.Length] = Lift((outline[i] - about) * endScale + about, to);
        }
        Solid(points, LoftFaces(outline.Length, 2), bevel);

        Vector3 Lift(Vector2 point, float along) => axis switch
        {
            Axis.X => new(along, point.Y, point.X),
            Axis.Y => new(point.X, along, point.Y),
            _ => new(point.X, point.Y, along),
        };
    }

    /// <summary>A body by its side outline (z, y), alike left and right; it narrows towards the top, the nose and the tail.</summary>
    public void Hull(ReadOnlySpan<Vector2> outline, float halfWidth,
        float leanPerMetre = 0, float narrowNose = 0, float narrowTail = 0, float bevel = 0.04f)
    {
        float floor = float.MaxValue;
        foreach (var point in outline)
            floor = MathF.Min(floor, point.Y);

        var points = new Vector3[outline.Length * 2];
        for (int i = 0; i < outline.Length; i++)
        {
            float z = outline[i].X, y = outline[i].Y;
            float x = halfWidth - (y - floor) * leanPerMetre - MathF.Max(0, z) * narrowNose - MathF.Max(0, -z) * narrowTail;
            points[i] = new(x, y, z);
            points[i + outline.Length] = new(-x, y, z);
        }
        Solid(points, LoftFaces(outline.Length, 2), bevel);
    }

    /// <summary>Cross-sections of equally many points, joined one to the next and closed at both ends.</summary>
    public void Loft(IReadOnlyList<Vector3[]> sections, float bevel = 0.02f) =>
        Solid([.. sections.SelectMany(section => section)], LoftFaces(sections[0].Length, sections.Count), bevel);

    /// <summary>A closed solid from points and consistently wound faces. Sharp edges are cut back by the bevel.</summary>
    public void Solid(ReadOnlySpan<Vector3> points, int[][] faces, float bevel = 0)
    {
        if (!BeginPart(SizeOf(points), points[0]))
            return;

        var solid = new Polyhedron([.. points], faces, CreaseCosine);
        float cut = BevelAtThisLevel(bevel);
        if (cut > 0)
            cut = MathF.Min(cut, solid.LargestCut());

        var corners = new Vertex[faces.Length][];
        for (int face = 0; face < faces.Length; face++)
        {
            corners[face] = new Vertex[faces[face].Length];
            for (int i = 0; i < faces[face].Length; i++)
                corners[face][i] = Corner(solid.InsetCorner(face, i, cut), solid.SmoothNormal(face, i), solid.Normal(face));
            Polygon(corners[face], solid.Normal(face));
        }
        if (cut <= 0)
            return;

        BevelEdges(solid, corners);
        for (int point = 0; point < points.Length; point++)
            CapPoint(solid.CornersAround(point), corners);
    }

    private void BevelEdges(Polyhedron solid, Vertex[][] corners)
    {
        foreach (var (one, other) in solid.Edges())
        {
            Vertex[] near = corners[one.Face], far = corners[other.Face];
            Quad(Worn(near[one.Index]), Worn(near[(one.Index + 1) % near.Length]),
                Worn(far[other.Index]), Worn(far[(other.Index + 1) % far.Length]));
        }
    }

    private void CapPoint(List<FaceCorner> ring, Vertex[][] corners)
    {
        for (int i = 2; i < ring.Count; i++)
            Triangle(WornAt(ring[0]), WornAt(ring[i - 1]), WornAt(ring[i]));

        Vertex WornAt(FaceCorner corner) => Worn(corners[corner.Face][corner.Index]);
    }

    private static int[][] LoftFaces(int around, int sections)
    {
        List<int[]> faces = [[.. Enumerable.Range(0, around)], [.. Enumerable.Range((sections - 1) * around, around).Reverse()]];
        for (int section = 1; section < sections; section++)
        {
            int near = (section - 1) * around, far = section * around;
            for (int i = 0; i < around; i++)
                faces.Add([near + (i + 1) % around, near + i, far + i, far + (i + 1) % around]);
        }
        return [.. faces];
    }
}
