/*
 * Builds a message card once, in the constructor, then paints a shadow, a plate and an 80-wide
 * coloured strip on its left, behind the icon.
 */
namespace Brakmoor.Client.Ui.Kit;

/// <summary>A short message with an icon and an optional progress bar.</summary>
public sealed class Toast : Graphic
{
    private readonly Colour _colour;

    public Toast(string icon, Colour colour, Text title, Text text, float? progress = null)
    {
        _colour = colour;
        text.Colour = Hue.Fog;
        title.Grow = 1;
        Height = 96;
        // A null progress leaves out the bar, while zero still gets one. The bar takes the second
        // line, so the text moves up beside the title.
        Children =
        [
            new Icon(icon, 44) { Left = 18, Colour = Hue.Ink },
            new Column
            {
                Left = 104, Right = 24, Top = 12, Bottom = 12,
                Children = progress is { } part
                    ? [new Row { Children = [title, text] }, new Bar(colour) { Height = 16, Value = part }]
                    : [new Row { Children = [title] }, text],
            },
        ];
    }

    protected override void Draw(Pen pen)
    {
        pen.Shadow(pen.Area);
        pen.Plate(pen.Area, Hue.Peat);
        pen.Plate(pen.Area, _colour, part: pen.Area.LeftStrip(80));
    }
}
