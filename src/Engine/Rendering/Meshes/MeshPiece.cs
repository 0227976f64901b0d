using Brakmoor.Engine.Graphics;
using Brakmoor.Engine.Modelling;
using Raylib_cs;

namespace Brakmoor.Engine.Rendering;

/// <summary>The part of a mesh that fits 16-bit indices, drawn in one call. Uploaded when it is first drawn.</summary>
internal sealed unsafe class MeshPiece(PackedVertex[] vertices, ushort[] indices, bool changesOften = false)
{
    private Buffers? _buffers;
    private bool _isStale;

    public PackedVertex[] Vertices => vertices;
    public ushort[] Indices => indices;

    private Buffers Sent => _buffers is { Array.IsValid: true } ? _buffers : _buffers = Send();

    public static MeshPiece[] From(MeshData mesh)
    {
        List<MeshPiece> pieces = [];
        List<PackedVertex> vertices = [];
        List<ushort> indices = [];

        // For each vertex of the mesh, its 1-based index in the piece being filled.
        var places = new int[mesh.Vertices.Count];
        for (int i = 0; i < mesh.Indices.Count; i++)
        {
            ref int place = ref places[mesh.Indices[i]];
            if (place == 0)
            {
                vertices.Add(new PackedVertex(mesh.Vertices[mesh.Indices[i]]));
                place = vertices.Count;
            }
            indices.Add((ushort)(place - 1));

            bool isFull = i % 3 == 2 && vertices.Count > StaticBatchingVolume.MaxBatchVertexCount - 3;
            if (!isFull && i < mesh.Indices.Count - 1)
                continue;

            pieces.Add(new MeshPiece([.. vertices], [.. indices]));
            vertices.Clear();
            indices.Clear();
            Array.Clear(places);
        }
        return [.. pieces];
    }

    public void Bind()
    {
        Rlgl.EnableVertexArray(Sent.Array.Id);
        if (_isStale)
            SendVertices(vertices.Length);
        _isStale = false;
    }

    /// <summary>Has all vertices uploaded again before the next draw.</summary>
    public void VerticesChanged() => _isStale = true;

    /// <summary>Uploads the first <paramref name="count"/> vertices again.</summary>
    public void SendVertices(int count)
    {
        fixed (PackedVertex* first = vertices)
            Rlgl.UpdateVertexBuffer(Sent.Vertices.Id, first, count * PackedVertex.Size, 0);
    }

    private Buffers Send()
    {
        uint array = Rlgl.LoadVertexArray(), vertexBuffer, indexBuffer;
        Rlgl.EnableVertexArray(array);
        fixed (PackedVertex* first = vertices)
            vertexBuffer = Rlgl.LoadVertexBuffer(first, vertices.Length * PackedVertex.Size, changesOften);
        PackedVertex.Describe();
        fixed (ushort* first = indices)
            indexBuffer = Rlgl.LoadVertexBufferElement(first, indices.Length * sizeof(ushort), false);
        return new Buffers(
            new(array, Rlgl.UnloadVertexArray), new(vertexBuffer, Rlgl.UnloadVertexBuffer), new(indexBuffer, Rlgl.UnloadVertexBuffer));
    }

    private sealed record Buffers(GpuHandle Array, GpuHandle Vertices, GpuHandle Indices);
}
