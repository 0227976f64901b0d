namespace Brakmoor.Engine.Modelling;

/// <summary>Builds models from bevelled solids; x is right, y up, z forward. This file has transforms and triangulation.</summary>
public sealed partial class MeshBuilder
{
    private readonly HashSet<int> _known;
    private readonly Stack<(Matrix4x4 Place, short Part)> _outer = new();
    private Matrix4x4 _place = Matrix4x4.Identity;
    private float _scale = 1;
    private Vector2 _stainShift;
    private Surface _partSurface;

    public MeshBuilder() => _known = new HashSet<int>(new VertexComparer(Mesh.Vertices));

    public MeshData Mesh { get; } = new();

    /// <summary>What the parts that follow are made of.</summary>
    public Surface Surface { get; set; } = new(0xffffff);

    /// <summary>Parts thinner than this many metres are left out and small bevels dropped: one recipe, many levels of detail.</summary>
    public float Smallest { get; set; }

    /// <summary>
    /// Numbers what is built until the current transform ends, so that a camera can leave it out; see <see cref="Rendering.Cut"/>.
    /// </summary>
    public short Part { get; set; }

    /// <summary>How much one part may differ from the next in brightness, 0 to 1.</summary>
    public float Variety { get; set; }

    /// <summary>Faces that meet at fewer degrees than this are shaded as one curved surface.</summary>
    public float Crease { get; set; } = 37;

    /// <summary>How often stains and scratches repeat in a metre; low for large plain walls.</summary>
    public float Grain { get; set; } = 0.5f;

    private float CreaseCosine => MathF.Cos(float.DegreesToRadians(Crease));

    /// <summary>Moves, turns (in degrees) and scales everything built until the result is disposed.</summary>
    public Scope At(float x, float y, float z, float pitch = 0, float yaw = 0, float roll = 0, float scale = 1)
    {
        var turn = Matrix4x4.CreateFromYawPitchRoll(
            float.DegreesToRadians(yaw), float.DegreesToRadians(pitch), float.DegreesToRadians(roll));
        return At(Matrix4x4.CreateScale(scale) * turn * Matrix4x4.CreateTranslation(x, y, z));
    }

    public Scope At(Vector3 position, float pitch = 0, float yaw = 0, float roll = 0, float scale = 1) =>
        At(position.X, position.Y, position.Z, pitch, yaw, roll, scale);

    public Scope At(Matrix4x4 place)
    {
        _outer.Push((_place, Part));
        MoveTo(place * _place);
        return new Scope(this);
    }

    /// <summary>Starts at one point with z towards another; x stays level.</summary>
    public Scope Along(Vector3 from, Vector3 to)
    {
        var forward = (to - from).Normalized();
        var right = Vector3.Cross(MathF.Abs(forward.Y) > 0.999f ? Vector3.UnitZ : Vector3.UnitY, forward).Normalized();
        var up = Vector3.Cross(forward, right);
        return At(Matrix4x4.Create(new Vector4(right, 0), new Vector4(up, 0), new Vector4(forward, 0), new Vector4(from, 1)));
    }

    /// <summary>Builds a part on the right (side 1) and mirrored on the left (side -1).</summary>
    public void Both(Action<int> part)
    {
        part(1);
        using (At(Matrix4x4.CreateScale(-1, 1, 1)))
            part(-1);
    }

    /// <summary>A one-sided flat polygon. It is cheap, so it survives to coarser levels than solid parts of its size.</summary>
    public void Face(Vector3 normal, params ReadOnlySpan<Vector3> points)
    {
        if (!BeginPart(SizeOf(points) * 3, points[0]))
            return;

        var loop = new Vertex[points.Length];
        for (int i = 0; i < loop.Length; i++)
            loop[i] = Corner(points[i], normal, normal);
        Polygon(loop, normal);
    }

    /// <summary>A triangle of foliage, whose corners have normals and colours of their own.</summary>
    public void Leaf(LeafCorner a, LeafCorner b, LeafCorner c)
    {
        Triangle(ToVertex(a), ToVertex(b), ToVertex(c));

        Vertex ToVertex(LeafCorner corner) =>
            Corner(corner.Position, corner.Normal, Vector3.UnitY) with { Surface = Surface.Tint(corner.Colour) };
    }

    /// <summary>Adds a hand-made mesh at the current position.</summary>
    public void Append(MeshData part)
    {
        int first = Mesh.Vertices.Count;
        Mesh.Append(part, _place);
        Mesh.Change(vertex => vertex with { Part = Part }, first);
    }

    private void MoveTo(Matrix4x4 place)
    {
        _place = place;
        _scale = new Vector3(place.M11, place.M12, place.M13).Length();
    }

    private static Vector3 SizeOf(ReadOnlySpan<Vector3> points)
    {
        Vector3 low = points[0], high = points[0];
        foreach (var point in points)
        {
            low = Vector3.Min(low, point);
            high = Vector3.Max(high, point);
        }
        return high - low;
    }

    /// <summary>Returns false if the part is too thin for this level of detail. Its tone depends on position, so levels match.</summary>
    private bool BeginPart(Vector3 size, Vector3 anchor)
    {
        float most = MathF.Max(size.X, MathF.Max(size.Y, size.Z)), least = MathF.Min(size.X, MathF.Min(size.Y, size.Z));
        if ((size.X + size.Y + size.Z - most - least) * _scale < Smallest)
            return false;

        var cell = Vector3.Round(Vector3.Transform(anchor, _place) * 40);
        int x = (int)cell.X, y = (int)cell.Y, z = (int)cell.Z;
        _stainShift = new Vector2(Noise.Hash(x, z, y), Noise.Hash(z, x, y));
        _partSurface = Variety > 0 ? Surface.Tint(Rgb.Scale(Surface.Colour, 1 + (Noise.Hash(x, y, z) * 2 - 1) * Variety)) : Surface;
        return true;
    }

