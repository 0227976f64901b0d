namespace Brakmoor.Client.Ui.Kit;

/// <summary>Four corners around the target.</summary>
public sealed class TargetFrame : Graphic
{
    private const float Thickness = 4, Arm = 20;

    /// <summary>Gorse when the shot will hit.</summary>
    public bool WillHit { get; set => Restyle(ref field, value); }

    protected override void Draw(Pen pen)
    {
        var (area, colour) = (pen.Area, WillHit ? Hue.Gorse : Hue.Bone);
        float arm = Math.Min(Arm, Math.Min(area.Width, area.Height) / 3);
        foreach (var edge in (ReadOnlySpan<Rect>)[area.TopStrip(Thickness), area.BottomStrip(Thickness)])
        {
            pen.Fill(edge.LeftStrip(arm), colour);
            pen.Fill(edge.RightStrip(arm), colour);
        }
        foreach (var edge in (ReadOnlySpan<Rect>)[area.LeftStrip(Thickness), area.RightStrip(Thickness)])
        {
            pen.Fill(edge.TopStrip(arm - Thickness).Move(0, -Thickness), colour);
            pen.Fill(edge.BottomStrip(arm - Thickness).Move(0, Thickness), colour);
        }
    }
}
