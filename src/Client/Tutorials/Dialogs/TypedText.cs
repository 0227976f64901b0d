using System.Text;

namespace Brakmoor.Client.Tutorials;

/// <summary>A text with markup that appears letter by letter. Every part of it keeps all tags, so the markup stays balanced.</summary>
public sealed class TypedText
{
    private readonly List<ExtractedTag> _ExtractedTags = [];

    public TypedText(string text)
    {
        OriginalText = text;
        var clean = new StringBuilder();
        for (int at = 0; at < text.Length; at++)
        {
            int end = text[at] == '<' ? text.IndexOf('>', at) : -1;
            if (end >= 0)
            {
                _ExtractedTags.Add(new ExtractedTag(text[at..(end + 1)], at));
                at = end;
                continue;
            }

            if (text[at] == '<')
                EngineLog.Error("Corrupt rich text: " + text);
            clean.Append(text[at]);
        }
        CleanText = clean.ToString();
    }

    public string OriginalText { get; }

    public string CleanText { get; }

    /// <summary>Returns the text to display when this many visible characters are typed.</summary>
    public string GetTextPart(int length)
    {
        if (length >= CleanText.Length)
            return OriginalText;

        var part = new StringBuilder(CleanText[..length]);
        foreach (var tag in _ExtractedTags)
            part.Insert(Math.Min(tag.Index, part.Length), tag.Tag);
        return part.ToString();
    }

    private readonly record struct ExtractedTag(string Tag, int Index);
}
