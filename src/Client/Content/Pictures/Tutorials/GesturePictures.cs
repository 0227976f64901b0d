/*
 * Builds the sprites for the tutorials' gestures once, when the class is first used. Cut and
 * MouseWith both start from Plate, which lays down a shadow, a dark rim and the coloured shape;
 * the mouse then gets its details on top. Tail skips this and is made straight from its outline,
 * without a rim.
 */
using Brakmoor.Client.Ui.Kit;
using static Brakmoor.Client.Content.Outlines;

namespace Brakmoor.Client.Content;

/// <summary>The parts of the tutorials' gestures. A dark rim keeps them visible anywhere.</summary>
public static class GesturePictures
{
    private const string MouseBody = "M60 10C92 10 106 32 106 62V104C106 136 88 156 60 156C32 156 14 136 14 104V62C14 32 28 10 60 10Z";

    /// <summary>Its tip lies at (10, 8).</summary>
    public static Sprite Pointer { get; } = Cut("pointer", new(88, 116), "M10 8L76 66L48 70L62 98L45 106L31 77L10 96Z", Hue.Bone);

    public static Sprite ArrowDown { get; } = Cut("arrow-down", new(112, 124), "M36 8H76V56H102L56 108L10 56H36Z", Hue.Gorse);

    /// <summary>It points to the right.</summary>
    public static Sprite Chevron { get; } = Cut("chevron", new(60, 84), "M8 8H28L52 39L28 70H8L32 39Z", Hue.Gorse);

    /// <summary>The tail of a hint, pointing to the left.</summary>
    public static Sprite Tail { get; } = Sprite.FromOutline("tail", "M40 0V40L16 22Q14 20 16 18Z", 40);

    public static Sprite Mouse { get; } = MouseWith(Hue.Bone);
    public static Sprite MouseHeld { get; } = MouseWith(Hue.Gorse);

    private static Sprite Cut(string name, Vector2 size, string outline, Colour colour) =>
        StillLife.Picture(name, size, s => Plate(s, outline, colour));

    private static Sprite MouseWith(Colour leftButton) => StillLife.Picture("mouse", new Vector2(120, 172), s =>
    {
        Plate(s, MouseBody, Hue.Bone);
        // The button and the shade are rough shapes that overshoot the body, and this clip trims
        // them to it. The wheel is drawn after the clip ends.
        using (s.Inside(MouseBody))
        {
            s.Glow("M0 0H60V76H0Z", leftButton);
            s.Glow("M92 0C100 110 90 140 10 138V170H120V0Z", Hue.Steel.Fade(.2f));
            s.Glow("M60 0V76M0 76H120", Hue.Ink, 5);
        }
        s.Glow(Block(20, 38, 60, 44, 10), Hue.Ink);
        s.Glow(Block(10, 28, 60, 44, 5), Hue.Fog);
    });

    /// <summary>
    /// The order matters: the fill goes last and covers the inner half of the rim's stroke, which
    /// leaves about 5.5 of the 11 visible outside the outline.
    /// </summary>
    private static void Plate(StillLife s, string outline, Colour colour)
    {
        using (s.At(y: 5))
            s.Glow(outline, Hue.Ink, 11);
        s.Glow(outline, Hue.Ink, 11);
        s.Glow(outline, colour);
    }
}
