/*
 * Infers a schema from sample JSON and checks other JSON against it. Of walks the sample with
 * Learn, which merges all values found at one position into one node, so the rows of an array
 * share a single item shape. FindMismatch walks another value along that tree and reports the path
 * of the first misfit.
 */
using System.Text.Json;

namespace Brakmoor.Client.App;

/// <summary>The schema of one position in a valid JSON table, inferred from all rows: value kinds, members and items.</summary>
internal sealed class TableShape
{
    private readonly HashSet<JsonValueKind> _kinds = [];
    private readonly Dictionary<string, TableShape> _members = [];
    private TableShape? _items;
    /// <summary>
    /// A member is required if its own _valueCount equals the _objectCount of the node that holds
    /// it.
    /// </summary>
    private int _valueCount, _objectCount;
    private bool _mayBeEmpty;

    public static TableShape Of(JsonElement table)
    {
        var shape = new TableShape();
        shape.Learn(table);
        return shape;
    }

    /// <summary>Describes the first mismatch with this shape, or returns null. Other values and extra members are allowed.</summary>
    public string? FindMismatch(JsonElement value, string place = "$")
    {
        if (!_kinds.Contains(KindOf(value)))
            return $"{place} holds the wrong kind of value.";

        // The queries are lazy, so the search ends at the first misfit. If only empty arrays were
        // learnt, _items is null and any item passes.
        var misfits = value.ValueKind switch
        {
            JsonValueKind.Object => _members.Select(member => FindMisfitOfMember(value, member.Key, place)),
            JsonValueKind.Array when value.GetArrayLength() == 0 && !_mayBeEmpty => [$"{place} is empty."],
            JsonValueKind.Array => value.EnumerateArray().Select((item, index) => _items?.FindMismatch(item, $"{place}[{index}]")),
            _ => [],
        };
        return misfits.FirstOrDefault(misfit => misfit != null);
    }

    /// <summary>
    /// JSON has separate kinds for true and false. Folding them lets a column that only held true
    /// accept false.
    /// </summary>
    private static JsonValueKind KindOf(JsonElement value) => value.ValueKind == JsonValueKind.False ? JsonValueKind.True : value.ValueKind;

    private string? FindMisfitOfMember(JsonElement row, string name, string place)
    {
        var member = _members[name];
        if (row.TryGetProperty(name, out var value))
            return member.FindMismatch(value, $"{place}.{name}");

        // With three objects learnt and the member present in two, 2 != 3 makes it optional;
        // present in all three, it must not be missing.
        return member._valueCount == _objectCount ? $"{place} lacks \"{name}\"." : null;
    }

    private void Learn(JsonElement value)
    {
        _valueCount++;
        _kinds.Add(KindOf(value));
        if (value.ValueKind == JsonValueKind.Object)
        {
            _objectCount++;
            foreach (var member in value.EnumerateObject())
            {
                _members.TryAdd(member.Name, new TableShape());
                _members[member.Name].Learn(member.Value);
            }
        }
        else if (value.ValueKind == JsonValueKind.Array)
        {
            _mayBeEmpty |= value.GetArrayLength() == 0;
            foreach (var item in value.EnumerateArray())
                (_items ??= new TableShape()).Learn(item);
        }
    }
}
