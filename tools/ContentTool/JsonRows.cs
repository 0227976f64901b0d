using System.Collections;
using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Brakmoor.ContentTool;

/// <summary>Writes tables as JSON with one row a line, so that a changed value is one changed line.</summary>
public static class JsonRows
{
    private static readonly JsonSerializerOptions Options = new()
    {
        Converters = { new JsonStringEnumConverter() },
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    /// <summary>The id first, then the row's own columns, then those that it shares with other pages.</summary>
    public static IEnumerable<PropertyInfo> Columns(Type rowType) =>
        rowType.GetProperties().Where(column => column.CanWrite)
            .OrderBy(column => column.Name != "Id")
            .ThenBy(column => column.DeclaringType != rowType)
            .ThenBy(column => column.MetadataToken);

    public static string Table(IEnumerable rows) => $"[\n{string.Join(",\n", rows.Cast<object>().Select(row => $"  {Line(row)}"))}\n]\n";

    public static string Line(object row)
    {
        var cells = Columns(row.GetType())
            .Select(column => $"\"{column.Name}\": {JsonSerializer.Serialize(column.GetValue(row), Options)}");
        return $"{{ {string.Join(", ", cells)} }}";
    }
}
