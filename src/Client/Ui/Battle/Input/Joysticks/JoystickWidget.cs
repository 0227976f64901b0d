namespace Brakmoor.Client.Ui.Battle;

/// <summary>An on-screen stick, moved by a pointer or, while the mouse is captured, by W A S D.</summary>
public abstract class JoystickWidget : Graphic, IPointerDown, IPointerUp, IPointerDrag
{
    /// <summary>How far the handle goes, in reference units.</summary>
    protected const float Travel = 32;

    private int? _PointerID;

    /// <summary>x to the right and y up, never longer than 1.</summary>
    public Vector2 Value { get; private set => Restyle(ref field, value); }

    public bool HasTouch => _PointerID != null;

    /// <summary>In pixels.</summary>
    public float MaxOffsetRadius => Travel * Box.LossyScale.X;

    public Vector2 JoystickWorldCenter => Box.ScreenRect.Centre;

    public void OnPointerDown(Pointer pointer)
    {
        _PointerID ??= pointer.Id;
        OnDrag(pointer);
    }

    public void OnDrag(Pointer pointer)
    {
        if (pointer.Id != _PointerID)
            return;

        var offset = (pointer.Position - JoystickWorldCenter) / MaxOffsetRadius;
        Value = offset / Math.Max(1, offset.Length());
    }

    public void OnPointerUp(Pointer pointer)
    {
        if (pointer.Id == _PointerID)
            ResetHandlePosition();
    }

    protected override void OnUpdate()
    {
        if (!HasTouch)
            Value = ValueFor(World.Input.CapturesMouse ? World.Input.KeyStick : Vector2.Zero);
    }

    /// <summary>Converts the held keys into a stick value.</summary>
    protected virtual Vector2 ValueFor(Vector2 keys) => keys;

    protected override void OnDisabled() => ResetHandlePosition();

    private void ResetHandlePosition()
    {
        _PointerID = null;
        Value = Vector2.Zero;
    }
}
