using System.Runtime.InteropServices;

namespace Brakmoor.Engine.Modelling;

/// <summary>An editable triangle mesh. Faces are wound counter-clockwise on screen.</summary>
public sealed class MeshData
{
    /// <summary>How far a triangle may reach beyond the square that it belongs to, in metres.</summary>
    private const float MaxOverhang = 1;

    public VertexList Vertices { get; private init; } = [];
    public List<int> Indices { get; } = [];

    public int Triangles => Indices.Count / 3;

    /// <summary>Adds a copy of another mesh, moved and with its colours multiplied by a tone.</summary>
    public void Append(MeshData other, Matrix4x4 place, float tone = 1)
    {
        int first = Vertices.Count;
        foreach (var vertex in other.Vertices)
        {
            Vertices.Add(vertex with
            {
                Position = Vector3.Transform(vertex.Position, place),
                Normal = Vector3.TransformNormal(vertex.Normal, place).Normalized(),
                Travel = Vector3.TransformNormal(vertex.Travel, place),
                Surface = tone == 1 ? vertex.Surface : vertex.Surface.Tint(Rgb.Scale(vertex.Surface.Colour, tone)),
            });
        }

        bool isMirrored = place.GetDeterminant() < 0;
        for (int i = 0; i < other.Indices.Count; i += 3)
        {
            Indices.Add(first + other.Indices[i]);
            Indices.Add(first + other.Indices[isMirrored ? i + 2 : i + 1]);
            Indices.Add(first + other.Indices[isMirrored ? i + 1 : i + 2]);
        }
    }

    /// <summary>Changes every vertex from the given one on.</summary>
    public void Change(Func<Vertex, Vertex> change, int first = 0)
    {
        for (int i = first; i < Vertices.Count; i++)
            Vertices[i] = change(Vertices[i]);
    }

    /// <summary>Returns a copy of the triangles whose first vertex matches.</summary>
    public MeshData Where(Func<Vertex, bool> matches)
    {
        var part = new MeshData();
        Dictionary<int, int> copies = [];
        foreach (int index in Indices.Chunk(3).Where(corners => matches(Vertices[corners[0]])).SelectMany(corners => corners))
        {
            if (copies.TryAdd(index, part.Vertices.Count))
                part.Vertices.Add(Vertices[index]);
            part.Indices.Add(copies[index]);
        }
        return part;
    }

    /// <summary>Halves edges longer than a limit, so that light baked into vertices has enough of them.</summary>
    public void Split(float longest)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(longest);

        var middles = new Dictionary<(int, int), int>();
        var waiting = new Stack<(int A, int B, int C)>();
        for (int i = Indices.Count - 3; i >= 0; i -= 3)
            waiting.Push((Indices[i], Indices[i + 1], Indices[i + 2]));
        Indices.Clear();

        while (waiting.TryPop(out var triangle))
        {
            var (a, b, c) = triangle;
            float ab = Length(a, b), bc = Length(b, c), ca = Length(c, a);
            float most = MathF.Max(ab, MathF.Max(bc, ca));
            if (!(most > longest))
            {
                Indices.AddRange([a, b, c]);
                continue;
            }

            if (most == bc)
                (a, b, c) = (b, c, a);
            else if (most == ca)
                (a, b, c) = (c, a, b);
            int middle = Middle(a, b);
            waiting.Push((middle, b, c));
            waiting.Push((a, middle, c));
        }

        float Length(int from, int to) => Vector3.Distance(Vertices[from].Position, Vertices[to].Position);

        int Middle(int from, int to)
        {
            var edge = from < to ? (from, to) : (to, from);
            if (middles.TryGetValue(edge, out int known))
                return known;

            Vertices.Add(Between(Vertices[from], Vertices[to], 0.5f));
            return middles[edge] = Vertices.Count - 1;
        }
    }

    /// <summary>Cuts the levels of detail of something large into squares, so that unseen squares need not be drawn.</summary>
    /// <returns>For each square, its triangles of every level. They index the level's own list of vertices, not a copy.</returns>
    public static IReadOnlyList<MeshData[]> CutIntoSquares(float size, params MeshData[] levels)
    {
        var squares = new Dictionary<(int, int), MeshData[]>();
        for (int level = 0; level < levels.Length; level++)
        {
            var whole = levels[level];

            // Where neighbouring squares show different levels, a triangle that belongs to only one of them would leave a hole.
            if (levels.Length > 1)
                whole.CutAlongBorders(size);

            for (int i = 0; i < whole.Indices.Count; i += 3)
            {
                var corners = CollectionsMarshal.AsSpan(whole.Indices).Slice(i, 3);
                var sum = Vector3.Zero;
                foreach (int corner in corners)
                    sum += whole.Vertices[corner].Position;
                var key = ((int)MathF.Floor(sum.X / 3 / size), (int)MathF.Floor(sum.Z / 3 / size));
                if (!squares.TryGetValue(key, out var square))
                    squares[key] = square = [.. levels.Select(each => new MeshData { Vertices = each.Vertices })];

                square[level].Indices.AddRange(corners);
            }
        }
        return [.. squares.Values];
    }

    private static Vertex Between(Vertex a, Vertex b, float part) => (part <= 0.5f ? a : b) with
    {
        Position = Vector3.Lerp(a.Position, b.Position, part),
        Normal = Vector3.Lerp(a.Normal, b.Normal, part).Normalized(),
        Uv = Vector2.Lerp(a.Uv, b.Uv, part),
        Edge = float.Lerp(a.Edge, b.Edge, part),
        Light = float.Lerp(a.Light, b.Light, part),
        Travel = Vector3.Lerp(a.Travel, b.Travel, part),
        Lamplight = float.Lerp(a.Lamplight, b.Lamplight, part),
    };

    /// <summary>Cuts the triangles that reach far across a border between two squares.</summary>
    private void CutAlongBorders(float size)
    {
        foreach (var axis in (Vector3[])[Vector3.UnitX, Vector3.UnitZ])
        {
            int[] corners = [.. Indices];
            Indices.Clear();
            for (int i = 0; i < corners.Length; i += 3)
                CutAlongBorders(corners[i], corners[i + 1], corners[i + 2], axis, size);
        }
    }

    private void CutAlongBorders(int a, int b, int c, Vector3 axis, float size)
    {
        float fromA = Along(a), fromB = Along(b), fromC = Along(c);
        float least = MathF.Min(fromA, MathF.Min(fromB, fromC)), most = MathF.Max(fromA, MathF.Max(fromB, fromC));
        float border = MathF.Ceiling((least + MaxOverhang) / size) * size;
        if (border > most - MaxOverhang)
        {
            Indices.AddRange([a, b, c]);
            return;
        }

        // Turned until one corner is alone on its side.
        while (Along(b) < border != Along(c) < border)
            (a, b, c) = (b, c, a);
        int ab = Cut(a, b), ac = Cut(a, c);
        CutAlongBorders(a, ab, ac, axis, size);
        CutAlongBorders(ab, b, c, axis, size);
        CutAlongBorders(ab, c, ac, axis, size);

        float Along(int corner) => Vector3.Dot(Vertices[corner].Position, axis);

        int Cut(int from, int to)
        {
            float part = (border - Along(from)) / (Along(to) - Along(from));
            Vertices.Add(Between(Vertices[from], Vertices[to], part));
            return Vertices.Count - 1;
        }
    }
}
