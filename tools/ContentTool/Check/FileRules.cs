using System.Text.Json;

namespace Brakmoor.ContentTool;

/// <summary>Checks the files' columns: the game silently reads a misspelt or missing one as empty.</summary>
internal static class FileRules
{
    private static readonly JsonSerializerOptions Lenient = new() { AllowTrailingCommas = true, ReadCommentHandling = JsonCommentHandling.Skip };

    public static void Check(GameContent book, Findings findings)
    {
        foreach (var page in book.Stale())
            findings.Add($"{page.Name}: differs from what its sources give, run 'write'");
        foreach (var page in GameContent.HandWritten)
        {
            string[] columns = [.. JsonRows.Columns(page.RowType).Select(column => column.Name)];
            var rows = JsonSerializer.Deserialize<List<Dictionary<string, JsonElement>>>(book.StoredText(page), Lenient) ?? [];
            findings.ExpectKnown($"{page.Name}, columns", rows.SelectMany(row => row.Keys), columns);
            foreach (var (index, row) in rows.Index())
                findings.ExpectKnown($"{page.Name}, row {index + 1}", columns, row.Keys);
        }
    }
}
