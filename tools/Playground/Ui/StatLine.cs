namespace Brakmoor.Playground.Ui;

/// <summary>One value of an item, and what the next level adds to it.</summary>
internal sealed class StatLine : Plate
{
    public StatLine(string icon, string name, string value, string gain = "") : base(colour: default)
    {
        Height = 56;
        Cut = 0;
        Flow = Flow.Row;
        Gap = Space.Part;
        Padding = (Space.Part, 0);
        Children =
        [
            new Icon(icon, 30) { Colour = Hue.Fog },
            new Body(name) { Grow = 1, Lines = 1 },
            new Label { Value = value, Align = 1 },
            new Label { Value = gain, Align = 1, Width = 72, Colour = Hue.Success },
        ];
    }

    /// <summary>Every second line has a background strip, to guide the eye.</summary>
    public bool IsStriped { set => Colour = value ? Hue.Iron : default; }
}
