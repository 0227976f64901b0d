using System.Reflection;
using System.Text.RegularExpressions;
using MorvelLib.SharedLogic.Defs;

namespace Brakmoor.ContentTool;

/// <summary>Each text that the game shows exists in all languages, and takes the values that the game puts into it.</summary>
internal static partial class TextRules
{
    private const string Tips = "Loading/Tip/";

    /// <summary>These get an amount and a thing, and may name the thing alone.</summary>
    private const string ChallengeTexts = "Menu/UI/Challenges/Description/";

    /// <summary>What the code adds to a beginning such as "Error/DiskFull": it shows all texts of one of these groups.</summary>
    private static readonly string[] Parts = ["Title", "Message", "Hint", "Description", "Text"];
    private static readonly string[] Groups = ["", "Title, Message, Hint", "Title, Description", "Title, Text"];

    private static readonly FieldInfo[] Languages =
        [.. typeof(LocalizationDef).GetFields().Where(column => column.Name != nameof(LocalizationDef.Id))];

    public static void Check(GameContent book, Findings findings)
    {
        foreach (var row in book.Texts)
            CheckLanguages(row, findings);

        HashSet<string> keys = [.. book.Texts.Select(row => row.Id)];
        foreach (var (key, file) in GameCode.TextKeys().Where(named => !keys.Contains(named.Key)).DistinctBy(named => named.Key))
        {
            string parts = string.Join(", ", Parts.Where(part => keys.Contains($"{key}/{part}")));
            findings.Expect(!IsMissing(key, keys), $"{key}: has no text, but the game shows it ({file})");
            findings.Expect(Groups.Contains(parts), $"{key}/…: has only {parts}, but the game shows more ({file})");
        }

        string[] tips = [.. keys.Where(key => key.StartsWith(Tips, StringComparison.Ordinal))];
        findings.ExpectKnown("tips of the loading screen, which are counted from 1", tips,
            tips.Select((_, index) => $"{Tips}{index + 1}"));
    }

    private static void CheckLanguages(LocalizationDef row, Findings findings)
    {
        var texts = Languages.ToDictionary(language => language.Name, language => (string?)language.GetValue(row) ?? "");
        string[] empty = [.. texts.Keys.Where(language => string.IsNullOrWhiteSpace(texts[language]))];
        findings.Expect(empty.Length == 0, $"{row.Id}: is empty in {string.Join(", ", empty)}, and English does not stand in");

        var values = ValuesIn(row.en_US);
        string[] others = [.. texts.Keys.Except(empty).Where(language => !ValuesIn(texts[language]).SetEquals(values))];
        string english = values.Count == 0 ? "no values" : string.Join(" and ", values);
        findings.Expect(others.Length == 0, $"{row.Id}: has {english} in English, but not in {string.Join(", ", others)}");
        findings.Expect(values.Contains("{0}") || !values.Contains("{1}") || row.Id.StartsWith(ChallengeTexts, StringComparison.Ordinal),
            $"{row.Id}: has {{1}}, but the first value is {{0}}");
    }

    private static HashSet<string> ValuesIn(string? text) =>
        [.. Value().Matches(text ?? "").Select(match => $"{match.Groups[1]}{match.Groups[2]}{match.Groups[3]}")];

    /// <summary>Paths that begin like no key are those of resources; those that begin a longer key are completed by the code.</summary>
    private static bool IsMissing(string key, HashSet<string> keys) =>
        (!key.Contains('/') || keys.Any(known => known.StartsWith($"{key.Split('/')[0]}/", StringComparison.Ordinal)))
        && !keys.Any(known => known.StartsWith($"{key}/", StringComparison.Ordinal));

    [GeneratedRegex(@"(\{\d+)[^}]*(\})|(<key=\w+>)")]
    private static partial Regex Value();
}
