namespace Brakmoor.Engine.Ui;

/// <summary>Blurs everything behind it and blocks the pointer. Used behind windows.</summary>
public sealed class Backdrop : Graphic
{
    public Backdrop() => CatchesPointer = true;

    /// <summary>The colour drawn over the blurred image.</summary>
    public Colour Shade { get; set => Restyle(ref field, value); }

    /// <summary>From 0, sharp, to 1, fully blurred.</summary>
    public float Blur { get; set => Restyle(ref field, MathX.Clamp01(value)); } = 1;

    protected override void Draw(Pen pen)
    {
        if (Blur > 0)
            pen.Blurred(pen.Area, Blur);
        pen.Fill(pen.Area, Shade);
    }
}
