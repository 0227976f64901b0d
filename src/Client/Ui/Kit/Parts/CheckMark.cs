/*
 * Builds a square plate around a check icon 10 units smaller than its side, and does not catch the
 * pointer.
 */
namespace Brakmoor.Client.Ui.Kit;

/// <summary>Marks something as in use.</summary>
public sealed class CheckMark : Plate
{
    public CheckMark(float size = 32) : base(Hue.Bone)
    {
        Width = size;
        Height = size;
        Cut = 8;
        Round = 6;
        CatchesPointer = false;
        Children = [new Icon("check", size - 10) { Colour = Hue.Ink }];
    }
}
