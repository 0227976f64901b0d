using System.Text.Json;

namespace Brakmoor.ContentTool;

/// <summary>A value in a table that people edit.</summary>
/// <param name="Row">One-based.</param>
internal sealed record Cell(string File, int Row, string Column, JsonElement Value)
{
    private static readonly JsonSerializerOptions Lenient = new() { AllowTrailingCommas = true, ReadCommentHandling = JsonCommentHandling.Skip };

    public string Table => Path.GetFileNameWithoutExtension(File);

    /// <summary>The value itself, or the names in it if it lists items with their amounts.</summary>
    public IEnumerable<string> Words =>
        Value.ValueKind == JsonValueKind.Object ? Value.EnumerateObject().Select(entry => entry.Name) : [$"{Value}"];

    /// <summary>Reads all tables of stats/ that have rows. The files must be JSON.</summary>
    public static List<Cell> ReadStats(string contentFolder) =>
        [.. Directory.EnumerateFiles(Path.Combine(contentFolder, "stats"), "*.json").Order().SelectMany(Read)];

    public static IEnumerable<Cell> Read(string file)
    {
        var table = JsonSerializer.Deserialize<JsonElement>(System.IO.File.ReadAllText(file), Lenient);
        return from row in table.ValueKind == JsonValueKind.Array ? table.EnumerateArray().Index() : []
               where row.Item.ValueKind == JsonValueKind.Object
               from cell in row.Item.EnumerateObject()
               select new Cell(file, row.Index + 1, cell.Name, cell.Value);
    }

    /// <summary>Returns the problem with the file, the line and the column in front.</summary>
    public string Describe(string problem) => BrokenFiles.Describe(File, Row, Column, problem);
}
