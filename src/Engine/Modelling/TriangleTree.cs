using System.Runtime.CompilerServices;

namespace Brakmoor.Engine.Modelling;

/// <summary>A bounding volume hierarchy for testing whether a ray is blocked. Queries are thread-safe.</summary>
internal sealed class TriangleTree
{
    private const int LeafSize = 4, MaxDepth = 60;

    private readonly Triangle[] _triangles;
    private readonly Node[] _nodes;
    private int _nodeCount = 1;

    public TriangleTree(ReadOnlySpan<MeshData> meshes)
    {
        int count = 0;
        foreach (var mesh in meshes)
            count += mesh.Triangles;

        _triangles = new Triangle[count];
        int next = 0;
        foreach (var mesh in meshes)
        {
            for (int i = 0; i < mesh.Indices.Count; i += 3)
                _triangles[next++] = new Triangle(Corner(mesh, i), Corner(mesh, i + 1), Corner(mesh, i + 2));
        }
        _nodes = new Node[Math.Max(1, _triangles.Length * 2)];
        Build(0, 0, _triangles.Length, 0);

        static Vector3 Corner(MeshData mesh, int index) => mesh.Vertices[mesh.Indices[index]].Position;
    }

    // Optimised immediately: baking ends before tiered compilation would get to it.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public bool IsBlocked(Vector3 from, Vector3 direction, float reach)
    {
        if (_triangles.Length == 0)
            return false;

        var inverse = Vector3.One / (direction + new Vector3(1e-12f));
        Span<int> waiting = stackalloc int[MaxDepth + 2];
        int count = 1;
        while (count > 0)
        {
            ref readonly var node = ref _nodes[waiting[--count]];
            Vector3 toLow = (node.Low - from) * inverse, toHigh = (node.High - from) * inverse;
            Vector3 near = Vector3.MinNative(toLow, toHigh), far = Vector3.MaxNative(toLow, toHigh);
            float enter = float.MaxNative(float.MaxNative(near.X, near.Y), float.MaxNative(near.Z, 0));
            float leave = float.MinNative(float.MinNative(far.X, far.Y), float.MinNative(far.Z, reach));
            if (enter > leave)
                continue;

            if (node.Count == 0)
            {
                waiting[count++] = node.First;
                waiting[count++] = node.First + 1;
            }
            for (int i = node.First; i < node.First + node.Count; i++)
            {
                if (_triangles[i].IsHit(from, direction, reach))
                    return true;
            }
        }
        return false;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void Build(int node, int first, int count, int depth)
    {
        Vector3 low = new(float.MaxValue), high = new(float.MinValue), lowMiddle = low, highMiddle = high;
        foreach (ref readonly var triangle in _triangles.AsSpan(first, count))
        {
            low = Vector3.MinNative(Vector3.MinNative(low, triangle.A), Vector3.MinNative(triangle.B, triangle.C));
            high = Vector3.MaxNative(Vector3.MaxNative(high, triangle.A), Vector3.MaxNative(triangle.B, triangle.C));
            lowMiddle = Vector3.MinNative(lowMiddle, triangle.Middle);
            highMiddle = Vector3.MaxNative(highMiddle, triangle.Middle);
        }
        if (count <= LeafSize || depth == MaxDepth)
        {
            _nodes[node] = new Node(low, high, first, count);
            return;
        }

        var spread = highMiddle - lowMiddle;
        int axis = spread.X > spread.Y && spread.X > spread.Z ? 0 : spread.Y > spread.Z ? 1 : 2;
        float cut = (lowMiddle[axis] + highMiddle[axis]) / 2;
        int below = 0;
        for (int i = first; i < first + count; i++)
        {
            if (_triangles[i].Middle[axis] >= cut)
                continue;
            (_triangles[i], _triangles[first + below]) = (_triangles[first + below], _triangles[i]);
            below++;
        }
        if (below == 0 || below == count)
            below = count / 2;

        int children = _nodeCount;
        _nodeCount += 2;
        _nodes[node] = new Node(low, high, children, 0);
        Build(children, first, below, depth + 1);
        Build(children + 1, first + below, count - below, depth + 1);
    }

    /// <summary>A leaf has Count triangles starting at First. An inner node has a Count of 0 and two children at First.</summary>
    private readonly record struct Node(Vector3 Low, Vector3 High, int First, int Count);

    private readonly record struct Triangle(Vector3 A, Vector3 B, Vector3 C)
    {
        public Vector3 Middle => (A + B + C) / 3;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public bool IsHit(Vector3 from, Vector3 direction, float reach)
        {
            Vector3 toB = B - A, toC = C - A, across = Vector3.Cross(direction, toC);
            float determinant = Vector3.Dot(toB, across);
            if (MathF.Abs(determinant) < 1e-9f)
                return false;

            float scale = 1 / determinant, shareOfB = Vector3.Dot(from - A, across) * scale;
            if (shareOfB is < 0 or > 1)
                return false;

            var normal = Vector3.Cross(from - A, toB);
            float shareOfC = Vector3.Dot(direction, normal) * scale, distance = Vector3.Dot(toC, normal) * scale;
            return shareOfC >= 0 && shareOfB + shareOfC <= 1 && distance > 0 && distance < reach;
        }
    }
}
