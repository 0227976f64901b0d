namespace Brakmoor.Client.Content;

/// <summary>Full-screen backgrounds. A 16:9 screen shows x from 0 to 1920; the widest screen shows the whole poster.</summary>
public static class Posters
{
    public const float Left = -320, Right = 2240, Width = Right - Left, Height = 1080;

    /// <summary>Keep the sprite in a static property and show it with a <c>LargeImage</c>.</summary>
    public static Sprite Poster(string name, Action<Sketch> paint) => Sketch.Picture(name, Width, Height, sketch =>
    {
        using var _ = sketch.At(-Left, 0);
        paint(sketch);
    });
}
