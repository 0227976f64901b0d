using System.Globalization;

namespace Brakmoor.Engine.Ui;

/// <summary>
/// Parses &lt;b&gt;, &lt;color=...&gt; and &lt;key=W&gt;, the label of a key by its position, ignoring case. Other tags are shown verbatim.
/// </summary>
public static class Markup
{
    private const string Joiner = "\u2060", ColourTag = "color=", KeyTag = "key=";

    private static readonly Dictionary<string, uint> PlainColours = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = 0xFFFFFF, ["black"] = 0x000000, ["grey"] = 0x808080, ["red"] = 0xFF0000, ["orange"] = 0xFFA500,
        ["yellow"] = 0xFFFF00, ["green"] = 0x008000, ["blue"] = 0x0000FF,
    };

    /// <summary>Escapes untrusted text for use inside a text with markup.</summary>
    public static string Escape(string text) => text.Replace("<", "<" + Joiner);

    /// <summary>Returns the markup for what is printed on a key.</summary>
    public static string LabelOf(Key key) => $"<{KeyTag}{key}>";

    /// <summary>Parses a tag at the start of the text. Returns false if there is none.</summary>
    internal static bool TryRead(ReadOnlySpan<char> text, TextStyle style, out MarkupTag tag, out int length)
    {
        tag = default;
        length = text[0] == '<' ? text.IndexOf('>') + 1 : 0;
        if (length < 3)
            return false;

        var inside = text[1..(length - 1)];
        if (inside.Equals("b", StringComparison.OrdinalIgnoreCase))
            tag = new MarkupTag(MarkupKind.Bold);
        else if (inside.Equals("/b", StringComparison.OrdinalIgnoreCase))
            tag = new MarkupTag(MarkupKind.EndBold);
        else if (inside.Equals("/color", StringComparison.OrdinalIgnoreCase))
            tag = new MarkupTag(MarkupKind.EndColour);
        else if (inside.StartsWith(ColourTag, StringComparison.OrdinalIgnoreCase)
            && ColourOf(inside[ColourTag.Length..], style) is { } colour)
            tag = new MarkupTag(MarkupKind.Colour, colour);
        else if (inside.StartsWith(KeyTag, StringComparison.OrdinalIgnoreCase)
            && Enum.TryParse(inside[KeyTag.Length..], ignoreCase: true, out Key key))
            tag = new MarkupTag(MarkupKind.Key, Key: key);
        return tag.Kind != MarkupKind.None;
    }

    // A name, #rrggbb or #rrggbbaa; bare or in quotes.
    private static Colour? ColourOf(ReadOnlySpan<char> text, TextStyle style)
    {
        text = text.Trim("'\"");
        if (text is ['#', .. var digits])
        {
            if (digits.Length is not (6 or 8)
                || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint hex))
                return null;
            return digits.Length == 6 ? new Colour(hex) : new Colour(hex >> 8).Fade((hex & 0xFF) / 255f);
        }

        string name = text.ToString();
        return style.NamedColour?.Invoke(name) ?? (PlainColours.TryGetValue(name, out uint rgb) ? new Colour(rgb) : null);
    }
}

internal enum MarkupKind { None, Bold, EndBold, Colour, EndColour, Key }

internal readonly record struct MarkupTag(MarkupKind Kind, Colour Colour = default, Key Key = default);
