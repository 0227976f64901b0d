namespace Brakmoor.Engine.Ui;

/// <summary>Clips quads against arbitrary lines, for rotated elements in a list and for sectors.</summary>
internal sealed class Cutter
{
    private Vertex[] _corners = new Vertex[12], _kept = new Vertex[12];

    public int Count { get; private set; }

    public void Begin(ReadOnlySpan<Vertex> quad)
    {
        quad.CopyTo(_corners);
        Count = quad.Length;
    }

    public void Transform(Matrix3x2 change)
    {
        for (int i = 0; i < Count; i++)
            _corners[i] = _corners[i] with { Position = Vector2.Transform(_corners[i].Position, change) };
    }

    /// <summary>Keeps the side of a line to which the normal points.</summary>
    public void Cut(Vector2 point, Vector2 normal)
    {
        int kept = 0;
        for (int i = 0; i < Count; i++)
        {
            Vertex here = _corners[i], next = _corners[(i + 1) % Count];
            float inside = Vector2.Dot(here.Position - point, normal), nextInside = Vector2.Dot(next.Position - point, normal);
            if (inside >= 0)
                _kept[kept++] = here;
            if (inside * nextInside < 0)
                _kept[kept++] = Vertex.Mix(here, next, inside / (inside - nextInside));
        }
        (_corners, _kept) = (_kept, _corners);
        Count = kept;
    }

    public void Cut(Rect area)
    {
        Cut(new(area.Left, area.Bottom), Vector2.UnitX);
        Cut(new(area.Left, area.Bottom), Vector2.UnitY);
        Cut(new(area.Right, area.Top), -Vector2.UnitX);
        Cut(new(area.Right, area.Top), -Vector2.UnitY);
    }

    /// <summary>Adds the remaining polygon as quads that share the first vertex; the last may be a triangle.</summary>
    public void AddTo(Batch batch, Source source)
    {
        for (int i = 1; i < Count - 1; i += 2)
        {
            var quad = batch.Add(source);
            quad[0] = _corners[0];
            quad[1] = _corners[i];
            quad[2] = _corners[i + 1];
            quad[3] = _corners[Math.Min(i + 2, Count - 1)];
        }
    }
}
