namespace Brakmoor.Engine.Ui;

/// <summary>A sprite in a colour, whole or in part, by default in its own size; without a sprite a plain rectangle.</summary>
public class Image(Sprite? sprite = null) : Graphic, IContent, IHitArea, ITinted
{
    private Shape? _shape;
    private (Sprite Sprite, Vector2 Size)? _shapedFor;

    public Sprite? Sprite { get; set => Reshape(ref field, value); } = sprite;

    /// <summary>Shown instead of <see cref="Sprite"/> while it is set.</summary>
    public Sprite? OverrideSprite { get; set => Reshape(ref field, value); }

    public Colour Colour { get; set => Restyle(ref field, value); } = Colour.White;

    /// <summary>False stretches the sprite over exactly the whole element, as a background needs. A sprite with a border always stretches.</summary>
    public bool KeepsAspect { get; set => Restyle(ref field, value); } = true;

    public Fill Fill { get; set => Restyle(ref field, value); }

    /// <summary>How much of it is shown, 0 to 1.</summary>
    public float FillAmount { get; set => Restyle(ref field, MathX.Clamp01(value)); } = 1;

    /// <summary>The pointer goes through wherever the sprite is more transparent than this.</summary>
    public float AlphaThreshold { get; set; }

    private Sprite? Shown => OverrideSprite ?? Sprite;

    float IContent.Measure(int axis, float width) => Shown?.Size[axis] ?? float.NaN;

    bool IHitArea.Contains(Vector2 point, Rect area)
    {
        if (AlphaThreshold <= 0 || Shown is not { } shown)
            return true;

        area = Covered(shown, area);
        return area.Contains(point) && shown.AlphaAt((point - new Vector2(area.Left, area.Bottom)) / area.Size) >= AlphaThreshold;
    }

    protected override void Draw(Pen pen)
    {
        var area = Shown is { } shown ? Covered(shown, pen.Area) : pen.Area;
        if (FillAmount == 0 || !(area.Width > 0 && area.Height > 0))
            return;

        var shape = ShapeFor(area.Size);
        if (FillAmount == 1)
            pen.Stretch(shape, area, Colour, fillsExactly: !KeepsAspect);
        else if (Fill == Fill.Clockwise)
            pen.Sector(shape, area, Colour, 0, FillAmount);
        else if (Fill == Fill.CounterClockwise)
            pen.Sector(shape, area, Colour, 1 - FillAmount, 1);
        else
            pen.Stretch(shape, area, Colour, Filled(area));
    }

    private Rect Filled(Rect area) => Fill switch
    {
        Fill.FromLeft => area.LeftStrip(area.Width * FillAmount),
        Fill.FromRight => area.RightStrip(area.Width * FillAmount),
        Fill.FromBottom => area.BottomStrip(area.Height * FillAmount),
        _ => area.TopStrip(area.Height * FillAmount),
    };

    private Rect Covered(Sprite shown, Rect area)
    {
        if (!KeepsAspect || shown.Border != Vector2.Zero)
            return area;

        var size = shown.Size * Math.Min(area.Width / shown.Size.X, area.Height / shown.Size.Y);
        return Rect.Around(area.Centre, size.X, size.Y);
    }

    private Shape ShapeFor(Vector2 size)
    {
        if (Shown is not { } shown)
            return SolidShape.Instance;

        if (_shape == null || _shapedFor != (shown, size))
        {
            _shape = shown.At(size);
            _shapedFor = (shown, size);
        }

        return _shape;
    }
}
