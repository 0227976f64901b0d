/*
 * Draws the corners of a square with sides of length Side, centred in the element. Draw makes two
 * passes through DrawCorners, a larger one for the rim and then the coloured one over it, so their
 * order matters.
 */
namespace Brakmoor.Client.Ui.Kit;

/// <summary>Four corners around the target, in the colour of the <see cref="Sight"/>.</summary>
public sealed class TargetFrame : Graphic
{
    private const float Thickness = 4, Arm = 20, Rim = 2;

    public bool WillHit { get; set => Restyle(ref field, value); }

    public float Side { get; set => Restyle(ref field, value); }

    protected override void Draw(Pen pen)
    {
        var area = Rect.Around(pen.Area.Centre, Side, Side);

        // The dark rim keeps it visible on sand and sky.
        DrawCorners(pen, area.Inset(-Rim), Thickness + Rim * 2, Arm + Rim * 2, Hue.Halo);
        DrawCorners(pen, area, Thickness, Arm, WillHit ? Sight.AimedColor : Sight.UnaimedColor);
    }

    private static void DrawCorners(Pen pen, Rect area, float thickness, float arm, Colour colour)
    {
        foreach (var edge in (ReadOnlySpan<Rect>)[area.TopStrip(thickness), area.BottomStrip(thickness)])
        {
            pen.Fill(edge.LeftStrip(arm), colour);
            pen.Fill(edge.RightStrip(arm), colour);
        }
        foreach (var edge in (ReadOnlySpan<Rect>)[area.LeftStrip(thickness), area.RightStrip(thickness)])
        {
            // The horizontal bar already covers the corner itself. This one is 20 - 4 = 16 long
            // and moved by 4, so it still ends at 20 and no spot is painted twice, which would
            // show with a translucent colour.
            pen.Fill(edge.TopStrip(arm - thickness).Move(0, -thickness), colour);
            pen.Fill(edge.BottomStrip(arm - thickness).Move(0, thickness), colour);
        }
    }
}