    private float BevelAtThisLevel(float bevel) => bevel * _scale < Smallest * 0.4f ? 0 : bevel;

    private Vector3 PlacedNormal(Vector3 normal) => Vector3.TransformNormal(normal, _place).Normalized();

    private Vertex Corner(Vector3 position, Vector3 normal, Vector3 faceNormal)
    {
        position = Vector3.Transform(position, _place);
        var facing = Vector3.Abs(Vector3.TransformNormal(faceNormal, _place));
        var uv = facing.Y > facing.X && facing.Y > facing.Z ? new Vector2(position.X, position.Z)
            : facing.X > facing.Z ? new Vector2(position.Z, position.Y)
            : new Vector2(position.X, position.Y);
        return new Vertex(position, PlacedNormal(normal), uv * Grain + _stainShift, _partSurface) { Part = Part };
    }

    private static Vertex Worn(Vertex vertex) => vertex with { Edge = 1 };

    private void Quad(in Vertex a, in Vertex b, in Vertex c, in Vertex d)
    {
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    // Winding follows the normals, so mirrored and reversed parts need no special handling.
    private void Triangle(in Vertex a, in Vertex b, in Vertex c)
    {
        var outward = Vector3.Cross(c.Position - a.Position, b.Position - a.Position);
        if (!float.IsFinite(outward.LengthSquared()))
            throw new InvalidOperationException("A part of a model has a corner that is not a number.");
        if (outward.LengthSquared() < 1e-14f)
            return;

        bool isReversed = Vector3.Dot(outward, a.Normal + b.Normal + c.Normal) < 0;
        Mesh.Indices.Add(IndexOf(a));
        Mesh.Indices.Add(IndexOf(isReversed ? c : b));
        Mesh.Indices.Add(IndexOf(isReversed ? b : c));
    }

    private int IndexOf(in Vertex vertex)
    {
        int index = Mesh.Vertices.Count;
        Mesh.Vertices.Add(vertex);
        if (_known.Add(index))
            return index;

        _known.TryGetValue(index, out int twin);
        Mesh.Vertices.RemoveLast();
        return twin;
    }

    /// <summary>Triangulates a possibly concave outline by ear clipping, best-shaped ear first.</summary>
    private void Polygon(ReadOnlySpan<Vertex> loop, Vector3 normal)
    {
        normal = PlacedNormal(normal);
        var area = Vector3.Zero;
        for (int i = 2; i < loop.Length; i++)
            area += Vector3.Cross(loop[i - 1].Position - loop[0].Position, loop[i].Position - loop[0].Position);
        if (Vector3.Dot(area, normal) < 0)
            normal = -normal;

        List<Vertex> rest = [.. loop];
        while (rest.Count > 3)
        {
            int ear = PlumpestEar(rest, normal);
            Triangle(rest[(ear + rest.Count - 1) % rest.Count], rest[ear], rest[(ear + 1) % rest.Count]);
            rest.RemoveAt(ear);
        }
        Triangle(rest[0], rest[1], rest[2]);
    }

    private static int PlumpestEar(List<Vertex> loop, Vector3 normal)
    {
        var (best, bestPlumpness) = (0, 0f);
        for (int i = 0; i < loop.Count; i++)
        {
            Vector3 a = loop[(i + loop.Count - 1) % loop.Count].Position, b = loop[i].Position, c = loop[(i + 1) % loop.Count].Position;
            float plumpness = Vector3.Dot(Vector3.Cross(b - a, c - b), normal) / (Vector3.DistanceSquared(a, c) + 1e-9f);
            if (plumpness > bestPlumpness && IsEmpty(a, b, c))
            {
                best = i;
                bestPlumpness = plumpness;
            }
        }
        return best;

        bool IsEmpty(Vector3 a, Vector3 b, Vector3 c)
        {
            foreach (var vertex in loop)
            {
                var point = vertex.Position;
                if (point != a && point != b && point != c && IsLeft(a, b, point) && IsLeft(b, c, point) && IsLeft(c, a, point))
                    return false;
            }
            return true;
        }

        bool IsLeft(Vector3 from, Vector3 to, Vector3 point) => Vector3.Dot(Vector3.Cross(to - from, point - from), normal) >= 0;
    }

    /// <summary>Restores the previous transform when disposed.</summary>
    public readonly ref struct Scope(MeshBuilder builder)
    {
        public void Dispose()
        {
            var (place, part) = builder._outer.Pop();
            builder.MoveTo(place);
            builder.Part = part;
        }
    }

    /// <summary>Compares vertices by their indices, so that the set need not hold a second copy of a large mesh.</summary>
    private sealed class VertexComparer(VertexList vertices) : IEqualityComparer<int>
    {
        public bool Equals(int a, int b) => vertices[a] == vertices[b];

        // Hashing every member of a vertex would be most of the time that building takes.
        public int GetHashCode(int index)
        {
            var vertex = vertices[index];
            return HashCode.Combine(vertex.Position.X, vertex.Position.Y, vertex.Position.Z, vertex.Normal.Y);
        }
    }
}

/// <summary>A corner of a triangle of foliage.</summary>
public readonly record struct LeafCorner(Vector3 Position, Vector3 Normal, uint Colour);
