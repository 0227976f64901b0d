/*
 * Switches between on and off and slides its knob across. IsOn starts the glide, OnUpdate advances
 * it, and Draw derives the knob's place and colours from its value. Changed is called from
 * OnClicked, not from the setter, so code can set IsOn without a callback.
 */
namespace Brakmoor.Client.Ui.Kit;

/// <summary>On or off.</summary>
public sealed class Toggle : Pressable
{
    private const float Margin = 4, KnobWidth = 34;

    private Glide _knob;

    public Toggle()
    {
        Width = 80;
        Height = 40;
    }

    /// <summary>Called when the player switches the toggle.</summary>
    public Action<bool>? Changed { get; set; }

    public bool IsOn
    {
        get;
        set
        {
            if (Restyle(ref field, value))
                _knob.To(value ? 1 : 0, IsRunning ? Motion.Hover : 0);
        }
    }

    protected override void OnClicked()
    {
        IsOn = !IsOn;
        Changed?.Invoke(IsOn);
        base.OnClicked();
    }

    protected override void OnUpdate()
    {
        if (_knob.Step(Clock.RealDelta))
            Redraw();
    }

    protected override void Draw(Pen pen)
    {
        // At a width of 80, room is 80 - 8 - 34 = 38: the knob's left edge runs from 4 to 42,
        // which leaves the same margin of 4 at the right.
        float on = _knob.Value, room = pen.Area.Width - Margin * 2 - KnobWidth;
        var knob = new Rect(Margin + room * on, Margin, KnobWidth, pen.Area.Height - Margin * 2);
        var (accent, off) = State == ControlState.Disabled ? (Hue.Steel, Hue.Steel) : (Hue.Gorse, Hue.Fog);
        pen.Plate(pen.Area, Colour.Mix(Hue.Ink, accent, on), 8);
        pen.Plate(knob, Colour.Mix(off, Hue.Ink, on), 8, 6);
        pen.Icon("check", knob.Centre, 18, accent.Fade(on));
        pen.FocusRing(this, 8);
    }
}
