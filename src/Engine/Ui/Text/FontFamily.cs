using System.Collections.Concurrent;
using SkiaSharp;

namespace Brakmoor.Engine.Ui;

/// <summary>A font's weights, each loaded on first use. System fonts are the fallback for missing scripts.</summary>
/// <param name="load">Returns null if the font is missing.</param>
public sealed class FontFamily(Func<Weight, SKTypeface?> load)
{
    /// <summary>A folder may contain a link to itself.</summary>
    private const int MaxFolderDepth = 5;

    private static readonly Lazy<Lazy<SKTypeface?>[]> SystemTypefaces = new(ListSystemTypefaces);

    // Chinese, Japanese and Korean share letters, and each writes them in its own way.
    private static readonly string[] Languages = [Desktop.Language()];

    private readonly ConcurrentDictionary<Weight, SKTypeface> _typefaces = [];
    private readonly ConcurrentDictionary<(Weight Weight, int Letter), Glyph> _glyphs = [];

    /// <summary>The font that comes with the engine: Latin, Greek and Cyrillic.</summary>
    public static FontFamily Inter { get; } = new(new InterPackage(Path.Combine(AppContext.BaseDirectory, "fonts", "inter.bin")).Load);

    /// <summary>Whether this font and those of the system have all letters of a text.</summary>
    public bool CanWrite(string text) => text.EnumerateRunes()
        .All(letter => Has(Typeface(Weight.Regular), letter.Value) || FindSystemTypeface(letter.Value) != null);

    internal Glyph Find(int letter, Weight weight) =>
        _glyphs.GetOrAdd((weight, letter), static (key, family) => family.Load(key.Letter, key.Weight), this);

    private Glyph Load(int letter, Weight weight)
    {
        var typeface = Typeface(weight);
        return Has(typeface, letter)
            ? Glyph.Of(typeface, letter)
            : Glyph.Of(FindSystemTypeface(letter) ?? typeface, letter, isThickened: weight > Weight.Medium);
    }

    private SKTypeface Typeface(Weight weight) => _typefaces.GetOrAdd(weight, wanted => load(wanted) ?? SKTypeface.Default);

    private static SKTypeface? FindSystemTypeface(int letter) =>
        SKFontManager.Default.MatchCharacter(null, Languages, letter)
            ?? SystemTypefaces.Value.Select(known => known.Value).FirstOrDefault(known => known != null && Has(known, letter));

    // On Linux the font manager finds no font for a letter, so each has to be asked; those without serifs first.
    private static Lazy<SKTypeface?>[] ListSystemTypefaces() =>
    [
        .. SKFontManager.Default.FontFamilies.Concat(FindAddedFonts())
            .OrderBy(font => !font.Contains("Sans", StringComparison.Ordinal) || font.Contains("Mono", StringComparison.Ordinal))
            .Select(font => new Lazy<SKTypeface?>(() => Path.IsPathRooted(font) ? SKTypeface.FromFile(font) : SKTypeface.FromFamilyName(font))),
    ];

    /// <summary>Returns the files that Linux's font manager misses: it knows the system's own fonts, but none that were added to them.</summary>
    private static IEnumerable<string> FindAddedFonts()
    {
        if (!OperatingSystem.IsLinux())
            return [];

        string[] folders =
        [
            Desktop.DataFolder("fonts"),
            Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".fonts"),
            "/usr/local/share/fonts",
        ];
        var below = new EnumerationOptions { RecurseSubdirectories = true, MaxRecursionDepth = MaxFolderDepth };
        return folders.Where(Directory.Exists)
            .SelectMany(folder => Directory.EnumerateFiles(folder, "*", below))
            .Where(path => Path.GetExtension(path).ToLowerInvariant() is ".ttf" or ".otf" or ".ttc");
    }

    private static bool Has(SKTypeface typeface, int letter)
    {
        using var font = new SKFont(typeface);
        return font.ContainsGlyph(letter);
    }
}
