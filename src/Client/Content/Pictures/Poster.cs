namespace Brakmoor.Client.Content;

/// <summary>Covers its area with the loading screen's picture, cropped to the screen's aspect ratio.</summary>
public sealed class Poster : Graphic
{
    protected override void Draw(Pen pen)
    {
        if (World.Stage.Painter == null)   // not worth painting without a window
            return;

        var picture = MoorAtDusk.Picture;
        var area = pen.Area;
        float scale = MathF.Max(area.Width / picture.Width, area.Height / picture.Height);
        float width = picture.Width * scale;
        pen.Picture(picture, new Rect((area.Width - width) / 2, 0, width, picture.Height * scale), Colour.White);
    }
}
