namespace Brakmoor.Client.Ui.Kit;

/// <summary>A gradient, for screen backgrounds and the ends of lists.</summary>
/// <param name="isAcross">From left to right, instead of from top to bottom.</param>
public sealed class Shade(Colour from, Colour to, bool isAcross = false) : Graphic
{
    protected override void Draw(Pen pen)
    {
        if (isAcross)
            pen.ShadeAcross(pen.Area, from, to);
        else
            pen.Shade(pen.Area, to, from);
    }
}
