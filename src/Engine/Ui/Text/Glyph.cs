using System.Collections.Concurrent;
using SkiaSharp;

namespace Brakmoor.Engine.Ui;

/// <summary>The drawing of a letter in one font.</summary>
/// <param name="isThickened">The font has no bold letters of its own.</param>
internal sealed class Glyph(SKTypeface typeface, ushort id, float advance, bool isThickened)
{
    private const int MaxSizes = 16;

    // Each is measured and drawn at four places within a pixel, and once more as a halo.
    private readonly ConcurrentDictionary<float, SKPath?> _outlines = new(concurrencyLevel: 1, capacity: 4);

    /// <summary>The advance width, as a fraction of the text size.</summary>
    public float Advance => advance;

    public static Glyph Of(SKTypeface typeface, int letter, bool isThickened = false)
    {
        int units = Math.Max(1, typeface.UnitsPerEm);   // on a system without any font, the stand-in is empty
        using var font = new SKFont(typeface, units) { Hinting = SKFontHinting.None, LinearMetrics = true };
        ushort id = font.GetGlyph(letter);
        return new Glyph(typeface, id, font.GetGlyphWidths([id])[0] / units, isThickened);
    }

    /// <summary>Returns null for white space. The path is cached: do not modify or dispose of it.</summary>
    public SKPath? Outline(float size)
    {
        if (_outlines.TryGetValue(size, out var known))
            return known;

        if (_outlines.Count >= MaxSizes)
            _outlines.Clear();
        using var font = new SKFont(typeface, size) { Hinting = SKFontHinting.None, Subpixel = true, Embolden = isThickened };
        return _outlines[size] = font.GetGlyphPath(id);
    }
}

/// <summary>A glyph in its line. Without a colour of its own it takes that of the text.</summary>
internal readonly record struct PlacedGlyph(Glyph Glyph, float X, Colour? Colour);
