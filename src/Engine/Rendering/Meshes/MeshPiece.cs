using System.Buffers;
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

    /// <summary>Packs the vertices that the mesh's triangles use, which may be few of many.</summary>
    public static MeshPiece[] From(MeshData mesh)
    {
        List<MeshPiece> pieces = [];
        List<int> used = [];
        List<ushort> indices = [];

        // For each vertex of the mesh, its 1-based index in the piece being filled.
        ushort[] places = ArrayPool<ushort>.Shared.Rent(mesh.Vertices.Count);
        Array.Clear(places);
        for (int i = 0; i < mesh.Indices.Count; i++)
        {
            ref ushort place = ref places[mesh.Indices[i]];
            if (place == 0)
            {
                used.Add(mesh.Indices[i]);
                place = (ushort)used.Count;
            }
            indices.Add((ushort)(place - 1));

            bool isFull = i % 3 == 2 && used.Count > StaticBatchingVolume.MaxBatchVertexCount - 3;
            if (!isFull && i < mesh.Indices.Count - 1)
                continue;

            pieces.Add(new MeshPiece(used.Select(index => new PackedVertex(mesh.Vertices[index])).ToArray(), [.. indices]));
            used.Clear();
            indices.Clear();
            Array.Clear(places);
        }

        ArrayPool<ushort>.Shared.Return(places);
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
