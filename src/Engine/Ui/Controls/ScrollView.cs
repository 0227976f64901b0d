namespace Brakmoor.Engine.Ui;

/// <summary>A viewport onto longer content, scrolled by dragging, by the wheel or by code.</summary>
public class ScrollView : Element, IPointerDrag, IPointerWheel
{
    /// <summary>Reference units per wheel line; seconds of inertia after a drag; settling rate (1/s).</summary>
    private const float WheelStep = 120, Throw = .25f, Haste = 14;

    private float _target, _speed, _draggedInFrame, _haste = Haste;
    private bool _isDragged;

    public ScrollView(bool isHorizontal = false)
    {
        Along = isHorizontal ? 0 : 1;
        Clips = true;
        Flow = isHorizontal ? Flow.ScrollAcross : Flow.ScrollDown;
    }

    /// <summary>Raised after scrolling, with the new <see cref="NormalizedPosition"/>.</summary>
    public event Action<float>? Scrolled;

    public bool IsHorizontal => Along == 0;

    /// <summary>The player cannot move it; code still can.</summary>
    public bool IsLocked { get; set; }

    /// <summary>How far the beginning has moved out of view (reference units).</summary>
    public float Offset { get; private set; }

    /// <summary>How far it can be moved.</summary>
    public float Range => Math.Max(0, ContentLength - ViewLength);

    /// <summary>The visible length.</summary>
    public float ViewLength => Box.Size[Along];

    /// <summary>The scroll position: 1 is the top of a vertical list, 0 the left end of a horizontal one.</summary>
    public float NormalizedPosition
    {
        get
        {
            float part = Range == 0 ? 0 : Math.Min(1, Offset / Range);
            return IsHorizontal ? part : 1 - part;
        }
        set => MoveTo((IsHorizontal ? value : 1 - value) * Range);
    }

    /// <summary>The axis in which it moves.</summary>
    protected int Along { get; }

    protected virtual float ContentLength =>
        SceneObject.Children is [{ Transform: Box content }, ..] ? content.Size[Along] + Padding.Along(Along) : 0;

    private float ScreenScale => SceneObject.World?.Screen.Scale ?? 1;

    /// <summary>Jumps to an offset and stops any movement.</summary>
    public void MoveTo(float offset)
    {
        _target = offset;
        _speed = 0;
        Apply(offset);
    }

    /// <summary>Scrolls smoothly to an offset.</summary>
    public void GlideTo(float offset) => GlideTo(offset, Haste);

    public void OnWheel(Pointer pointer)
    {
        if (!IsLocked)
            GlideTo(_target - pointer.Wheel * WheelStep);
    }

    public void OnDragBegin(Pointer pointer)
    {
        _isDragged = !IsLocked;
        _speed = 0;
        _target = Offset;
    }

    public void OnDrag(Pointer pointer)
    {
        if (!_isDragged)
            return;

        float moved = pointer.Delta[Along] / ScreenScale * (IsHorizontal ? -1 : 1);
        _draggedInFrame += moved;
        _target = Offset + moved;
        Apply(_target);
    }

    public void OnDragEnd(Pointer pointer)
    {
        _isDragged = false;
        // At this rate it leaves the hand at the hand's speed.
        GlideTo(Offset + _speed * Throw, 1 / Throw);
    }

    protected override void OnDisabled()
    {
        _isDragged = false;
        _target = Offset;
    }

    protected override void OnUpdate()
    {
        float remains = MathF.Exp(-Haste * Clock.RealDelta);
        // Holding the list still removes its inertia.
        _speed = _draggedInFrame != 0 && Clock.RealDelta > 0 ? _draggedInFrame / Clock.RealDelta : _speed * remains;
        _draggedInFrame = 0;
        if (Offset > Range)   // the content has become shorter
            Apply(Range);
        if (_isDragged || Offset == _target)
            return;

        float next = _target + (Offset - _target) * MathF.Exp(-_haste * Clock.RealDelta);
        Apply(MathF.Abs(_target - next) < .5f ? _target : next);
    }

    private void GlideTo(float offset, float haste)
    {
        _target = MathX.Clamp(offset, 0f, Range);
        _haste = haste;
    }

    private void Apply(float offset)
    {
        float before = Offset, range = Range;
        Offset = MathX.Clamp(offset, 0f, range);
        _target = MathX.Clamp(_target, 0f, range);
        // Snap to whole pixels, or the rows would jitter against each other.
        float shown = MathF.Round(Offset * ScreenScale) / ScreenScale;
        Box.Scroll = IsHorizontal ? new Vector2(-shown, 0) : new Vector2(0, shown);
        if (Offset != before)
            Scrolled?.Invoke(NormalizedPosition);
    }
}
