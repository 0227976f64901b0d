/*
 * Advances a phase on real time at each update and asks for a redraw, which turns that phase into
 * the piece's position.
 */
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>An indeterminate progress bar: a short piece slides back and forth.</summary>
public sealed class ActivityBar : Graphic
{
    private const float PieceLength = 0.2f, SecondsPerWay = 1.2f;

    private float _ways;

    public ActivityBar() => Components = [new Canvas()];

    protected override void OnUpdate()
    {
        _ways = (_ways + Clock.RealDelta / SecondsPerWay) % 2;
        Redraw();
    }

    protected override void Draw(Pen pen)
    {
        var piece = pen.Area.LeftStrip(pen.Area.Width * PieceLength);
        pen.Bar(pen.Area, Hue.Iron);
        // The phase folds into a triangle: 0.5 and 1.5 both give 0.5, once going right and once
        // coming back.
        pen.Bar(piece.Move((pen.Area.Width - piece.Width) * Ease.InOut(1 - MathF.Abs(1 - _ways)), 0), Hue.Gorse);
    }
}
