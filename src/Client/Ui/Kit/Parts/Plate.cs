/*
 * Draws a cut-corner rectangle whose properties restyle it when set; a subclass can turn off the
 * pointer catching in its own constructor, as Tag and LevelPlate do.
 */
namespace Brakmoor.Client.Ui.Kit;

/// <summary>A flat background plate. It blocks the pointer.</summary>
public class Plate : Graphic, ITinted
{
    public Plate(Colour colour)
    {
        Colour = colour;
        CatchesPointer = true;
    }

    public Colour Colour { get; set => Restyle(ref field, value); }
    public float Cut { get; set => Restyle(ref field, value); } = 16;
    public float Round { get; set => Restyle(ref field, value); } = 8;

    protected override void Draw(Pen pen) => pen.Plate(pen.Area, Colour, Cut, Round);
}
