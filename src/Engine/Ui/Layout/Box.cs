namespace Brakmoor.Engine.Ui;

/// <summary>
/// The rectangle of a scene object on a canvas, in reference units with y up. Setters only invalidate the layout;
/// it is computed on the next read or before drawing. <see cref="Transform.LocalPosition"/> offsets the box
/// without a new layout, which is what animations use.
/// </summary>
public sealed partial class Box : Transform
{
    private Extent _x = new(), _y = new();
    private Vector2 _scroll;
    private bool _isStale = true, _hasStaleBelow;

    /// <summary>Raised when the size changed, after layout and before drawing.</summary>
    public event Action? SizeChanged;

    /// <summary>Distances to the sides of the parent. What is not given follows the content.</summary>
    public float Left { get => _x.Min; set { _x.PinStart(value); Invalidate(); } }
    public new float Right { get => -_x.Max; set { _x.PinEnd(value); Invalidate(); } }
    public float Bottom { get => _y.Min; set { _y.PinStart(value); Invalidate(); } }
    public float Top { get => -_y.Max; set { _y.PinEnd(value); Invalidate(); } }
    public float Width { get => Size.X; set { _x.SetSize(value); Invalidate(); } }
    public float Height { get => Size.Y; set { _y.SetSize(value); Invalidate(); } }

    /// <summary>How the children are arranged. If null, each is positioned by its own sides.</summary>
    public Flow? Flow { get; set { field = value; Invalidate(); } }
    public float Gap { get; set { if (field != value) { field = value; Invalidate(); } } }
    public Edges Padding { get; set { if (field != value) { field = value; Invalidate(); } } }

    /// <summary>Its share of the room that is left over in a row or column; 0 keeps its own size.</summary>
    public float Grow { get; set { field = value; Invalidate(); } }

    /// <summary>Positions it by its own sides, even in a parent that arranges its children.</summary>
    public bool IsFree { get; set { field = value; Invalidate(); } }

    /// <summary>Moves everything inside, as scrolling and pressed buttons do.</summary>
    public Vector2 Scroll { get => _scroll; set { if (_scroll != value) { _scroll = value; Redraw(); } } }

    public Vector2 Size { get { Settle(); return KnownSize; } }

    internal Box? Parent => SceneObject.Parent?.Transform as Box;
    internal Box Outermost => Parent?.Outermost ?? this;
    internal Vector2 KnownSize => new(_x.Length, _y.Length);

    /// <summary>The canvas on this box, if any.</summary>
    internal Canvas? Canvas { get; set; }

    /// <summary>True if its position was not finite when it was last drawn.</summary>
    internal bool HasInvalidPlace { get; set; }

    internal Canvas? NearestCanvas => Canvas ?? Parent?.NearestCanvas;

    /// <summary>Invalidates the layout of this box and of the ancestors that depend on it.</summary>
    public void Invalidate()
    {
        var box = this;
        while (!box.IsFree && box.Parent is { Flow: not null } parent && (box == this || box._x.FitsContent || box._y.FitsContent))
            box = parent;

        box._isStale = true;
        for (var above = box.Parent; above is { _hasStaleBelow: false }; above = above.Parent)
            above._hasStaleBelow = true;
        Redraw();
    }

    /// <summary>Requests a redraw without a new layout.</summary>
    public void Redraw()
    {
        for (var at = SceneObject; at != null; at = at.Parent)
            if (at.Transform is Box { Canvas: { } canvas })
            {
                canvas.IsStale = true;
                if (at != SceneObject)   // a canvas that moves or is disabled also affects its parent canvas
                    return;
            }
    }

    private protected override void OnMoved() => Redraw();

    internal override void OnPlaceChanged() => Invalidate();

    internal void RaiseSizeChanged()
    {
        if (SceneObject.IsAlive())
            SizeChanged.CallEach();
    }

    /// <summary>Brings the rectangles of this box and everything above it up to date.</summary>
    internal void Settle()
    {
        Parent?.Settle();
        if (_isStale)
            Arrange();
    }

    /// <summary>Brings this box and everything below it up to date.</summary>
    internal void SettleBelow()
    {
        if (_isStale)
            Arrange();
        if (!_hasStaleBelow)
            return;

        _hasStaleBelow = false;
        foreach (var child in SceneObject.ChildList)
            if (child is { IsActive: true, Transform: Box box })
                box.SettleBelow();
    }

    // Widths first, then heights: the height of a text follows from its width.
    private void Arrange()
    {
        for (int axis = 0; axis < 2; axis++)
        {
            Measure(axis);
            if (!IsFree && Parent?.Flow != null)   // what was given by the parent still holds
                Place(Along(axis).At, Along(axis).Length, axis);
            else
                PlaceIn(Parent?.Along(axis).Length ?? SceneObject.World?.Screen.ReferenceSize[axis] ?? 0, axis);
        }
    }

    private void Measure(int axis)
    {
        foreach (var child in SceneObject.ChildList)
            if (child is { IsActive: true, Transform: Box box })
                box.Measure(axis);
        Along(axis).Content = Flow?.Measure(this, axis) ?? MeasureContent(axis);
    }

    private float MeasureContent(int axis)
    {
        foreach (var component in SceneObject.ComponentList)
        {
            if (component is not IContent content)
                continue;

            try
            {
                return content.Measure(axis, _x.Length);
            }
            catch (Exception exception)
            {
                component.Report(Callback.Draw, exception);
            }
        }
        return float.NaN;
    }

    private void PlaceIn(float parent, int axis)
    {
        var (from, to) = Along(axis).Resolve(parent);
        Place(from, to - from, axis);
    }

    /// <summary>Positions the box in its parent, then positions the children.</summary>
    internal void Place(float at, float length, int axis)
    {
        ref var extent = ref Along(axis);
        if (SizeChanged != null && extent.Length != length)
            SceneObject.World?.Screen.NoteResized(this);
        extent.At = at;
        extent.Length = length;
        Flow?.Place(this, axis);
        foreach (var child in SceneObject.ChildList)
            if (child is { IsActive: true, Transform: Box box } && (Flow == null || box.IsFree))
                box.PlaceIn(length, axis);
        _isStale = _hasStaleBelow = false;
    }

    internal ref Extent Along(int axis)
    {
        if (axis == 0)
            return ref _x;
        return ref _y;
    }
}
