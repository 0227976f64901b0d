namespace Brakmoor.Engine.Ui;

/// <summary>Blurs everything behind it and blocks the pointer. Used behind windows.</summary>
public sealed class Backdrop : Graphic
{
    public Backdrop() => CatchesPointer = true;

    /// <summary>The colour drawn over the blurred image.</summary>
    public Colour Shade { get; set => Restyle(ref field, value); }

    protected override void Draw(Pen pen)
    {
        pen.Blurred(pen.Area);
        pen.Fill(pen.Area, Shade);
    }
}
