namespace Brakmoor.Engine.Ui;

// The same rectangle as values that can be read and animated: anchors, offsets and pivot.
public sealed partial class Box
{
    /// <summary>The centre of rotation and scaling, in fractions of the size. <see cref="Position"/> refers to this point.</summary>
    public Vector2 Pivot { get; set { field = value; Redraw(); } } = new(.5f);

    public Vector2 AnchorMin { get => new(_x.AnchorMin, _y.AnchorMin); set => Set(ref _x.AnchorMin, ref _y.AnchorMin, value); }
    public Vector2 AnchorMax { get => new(_x.AnchorMax, _y.AnchorMax); set => Set(ref _x.AnchorMax, ref _y.AnchorMax, value); }

    /// <summary>From the lower left anchor to the lower left corner.</summary>
    public Vector2 OffsetMin { get => new(_x.Min, _y.Min); set => Set(ref _x.Min, ref _y.Min, value); }

    /// <summary>From the upper right anchor to the upper right corner.</summary>
    public Vector2 OffsetMax { get => new(_x.Max, _y.Max); set => Set(ref _x.Max, ref _y.Max, value); }

    /// <summary>How much larger it is than the room between its anchors.</summary>
    public Vector2 SizeDelta
    {
        get => OffsetMax - OffsetMin;
        set
        {
            var grown = value - SizeDelta;
            OffsetMin -= grown * Pivot;
            OffsetMax += grown * (Vector2.One - Pivot);
        }
    }

    /// <summary>From the anchors to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get => OffsetMin + SizeDelta * Pivot;
        set
        {
            var moved = value - AnchoredPosition;
            OffsetMin += moved;
            OffsetMax += moved;
        }
    }

    /// <summary>The pivot in screen pixels, from the lower left corner of the screen.</summary>
    public override Vector3 Position
    {
        get => new(Vector2.Transform(Size * Pivot, ToScreen), 0);
        set
        {
            var parent = Parent?.ToScreen ?? Matrix3x2.CreateScale(ScreenScale);
            if (!Matrix3x2.Invert(parent, out var toParent))
                return;

            var wanted = Vector2.Transform(new(value.X, value.Y), toParent);
            var now = Vector2.Transform(new(Position.X, Position.Y), toParent);
            LocalPosition += new Vector3(wanted - now, 0);
        }
    }

    /// <summary>Screen pixels in one of its reference units.</summary>
    public override Vector3 LossyScale => LocalScale * (Parent?.LossyScale ?? new Vector3(ScreenScale));

    /// <summary>Its rectangle in screen pixels; the bounding rectangle if it is rotated.</summary>
    public Rect ScreenRect => Rect.Around(ToScreen, Size);

    /// <summary>A point of the screen in reference units from the lower left corner of this box.</summary>
    public Vector2 ToLocal(Vector2 onScreen) => Matrix3x2.Invert(ToScreen, out var toBox) ? Vector2.Transform(onScreen, toBox) : default;

    private float ScreenScale => SceneObject.World?.Screen.Scale ?? 1;

    private Matrix3x2 ToScreen
    {
        get
        {
            Settle();
            var above = Parent?.ToScreen ?? Matrix3x2.CreateScale(ScreenScale);
            return ToParent() * above;
        }
    }

    /// <summary>From this box, whose lower left corner is (0, 0), to its parent.</summary>
    internal Matrix3x2 ToParent()
    {
        var at = new Vector2(_x.At, _y.At) + new Vector2(LocalPosition.X, LocalPosition.Y) + (Parent?._scroll ?? default);
        if (LocalScale == Vector3.One && LocalRotation.IsIdentity)
            return Matrix3x2.CreateTranslation(at);

        // A rotation about x or y foreshortens the box.
        var right = Vector3.Transform(Vector3.UnitX, LocalRotation) * LocalScale.X;
        var up = Vector3.Transform(Vector3.UnitY, LocalRotation) * LocalScale.Y;
        var pivot = KnownSize * Pivot;
        return Matrix3x2.CreateTranslation(-pivot) * new Matrix3x2(right.X, right.Y, up.X, up.Y, at.X + pivot.X, at.Y + pivot.Y);
    }

    private void Set(ref float x, ref float y, Vector2 value)
    {
        (x, y) = (value.X, value.Y);
        _x.FitsContent = _y.FitsContent = false;
        Invalidate();
    }
}
