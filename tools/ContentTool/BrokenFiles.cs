using System.Text;
using System.Text.Json;
using Brakmoor.Shared.Core;

namespace Brakmoor.ContentTool;

/// <summary>Finds files with which the game could not start, and describes them as a compiler does, so that a build shows them too.</summary>
public static class BrokenFiles
{
    // The game lets pages have comments and a comma after the last row.
    private static readonly JsonDocumentOptions Lenient = new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };

    private static readonly string[] LenientFolders = ["definitions", "localization"];

    /// <summary>Returns the content, or null with the mistakes that keep it from being read.</summary>
    public static GameContent? Read(string contentFolder, out IReadOnlyList<string> mistakes)
    {
        mistakes = [.. FindUnreadable(contentFolder)];
        if (mistakes.Count == 0)
            mistakes = [.. StatRules.FindBroken(contentFolder)];
        if (mistakes.Count > 0)
            return null;

        try
        {
            return new GameContent(contentFolder);
        }
        catch (DefinitionsException mistake)
        {
            mistakes = [Describe(mistake, contentFolder)];
            return null;
        }
    }

    internal static string Describe(string path, int row, string column, string problem) =>
        Describe(path, LineOf(path, row), $"{column}: {problem}");

    /// <summary>Describes all files that are not JSON.</summary>
    private static IEnumerable<string> FindUnreadable(string contentFolder)
    {
        foreach (string path in Directory.EnumerateFiles(contentFolder, "*.json", SearchOption.AllDirectories).Order())
        {
            bool isLenient = LenientFolders.Contains(Path.GetFileName(Path.GetDirectoryName(path)));
            if (FindMistake(File.ReadAllText(path), isLenient ? Lenient : default) is var (line, problem))
                yield return Describe(path, line, problem);
        }
    }

    private static string Describe(DefinitionsException mistake, string contentFolder)
    {
        string page = mistake.Page ?? "";
        string path = Path.IsPathRooted(page) ? page
            : DefinitionPage.Find(page) != null ? Path.Combine(contentFolder, "definitions", $"{page}.json")
            : Path.Combine(contentFolder, $"{page.Replace("Localization", "localization")}.json");
        int? line = mistake.Row is { } row ? LineOf(path, row) : mistake.Line;
        return Describe(path, line, mistake.Member == null ? mistake.Problem : $"{mistake.Member}: {mistake.Problem}");
    }

    private static string Describe(string path, int? line, string problem) => $"{path}({line ?? 1}): error: {problem}";

    private static (int? Line, string Problem)? FindMistake(string text, JsonDocumentOptions options)
    {
        try
        {
            using var _ = JsonDocument.Parse(text, options);
            return null;
        }
        catch (JsonException error)
        {
            // The commonest mistake is noticed only at the next row.
            string[] before = [.. text.Split('\n').Take((error.Line ?? 1) - 1)];
            int last = Array.FindLastIndex(before, line => !string.IsNullOrWhiteSpace(line));
            return last >= 0 && before[last].TrimEnd().EndsWith('}') && error.Message.StartsWith("'{'", StringComparison.Ordinal)
                ? (last + 1, "A comma is missing at the end of the row.")
                : (error.Line, error.Problem);
        }
    }

    /// <summary>Returns the line on which a row of a page begins.</summary>
    private static int LineOf(string path, int row)
    {
        byte[] text = Encoding.UTF8.GetBytes(File.ReadAllText(path));
        Utf8JsonReader reader = new(text, new JsonReaderOptions { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip });
        reader.Read();
        for (int rows = 0; rows < row && reader.Read(); rows++)
        {
            if (rows + 1 < row)
                reader.Skip();
        }
        return 1 + text.AsSpan(0, (int)reader.TokenStartIndex).Count((byte)'\n');
    }
}
