namespace Brakmoor.Engine.Ui;

/// <summary>Shows what lies behind it blurred; for the screen behind a window. Keeps the pointer away from there.</summary>
public sealed class Backdrop : Graphic
{
    public Backdrop() => CatchesPointer = true;

    /// <summary>Laid over the blurred picture.</summary>
    public Colour Shade { get; set => Restyle(ref field, value); }

    protected override void Draw(Pen pen)
    {
        pen.Blurred(pen.Area);
        pen.Fill(pen.Area, Shade);
    }
}
