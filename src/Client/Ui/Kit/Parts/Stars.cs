/*
 * Draws a row of star icons, the first Count in Gorse and the rest in faint Bone, and reports the
 * row's size.
 */
namespace Brakmoor.Client.Ui.Kit;

/// <summary>An item's tier, as filled stars out of the max.</summary>
public sealed class Stars(int most = 3, float size = 20) : Graphic, IContent
{
    private const float Between = 2;

    public int Count { get; set => Restyle(ref field, value); }

    /// <summary>
    /// No gap follows the last star: 3 * 22 - 2 = 64.
    /// </summary>
    float IContent.Measure(int axis, float width) => axis == 0 ? most * (size + Between) - Between : size;

    protected override void Draw(Pen pen)
    {
        for (int i = 0; i < most; i++)
        {
            var centre = new Vector2(size / 2 + i * (size + Between), pen.Area.Centre.Y);
            pen.Icon("star", centre, size, i < Count ? Hue.Gorse : Hue.Bone.Fade(.25f));
        }
    }
}
