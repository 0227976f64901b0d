using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Ui;

/// <summary>The texture source of quads: a texture, the blurred screen behind them, or by default the atlas.</summary>
/// <param name="Blur">Above 0, the source is the screen, blurred that strongly.</param>
internal readonly record struct Source(Texture? Texture, float Blur = 0)
{
    public bool IsBlurredScreen => Blur > 0;
}

/// <summary>A stretch of quads that share a source.</summary>
internal readonly record struct Run(Source Source, int First, int Count);

/// <summary>The quads of one canvas, four corners each, in drawing order.</summary>
internal sealed class Batch
{
    private Vertex[] _vertices = new Vertex[2048];
    private Source _source;
    private int _first, _count;

    public List<Run> Runs { get; } = [];
    public ReadOnlySpan<Vertex> Vertices => _vertices.AsSpan(0, _count);

    /// <summary>Incremented on every rebuild, so that the GPU copy knows when it is stale.</summary>
    public int Version { get; private set; }

    /// <summary>Set by <see cref="Pen.Cover"/>.</summary>
    public bool HidesScene { get; set; }

    /// <summary>Whether the first quad of a run hides everything behind it.</summary>
    public bool Hides(Run run, Vector2 screen)
    {
        Vertex low = _vertices[run.First * 4], high = _vertices[run.First * 4 + 2];
        bool isOpaque = low.Colour >> 24 == 255;
        return isOpaque && low.Position is { X: <= 0, Y: <= 0 } && high.Position.X >= screen.X && high.Position.Y >= screen.Y;
    }

    public void Clear()
    {
        Runs.Clear();
        HidesScene = false;
        _source = default;
        _first = 0;
        _count = 0;
        Version++;
    }

    public Span<Vertex> VerticesFrom(int first) => _vertices.AsSpan(first, _count - first);

    public void Reserve(int quads) => Array.Resize(ref _vertices, Math.Max(_vertices.Length, quads * 4));

    /// <summary>Appends a quad and returns its four vertices to fill in.</summary>
    public Span<Vertex> Add(Source source)
    {
        if (source != _source)
            Close(source);
        if (_count + 4 > _vertices.Length)
            Array.Resize(ref _vertices, _vertices.Length * 2);
        _count += 4;
        return _vertices.AsSpan(_count - 4, 4);
    }

    /// <summary>Ends the current run; the next one uses this source.</summary>
    public void Close(Source next = default)
    {
        if (_count > _first)
            Runs.Add(new Run(_source, _first / 4, (_count - _first) / 4));
        _source = next;
        _first = _count;
    }
}
