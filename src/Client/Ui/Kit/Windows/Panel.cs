namespace Brakmoor.Client.Ui.Kit;

/// <summary>The ground of windows and of the side parts of a screen. It casts a shadow; what stands on it does not.</summary>
public class Panel : Plate
{
    public Panel() : base(Hue.Slate) => Cut = 24;

    protected override void Draw(Pen pen)
    {
        pen.Shadow(pen.Area);
        base.Draw(pen);
    }
}
