/*
 * Turns JSON text into row objects by reflection. PopulateObject parses the whole text, lists the
 * writable members of the row type once, and then has SetMembers fill each new row cell by cell,
 * with the converters in Settings deciding how a cell becomes a value. Failures in parsing and
 * converting leave as DefinitionsException with a line, or a row and member; DefinitionPage adds
 * the page.
 */
using System.Collections;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace MorvelLib.ServerShared;

/// <summary>Reads a page as a spreadsheet exports it: cells may be empty, and numbers may be given as strings.</summary>
public static class DefsParser
{
    /// <summary>
    /// The converters set the rules for empty cells; other number types rely on NumberHandling for
    /// quoted values. The options on names and fields matter only for objects nested in a cell,
    /// since SetMembers matches a row's own columns.
    /// </summary>
    private static readonly JsonSerializerOptions Settings = new()
    {
        Converters = { new IntConverter(), new FloatConverter(), new EnumConverter(), new StringConverter(), new BoolConverter() },
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
        PropertyNameCaseInsensitive = true,
        IncludeFields = true,
        AllowTrailingCommas = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
    };

    /// <summary>Appends the rows of an array to a list, or sets the members of any other target from an object.</summary>
    /// <exception cref="DefinitionsException">The rows before the faulty one stay in the target.</exception>
    public static void PopulateObject(string value, object target)
    {
        // Parsed as a whole first, so a syntax error leaves the target untouched.
        var root = ParseText(value);
        if (target is not IList rows)
        {
            SetMembers(root, target, WritableMembersOf(target.GetType()), rowNumber: null);
            return;
        }

        if (root.ValueKind != JsonValueKind.Array)
            throw new DefinitionsException("The text is not an array of rows.");

        // Needs a generic list, whose type argument is the row type; that type needs a public
        // constructor without parameters.
        var rowType = rows.GetType().GenericTypeArguments[0];
        var members = WritableMembersOf(rowType);
        foreach (var (index, cells) in root.EnumerateArray().Index())
        {
            object row = Activator.CreateInstance(rowType)!;
            SetMembers(cells, row, members, index + 1);
            // Added only once all cells are set, so a faulty row never enters the list.
            rows.Add(row);
        }
    }

    private static JsonElement ParseText(string text)
    {
        try
        {
            return JsonSerializer.Deserialize<JsonElement>(text, Settings);
        }
        catch (JsonException error)
        {
            throw new DefinitionsException(error.Problem, line: error.Line, cause: error);
        }
    }

    /// <summary>
    /// Properties with a public init accessor are included, because reflection can call it like a
    /// setter.
    /// </summary>
    private static Member[] WritableMembersOf(Type type) =>
    [
        .. type.GetFields(BindingFlags.Public | BindingFlags.Instance)
            .Select(field => new Member(field.Name, field.FieldType, field.SetValue)),
        .. type.GetProperties(BindingFlags.Public | BindingFlags.Instance)
            .Where(property => property.SetMethod is { IsPublic: true })
            .Select(property => new Member(property.Name, property.PropertyType, property.SetValue)),
    ];

    private static void SetMembers(JsonElement cells, object row, Member[] members, int? rowNumber)
    {
        if (cells.ValueKind != JsonValueKind.Object)
            throw new DefinitionsException("The row is not an object.", row: rowNumber);

        foreach (var cell in cells.EnumerateObject())
        {
            string name = cell.Name;
            // An exact match wins, so members that differ only in letter case can each have a
            // column; otherwise "id" fills Id.
            var member = Array.Find(members, member => member.Name == name)
                ?? Array.Find(members, member => member.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
            try
            {
                // A column without a member is skipped and its value is not even converted. A
                // member without a column keeps the value its constructor gave it.
                member?.Set(row, cell.Value.Deserialize(member.Type, Settings));
            }
            catch (Exception error) when (error is JsonException or FormatException or OverflowException or ArgumentException)
            {
                string problem = error is JsonException json ? json.Problem : error.Message;
                // The member is given as the page spells it, which helps to find the column.
                throw new DefinitionsException(problem, row: rowNumber, member: name, cause: error);
            }
        }
    }

    private sealed record Member(string Name, Type Type, Action<object, object?> Set);
}
