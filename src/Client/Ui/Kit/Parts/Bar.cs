namespace Brakmoor.Client.Ui.Kit;

/// <summary>Fills from the left; its end is slanted like the corner of a plate.</summary>
public sealed class Bar(Colour colour) : Graphic
{
    private Glide _value;

    /// <summary>0 to 1, shown at once.</summary>
    public float Value
    {
        get => _value.Value;
        set
        {
            if (value != _value.Value)
                Redraw();
            _value.JumpTo(value);
        }
    }

    public Colour Colour { get; set => Restyle(ref field, value); } = colour;

    /// <summary>A second fill behind the value, for what was just lost or gained.</summary>
    public float Was { get; set => Restyle(ref field, value); }
    public Colour WasColour { get; set => Restyle(ref field, value); } = Hue.Bone;

    /// <summary>The value it can recover to, such as healable health.</summary>
    public float Reach { get; set => Restyle(ref field, value); }
    public Colour ReachColour { get; set => Restyle(ref field, value); } = Hue.MereDeep;

    /// <summary>The number of divisions; the last one may be shorter.</summary>
    public float Parts { get; set => Restyle(ref field, value); }

    public Colour Track { get; set => Restyle(ref field, value); } = Hue.Iron.Fade(.9f);

    /// <summary>Fills from the right, as the mirror image of another bar.</summary>
    public bool IsMirrored { set => Box.LocalScale = new Vector3(value ? -1 : 1, 1, 1); }

    /// <summary>Animates to a value.</summary>
    public void GrowTo(float value) => _value.To(value, Motion.Grow);

    protected override void Draw(Pen pen)
    {
        var area = pen.Area;
        pen.Bar(area, Track);
        Fill(pen, Reach, ReachColour);
        Fill(pen, Was, WasColour);
        Fill(pen, Value, Colour);

        float line = Math.Max(2, area.Height / 8);
        for (int i = 1; i < Parts - .01f && area.Width / Parts > line * 2; i++)
            pen.Fill(new Rect(area.Width * i / Parts - line / 2, 0, line, area.Height), Hue.Ink.Fade(.55f));
    }

    protected override void OnUpdate()
    {
        if (_value.Step(Clock.RealDelta))
            Redraw();
    }

    private static void Fill(Pen pen, float value, Colour colour)
    {
        var filled = pen.Area.LeftStrip(pen.Area.Width * MathX.Clamp01(value));
        if (filled.Width >= filled.Height * 2)
            pen.Bar(filled, colour);
        else if (filled.Width > 0)
            pen.Bar(pen.Area, colour, filled);
    }
}
