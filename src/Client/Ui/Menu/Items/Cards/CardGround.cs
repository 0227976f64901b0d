using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu;

/// <summary>The plate of an item card: a shaded ground, a dark foot for the name, and a line that can fill up.</summary>
internal sealed class CardGround : Graphic
{
    public const float LineHeight = 8;

    public float FootHeight { get; set => Restyle(ref field, value); }

    public (Colour Bottom, Colour Top) Shading { get; set => Restyle(ref field, value); }

    public (Colour Empty, Colour Filled) Line { get; set => Restyle(ref field, value); }

    /// <summary>From 0 to 1.</summary>
    public float LineFill { get; set => Restyle(ref field, value); }

    public void SetColours(Colour main, Colour deep)
    {
        Shading = (deep, Colour.Mix(deep, Hue.Slate, .35f));
        Line = (Colour.Mix(deep, main, .35f), main);
    }

    protected override void Draw(Pen pen)
    {
        var line = pen.Area.BottomStrip(LineHeight);
        pen.ShadedPlate(pen.Area, Shading.Bottom, Shading.Top);
        pen.Plate(pen.Area, Hue.Ink.Fade(.62f), part: pen.Area.BottomStrip(FootHeight));
        pen.Plate(pen.Area, Line.Empty, part: line);
        if (LineFill > 0)
            pen.Plate(pen.Area, Line.Filled, part: line.LeftStrip(line.Width * LineFill));
    }
}
