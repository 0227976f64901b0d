using System.Collections;

namespace Brakmoor.Engine.Modelling;

/// <summary>
/// The vertices of a mesh, stored in chunks. A map has millions, and one array that doubles would need up to three times their memory.
/// Different vertices may be set from different threads.
/// </summary>
public sealed class VertexList : IReadOnlyList<Vertex>
{
    private const int ChunkLength = 4096, FirstLength = 16;

    private readonly List<Vertex[]> _chunks = [new Vertex[FirstLength]];

    public int Count { get; private set; }

    public Vertex this[int index]
    {
        get => At(index);
        set => At(index) = value;
    }

    public void Add(in Vertex vertex)
    {
        var (chunk, offset) = Math.DivRem(Count, ChunkLength);
        if (chunk == _chunks.Count)
            _chunks.Add(new Vertex[ChunkLength]);
        else if (offset == _chunks[chunk].Length)
            _chunks[chunk] = Doubled(_chunks[chunk]);

        _chunks[chunk][offset] = vertex;
        Count++;
    }

    public void AddRange(params IEnumerable<Vertex> vertices)
    {
        foreach (var vertex in vertices)
            Add(vertex);
    }

    public IEnumerator<Vertex> GetEnumerator()
    {
        for (int index = 0; index < Count; index++)
            yield return this[index];
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    internal void RemoveLast() => Count--;

    // Only the first chunk starts short, since most meshes are small.
    private static Vertex[] Doubled(Vertex[] chunk)
    {
        Array.Resize(ref chunk, 2 * chunk.Length);
        return chunk;
    }

    private ref Vertex At(int index)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual((uint)index, (uint)Count, nameof(index));
        return ref _chunks[index / ChunkLength][index % ChunkLength];
    }
}
