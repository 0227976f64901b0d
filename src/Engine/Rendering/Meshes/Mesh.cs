using Brakmoor.Engine.Modelling;

namespace Brakmoor.Engine.Rendering;

/// <summary>An immutable mesh with its levels of detail. Can be created on any thread; needs no window until drawn.</summary>
public sealed class Mesh
{
    /// <param name="levels">The finest first. A level may be empty: the shape is then left out at that distance.</param>
    public Mesh(params IEnumerable<MeshData> levels) : this([.. levels.Select(MeshPiece.From)]) { }

    internal Mesh(MeshPiece[][] levels)
    {
        ArgumentOutOfRangeException.ThrowIfZero(levels.Length);
        Levels = levels;

        var (low, high) = Bounds.Empty;
        foreach (var piece in levels.SelectMany(pieces => pieces))
        {
            foreach (ref readonly var vertex in piece.Vertices.AsSpan())
            {
                low = Vector3.MinNative(low, vertex.Position);
                high = Vector3.MaxNative(high, vertex.Position);
            }
        }
        Bounds = new Bounds(low, high);
    }

    /// <summary>Around all levels, in the mesh's own space.</summary>
    public Bounds Bounds { get; }

    public int LevelCount => Levels.Length;

    /// <summary>At the finest level of detail.</summary>
    public int VertexCount => Levels[0].Sum(piece => piece.Vertices.Length);

    internal MeshPiece[][] Levels { get; }

    /// <summary>A level beyond the last one counts as the last.</summary>
    public int Triangles(int level = 0)
    {
        int corners = 0;
        foreach (var piece in Pieces(level))
            corners += piece.Indices.Length;
        return corners / 3;
    }

    /// <summary>Three for each triangle.</summary>
    public IEnumerable<Vector3> Corners(int level = 0) =>
        Pieces(level).SelectMany(piece => piece.Indices.Select(index => piece.Vertices[index].Position));

    internal MeshPiece[] Pieces(int level) => Levels[Math.Clamp(level, 0, Levels.Length - 1)];
}
