namespace Brakmoor.Engine.Rendering;

/// <summary>A band that its object leaves behind as it moves. It starts afresh whenever it is enabled.</summary>
public sealed class TrailRenderer() : SpriteRenderer(Material.Smoke(), SpriteShape.Wisp)
{
    private const int UsualPoints = 48;

    // The oldest first. While it is emitting, the last one moves along with the object.
    private readonly List<Point> _points = new(UsualPoints);

    /// <summary>The lifetime of each segment in seconds.</summary>
    public float FadeTime { get; set; } = 1;

    public float Width { get; set; } = 0.3f;

    /// <summary>Multiplies the width, from new (0) to faded (1).</summary>
    public Curve? WidthOverLife { get; set; }

    /// <summary>From new (0) to faded (1).</summary>
    public Gradient Colours { get; set; } = new((0, Colour.White), (1, Colour.White.Fade(0)));

    /// <summary>Metres between two points.</summary>
    public float Step { get; set; } = 0.4f;

    /// <summary>While false, nothing is added and the rest fades. Switched on again, the trail continues after a gap.</summary>
    public bool IsEmitting { get; set; } = true;

    /// <summary>Shifts the noise of a wisp, 0 to 1.</summary>
    public float UvOffset { get; set; }

    public int PointCount => _points.Count;

    public override Bounds Bounds
    {
        get
        {
            var bounds = Bounds.Empty;
            foreach (var point in _points)
                bounds = bounds.With(Bounds.Around(point.Position, new Vector3(WidthAt(AgeOf(point)))));
            return bounds;
        }
    }

    public void Clear() => _points.Clear();

    internal override void AddTo(SpriteBatch batch)
    {
        foreach (var point in _points)
        {
            float age = AgeOf(point);
            batch.ExtendBand(point.Position, WidthAt(age), Colours.Evaluate(age));
            if (point.IsEnd)
                batch.EndBand(UvOffset);
        }
        batch.EndBand(UvOffset);
    }

    protected override void OnLateUpdate()
    {
        if (IsEmitting)
            Follow(new Point(Transform.Position, Clock.Now));
        else if (_points.Count > 0)
            _points[^1] = _points[^1] with { IsEnd = true };

        // A faded point stays until the next has faded too, so that the tail does not jump.
        while (_points.Count > 0 && AgeOf(_points[Math.Min(1, _points.Count - 1)]) >= 1)
            _points.RemoveAt(0);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Clear();
    }

    private void Follow(Point here)
    {
        if (_points is [.., { IsEnd: false } before, { IsEnd: false } head] && Vector3.Distance(before.Position, head.Position) < Step)
            _points[^1] = here;
        else
            _points.Add(here);
    }

    private float AgeOf(Point point) => FadeTime > 0 ? MathX.Clamp01((float)(Clock.Now - point.Time) / FadeTime) : 1;

    private float WidthAt(float age) => Width * (WidthOverLife?.Evaluate(age) ?? 1);

    private readonly record struct Point(Vector3 Position, double Time, bool IsEnd = false);
}
