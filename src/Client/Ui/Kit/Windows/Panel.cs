namespace Brakmoor.Client.Ui.Kit;

/// <summary>The background of windows and side panels. It casts a shadow.</summary>
public class Panel : Plate
{
    public Panel() : base(Hue.Slate) => Cut = 24;

    protected override void Draw(Pen pen)
    {
        pen.Shadow(pen.Area);
        base.Draw(pen);
    }
}
