using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Ui;

/// <summary>A texture over the whole element: a camera's view, a loaded picture. Each costs a draw call.</summary>
public class RawImage(Texture? texture = null) : Graphic, ITinted
{
    public Texture? Texture { get; set => Restyle(ref field, value); } = texture;
    public Colour Colour { get; set => Restyle(ref field, value); } = Colour.White;

    protected override void Draw(Pen pen)
    {
        if (Texture != null)
            pen.Picture(Texture, pen.Area, Colour);
    }
}
