namespace Brakmoor.Shared.Serialization;

/// <summary>Writes a dictionary as a map. A key that is nil or comes twice is an error when it is read.</summary>
internal abstract class MapFormatter<TMap, TKey, TValue> : Formatter<TMap> where TMap : class, IDictionary<TKey, TValue?>
{
    private readonly Formatter<TKey> _keys = Formatter<TKey>.Default;
    private readonly Formatter<TValue> _values = Formatter<TValue>.Default;

    public sealed override void Write(ref RecordWriter writer, TMap? value)
    {
        if (value is null)
        {
            writer.WriteNil();
            return;
        }

        writer.WriteMapHeader(value.Count);
        foreach (var entry in InWrittenOrder(value))
        {
            _keys.Write(ref writer, entry.Key);
            _values.Write(ref writer, entry.Value);
        }
    }

    public sealed override TMap? Read(ref RecordReader reader)
    {
        if (reader.TryReadNil())
            return null;

        int count = reader.ReadMapHeader();
        var map = Create(count);
        for (int i = 0; i < count; i++)
            map.Add(_keys.Read(ref reader) ?? throw new RecordFormatException("The key of a map is nil."), _values.Read(ref reader));
        return map;
    }

    protected abstract TMap Create(int count);

    protected virtual TMap InWrittenOrder(TMap map) => map;
}

/// <summary>A dictionary in enumeration order: insertion order, except that a new entry reuses the slot of a removed one.</summary>
internal sealed class DictionaryFormatter<TKey, TValue> : MapFormatter<Dictionary<TKey, TValue?>, TKey, TValue> where TKey : notnull
{
    protected override Dictionary<TKey, TValue?> Create(int count) => new(count);
}

/// <summary>A dictionary in strict insertion order.</summary>
internal sealed class OrderedDictionaryFormatter<TKey, TValue> : MapFormatter<OrderedDictionary<TKey, TValue?>, TKey, TValue>
    where TKey : notnull
{
    protected override OrderedDictionary<TKey, TValue?> Create(int count) => new(count);
}

/// <summary>A dictionary in the order of its keys; strings are compared ordinally, so that no culture can change a state's hash.</summary>
internal sealed class SortedDictionaryFormatter<TKey, TValue> : MapFormatter<SortedDictionary<TKey, TValue?>, TKey, TValue>
    where TKey : notnull
{
    private readonly IComparer<TKey> _order = StringComparer.Ordinal as IComparer<TKey> ?? Comparer<TKey>.Default;

    protected override SortedDictionary<TKey, TValue?> Create(int count) => new(_order);

    protected override SortedDictionary<TKey, TValue?> InWrittenOrder(SortedDictionary<TKey, TValue?> map) =>
        map.Comparer == _order ? map : new(map, _order);
}
