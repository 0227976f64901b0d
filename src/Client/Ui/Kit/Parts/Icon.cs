/*
 * Draws one named icon centred in its area, or nothing while the name is empty.
 */
namespace Brakmoor.Client.Ui.Kit;

/// <summary>One icon of the sheet in one colour.</summary>
public sealed class Icon : Graphic, IContent, ITinted
{
    public Icon(string image = "", float size = 32)
    {
        Image = image;
        Size = size;
    }

    public string Image { get; set => Restyle(ref field, value); }
    /// <summary>
    /// Uses Reshape where the other properties use Restyle, because Measure returns Size for both
    /// axes and the layout depends on it.
    /// </summary>
    public float Size { get; set => Reshape(ref field, value); }
    public Colour Colour { get; set => Restyle(ref field, value); } = Hue.Bone;

    /// <inheritdoc cref="Text.Halo"/>
    public Colour? Halo { get; set => Restyle(ref field, value); }

    float IContent.Measure(int axis, float width) => Size;

    protected override void Draw(Pen pen)
    {
        if (Image != "")
            pen.Icon(Image, pen.Area.Centre, Size, Colour, Halo);
    }
}
