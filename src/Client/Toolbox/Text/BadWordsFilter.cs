namespace Brakmoor.Client.Toolbox;

/// <summary>Recognises offensive words of English and Russian. It compares whole words, so "Scunthorpe" passes.</summary>
public static class BadWordsFilter
{
    private static readonly string[] English =
        ["arse", "arsehole", "asshole", "bastard", "bitch", "bollocks", "bullshit", "cunt", "dickhead", "fuck", "shit", "twat", "wanker"];

    private static readonly string[] Russian = ["блядь", "говно", "дерьмо", "жопа", "мразь", "мудак", "пизда", "сволочь", "сука", "хуй"];

    /// <summary>Ignores case, spaces, digits and hyphens.</summary>
    public static bool IsBadWord(string word)
    {
        string letters = string.Concat(word.ToLowerInvariant().Where(letter => letter is not (' ' or '-') && !char.IsDigit(letter)));
        return English.Contains(letters) || Russian.Contains(letters);
    }
}
