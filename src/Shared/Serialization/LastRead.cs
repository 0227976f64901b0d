using System.Runtime.InteropServices;

namespace Brakmoor.Shared.Serialization;

/// <summary>Caches the last value read at one position, together with its bytes.</summary>
internal sealed class LastRead
{
    private readonly List<byte> _bytes = [];
    private List<LastRead>? _elements;

    public object? Value { get; private set; }

    /// <summary>Skips the next value if it equals the cached one. No value's encoding is a prefix of another's.</summary>
    public bool TrySkip(ref RecordReader reader)
    {
        if (_bytes.Count == 0 || !reader.Rest.StartsWith(CollectionsMarshal.AsSpan(_bytes)))
            return false;

        reader.Skip(1);
        return true;
    }

    public void Remember(object? value, ReadOnlySpan<byte> bytes)
    {
        Value = value;
        _bytes.Clear();
        _bytes.AddRange(bytes);
    }

    public LastRead Element(int index)
    {
        _elements ??= [];
        while (_elements.Count <= index)
            _elements.Add(new LastRead());
        return _elements[index];
    }
}
