/*
 * Centres on a number whose style follows the plate: from a size of 64 up it takes the larger cut
 * and Heading, below that Label.
 */
namespace Brakmoor.Client.Ui.Kit;

/// <summary>A level on a square of bone.</summary>
public sealed class LevelPlate : Plate
{
    private readonly Text _level;

    public LevelPlate(float size = 80) : base(Hue.Bone)
    {
        bool isLarge = size >= 64;
        Width = size;
        Height = size;
        Cut = isLarge ? 16 : 8;
        CatchesPointer = false;
        Children = [_level = new Text(isLarge ? TextStyles.Heading : TextStyles.Label) { Colour = Hue.Ink }];
    }

    public int Level { set => _level.Number = value; }
}
