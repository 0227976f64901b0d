namespace Brakmoor.Client.Ui.Kit;

/// <summary>The opaque ground of every page that fills the screen. The 3D scene behind it is not drawn.</summary>
public sealed class ScreenGround : Graphic
{
    public ScreenGround() => CatchesPointer = true;

    protected override void Draw(Pen pen) => pen.Cover(pen.Area, Hue.Ink, Hue.Peat);
}
