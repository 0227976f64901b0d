/*
 * Turns presses, drags and arrow keys into a number between two limits and draws it as a filled
 * line with a knob. Player input goes through MoveTo, which reports changes; setting Value from
 * code does not call Changed.
 */
namespace Brakmoor.Client.Ui.Kit;

/// <summary>A value within a range, set by hand or by the arrow keys.</summary>
public sealed class Slider : Control, IPointerDrag
{
    private const float KnobWidth = 32, KnobHeight = 44, KeySteps = 20;

    private readonly float _least, _most;

    public Slider(float least = 0, float most = 1)
    {
        _least = least;
        _most = most;
        Height = 48;
        // The default of 0 may lie outside the range, so the value starts at the lower limit.
        Value = least;
    }

    /// <summary>Called when the player moves the slider.</summary>
    public Action<float>? Changed { get; set; }

    public float Value { get; set => Restyle(ref field, MathX.Clamp(value, _least, _most)); }

    void IPointerDrag.OnDrag(Pointer pointer)
    {
        if (IsUsable)
            OnPress(pointer);
    }

    /// <summary>
    /// The knob's centre travels from 16 to Width - 16. At a width of 232, a pointer at 116 gives
    /// (116 - 16) / 200 = .5, the middle of the range.
    /// </summary>
    protected override void OnPress(Pointer pointer) =>
        MoveTo(MathX.Lerp(_least, _most, (Box.ToLocal(pointer.Position).X - KnobWidth / 2) / (Width - KnobWidth)));

    protected override void OnKey(KeyPress press)
    {
        if (press.Key is Key.Left or Key.Right)
            MoveTo(Value + (_most - _least) / KeySteps * (press.Key == Key.Left ? -1 : 1));
    }

    protected override void Draw(Pen pen)
    {
        float part = MathX.InverseLerp(_least, _most, Value);
        var line = new Rect(0, pen.Area.Centre.Y - 6, pen.Area.Width, 12);
        var knob = Rect.Around(new Vector2(KnobWidth / 2 + (pen.Area.Width - KnobWidth) * part, pen.Area.Centre.Y), KnobWidth, KnobHeight);
        var (filled, face) = State switch
        {
            ControlState.Disabled => (Hue.Steel, Hue.Steel),
            ControlState.Normal when !HasFocus => (Hue.Gorse, Hue.Bone),
            _ => (Hue.Gorse, Hue.Gorse),
        };
        pen.Bar(line, Hue.Ink);
        pen.Bar(line, filled, pen.Area.LeftStrip(knob.Centre.X));
        // Both plates are 40 high in a knob of 44, so 4 units of the dark one stay visible below
        // the face.
        pen.Plate(knob.BottomStrip(40), Hue.Ink, 8);
        pen.Plate(knob.TopStrip(40), face, 8);
    }

    private void MoveTo(float value)
    {
        // Compares after the setter has clamped, so pushing against either end does not call
        // Changed.
        float before = Value;
        Value = value;
        if (Value != before)
            Changed?.Invoke(Value);
    }
}
