/*
 * Mixes a colour with white or with the palette's ink by the given part, and hands its four
 * channels to SkiaSharp as red, green, blue, alpha.
 */
using Brakmoor.Client.Ui.Kit;
using SkiaSharp;

namespace Brakmoor.Client.Content;

/// <summary>Lighter and darker tones of a colour.</summary>
public static class Tones
{
    public static Colour Lighter(this Colour colour, float part) => Colour.Mix(colour, Colour.White, part);

    public static Colour Darker(this Colour colour, float part) => Colour.Mix(colour, Hue.Ink, part);

    internal static SKColor ToSkia(this Colour colour) => new(colour.Red, colour.Green, colour.Blue, colour.Alpha);
}
