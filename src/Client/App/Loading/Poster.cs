namespace Brakmoor.Client.App;

/// <summary>Covers its area with a picture, whose sides or top are cut off as the screen's shape asks.</summary>
public sealed class Poster(string texturePath) : Graphic
{
    protected override void Draw(Pen pen)
    {
        if (World.Resources.Load<Engine.Graphics.Texture>(texturePath) is not { } picture)
            return;

        var area = pen.Area;
        float scale = MathF.Max(area.Width / picture.Width, area.Height / picture.Height);
        float width = picture.Width * scale;
        pen.Picture(picture, new Rect((area.Width - width) / 2, 0, width, picture.Height * scale), Colour.White);
    }
}
