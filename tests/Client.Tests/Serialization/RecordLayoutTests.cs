/*
 * Guards the serialized layout of records and unions against unnoticed changes. It scans two
 * assemblies for such types, has LayoutOf write each one as text, with EncodingOf naming the
 * members' encodings, and compares the result with the entries of RecordLayouts.txt. The
 * comparison is by exact text, so a deliberate change of layout has to be made in that file too.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using Tools.GameSettings;

namespace Brakmoor.Client.Tests.Serialization;

public sealed class RecordLayoutTests
{
    /// <summary>
    /// Looked up before the general cases in EncodingOf, so byte[] is "bin" and not "array of
    /// byte".
    /// </summary>
    private static readonly Dictionary<Type, string> BaseEncodings = new()
    {
        [typeof(bool)] = "bool",
        [typeof(byte)] = "byte",
        [typeof(int)] = "int32",
        [typeof(uint)] = "uint32",
        [typeof(long)] = "int64",
        [typeof(float)] = "float32",
        [typeof(double)] = "float64",
        [typeof(decimal)] = "decimal",
        [typeof(string)] = "string",
        [typeof(byte[])] = "bin",
        [typeof(DateTime)] = "timestamp",
        [typeof(TimeSpan)] = "ticks",
        [typeof(Guid)] = "guid",
        [typeof(object)] = "value",
    };

    [Fact]
    public void Every_record_and_union_is_declared_as_the_table_says()
    {
        string text = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Serialization", "RecordLayouts.txt"));
        // An entry is a line that starts with a word character, plus the lines below it that are
        // indented by two spaces.
        var listed = Regex.Matches(text, @"^\w.*(\n  .*)*", RegexOptions.Multiline).Select(entry => entry.Value).ToList();

        var declared = TypeScan.All(typeof(RecordAttribute).Assembly, typeof(GameSettingsState).Assembly)
            .Where(type => RecordLayout.IsRecord(type) || IsUnion(type))
            .Select(LayoutOf)
            .ToList();

        // A type whose layout has changed appears twice, once in its declared form and once in its
        // listed form.
        string[] differences =
        [
            .. declared.Except(listed).Select(layout => $"Declared, but not in RecordLayouts.txt:\n{layout}"),
            .. listed.Except(declared).Select(layout => $"In RecordLayouts.txt, but not declared:\n{layout}"),
        ];
        Assert.True(differences.Length == 0, string.Join('\n', differences));
    }

    private static bool IsUnion(Type type) => type.IsDefined(typeof(UnionAttribute));

    private static string LayoutOf(Type type)
    {
        FormatterResolver.Require(type);
        if (IsUnion(type))
        {
            // Reflection promises no order for attributes, so the cases are sorted by key to keep
            // the text stable.
            var cases = type.GetCustomAttributes<UnionAttribute>().OrderBy(union => union.Key);
            return $"{type.Name} union{string.Concat(cases.Select(union => $"\n  {union.Key} {union.Member.Name}"))}";
        }

        var members = RecordLayout.MembersOf(type);
        var lines = members.Select(member => $"\n  {member.Key} {member.Info.Name} {EncodingOf(member.Type)}");
        return $"{type.Name} {RecordLayout.LengthOf(members)}{string.Concat(lines)}";
    }

    private static string EncodingOf(Type type)
    {
        // Returned as text, so that the list of differences names the type and the member
        // concerned.
        if (FormatterResolver.GetFormatter(type) is null)
            return $"{type.Name}, which has no formatter";
        if (BaseEncodings.TryGetValue(type, out string? encoding))
            return encoding;

        // The order matters. An array has no generic arguments and is caught by its element type;
        // int? must be tested before other one-argument types, or it would read as "array of
        // int32". A Dictionary<string, int?> becomes "map string -> nullable int32".
        return type.GenericTypeArguments switch
        {
            [] when type.GetElementType() is { } element => $"array of {EncodingOf(element)}",
            [var value] when type.IsValueType => $"nullable {EncodingOf(value)}",
            [var element] => $"array of {EncodingOf(element)}",
            [var key, var value] => $"{(IsSorted(type) ? "sorted map" : "map")} {EncodingOf(key)} -> {EncodingOf(value)}",
            _ when type.IsEnum => $"enum {type.Name}",
            _ => IsUnion(type) ? $"union {type.Name}" : type.Name,
        };
    }

    /// <summary>
    /// Needs a generic type, as GetGenericTypeDefinition throws on others; the caller has already
    /// matched two type arguments.
    /// </summary>
    private static bool IsSorted(Type map) => map.GetGenericTypeDefinition() == typeof(SortedDictionary<,>);
}
