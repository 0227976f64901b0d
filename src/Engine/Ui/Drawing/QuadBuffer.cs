/*
 * Keeps a batch's vertices on the graphics card and draws ranges of its quads. Update uploads only
 * when the batch's version has changed, and must run before Draw for new contents to show. The
 * index buffer is passed in and shared, so Free leaves it alone.
 */
using Brakmoor.Engine.Graphics;
using Raylib_cs;

namespace Brakmoor.Engine.Ui;

/// <summary>The graphics card's copy of one batch.</summary>
internal sealed unsafe class QuadBuffer(uint indices)
{
    private const int Float = 0x1406, UnsignedByte = 0x1401;   // names of OpenGL
    private const int MaxQuads = ushort.MaxValue / 4;         // what 16-bit indices reach

    private readonly uint _array = Rlgl.LoadVertexArray();
    private uint _vertices;
    private int _capacity, _version;

    /// <summary>Two triangles for every quad; the same for all buffers.</summary>
    public static uint LoadIndices()
    {
        // Sent as plain data: a strict driver takes indices only while a vertex array is bound, and there is none yet.
        ushort[] all = Gpu.QuadIndices(MaxQuads);
        fixed (ushort* first = all)
            return Rlgl.LoadVertexBuffer(first, all.Length * sizeof(ushort), false);
    }

    public void Update(Batch batch)
    {
        if (_version == batch.Version)
            return;

        _version = batch.Version;
        if (batch.Vertices.IsEmpty)
            return;

        // Capacity counts vertices, with half as many again to spare: 400 vertices reserve 600, so
        // small increases need no new buffer.
        if (batch.Vertices.Length > _capacity)
            Grow(batch.Vertices.Length * 3 / 2);
        fixed (Vertex* vertices = batch.Vertices)
            Rlgl.UpdateVertexBuffer(_vertices, vertices, batch.Vertices.Length * sizeof(Vertex), 0);
    }

    public void Draw(int firstQuad, int quads)
    {
        if (firstQuad >= MaxQuads)
            return;

        Rlgl.EnableVertexArray(_array);
        // A quad has six indices. Quads beyond the limit of 16383 are left out: starting at 16380,
        // a request for 10 draws 3.
        Rlgl.DrawVertexArrayElements(firstQuad * 6, Math.Min(quads, MaxQuads - firstQuad) * 6, null);
    }

    public void Free()
    {
        Rlgl.UnloadVertexArray(_array);
        Rlgl.UnloadVertexBuffer(_vertices);
    }

    private void Grow(int capacity)
    {
        _capacity = capacity;
        // The vertex array records the attributes and the index buffer, so it must be bound while
        // they are set. The attributes refer to a particular vertex buffer and are set again for
        // each new one.
        Rlgl.EnableVertexArray(_array);
        if (_vertices != 0)
            Rlgl.UnloadVertexBuffer(_vertices);
        _vertices = Rlgl.LoadVertexBuffer(null, capacity * sizeof(Vertex), true);
        Attribute(0, 2, Float, false, 0);
        Attribute(1, 2, Float, false, 8);
        // Offsets follow the fields of Vertex: two pairs of floats take 16 bytes, then come two
        // packed values of 4 bytes. Changing that struct means changing these.
        Attribute(2, 4, UnsignedByte, true, 16);
        Attribute(3, 4, UnsignedByte, true, 20);
        Rlgl.EnableVertexBufferElement(indices);
        Rlgl.DisableVertexArray();
    }

    private static void Attribute(uint index, int count, int type, bool normalized, int offset)
    {
        Rlgl.SetVertexAttribute(index, count, type, normalized, sizeof(Vertex), offset);
        Rlgl.EnableVertexAttribute(index);
    }
}
