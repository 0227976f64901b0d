using System.Runtime.InteropServices;

namespace Brakmoor.Engine.Rendering;

/// <summary>A band through points of the world that faces every camera: beams, rays, guide lines.</summary>
public sealed class LineRenderer() : SpriteRenderer(Material.Glowing(0.5f), SpriteShape.Band)
{
    /// <summary>Maximum width per metre from the camera, so that a beam passing close by does not fill the screen.</summary>
    private const float WidestLook = 0.05f;

    private readonly List<Vector3> _points = [];

    public float StartWidth { get; set; } = 0.1f;
    public float EndWidth { get; set; } = 0.1f;

    /// <summary>Sets both widths.</summary>
    public float Width { set => StartWidth = EndWidth = value; }

    /// <summary>From the first point to the last.</summary>
    public Gradient Colours { get; set; } = new();

    /// <summary>In world space. The points are copied; if any is NaN, the line is left unchanged.</summary>
    public ReadOnlySpan<Vector3> Points
    {
        get => CollectionsMarshal.AsSpan(_points);
        set
        {
            foreach (var point in value)
            {
                if (!Accepts(point))
                    return;
            }
            CollectionsMarshal.SetCount(_points, value.Length);
            value.CopyTo(CollectionsMarshal.AsSpan(_points));
        }
    }

    public override Bounds Bounds
    {
        get
        {
            var bounds = Bounds.Empty;
            foreach (var point in _points)
                bounds = bounds.With(Bounds.Around(point, new Vector3(MathF.Max(StartWidth, EndWidth))));
            return bounds;
        }
    }

    public void SetPoint(int index, Vector3 point)
    {
        if (Accepts(point))
            _points[index] = point;
    }

    internal override void AddTo(SpriteBatch batch)
    {
        float widest = WidestLook * DistanceTo(batch.Eye);
        for (int i = 0; i < _points.Count; i++)
        {
            float along = i / (_points.Count - 1f);
            batch.ExtendBand(_points[i], MathF.Min(widest, float.Lerp(StartWidth, EndWidth, along)), Colours.Evaluate(along));
        }
        batch.EndBand();
    }

    private float DistanceTo(Vector3 eye)
    {
        float least = float.MaxValue;
        for (int i = 1; i < _points.Count; i++)
        {
            Vector3 stretch = _points[i] - _points[i - 1], toEye = eye - _points[i - 1];
            float along = stretch == Vector3.Zero ? 0 : MathX.Clamp01(Vector3.Dot(toEye, stretch) / stretch.LengthSquared());
            least = MathF.Min(least, Vector3.Distance(toEye, stretch * along));
        }
        return least;
    }
}
