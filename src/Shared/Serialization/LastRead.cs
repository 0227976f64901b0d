using System.Runtime.InteropServices;

namespace Brakmoor.Shared.Serialization;

/// <summary>A value, and the bytes that it was read from.</summary>
internal sealed class LastRead<T> where T : class
{
    private readonly List<byte> _bytes = [];

    public T? Value { get; private set; }

    /// <summary>No value's bytes are the beginning of another's, so what follows them does not matter.</summary>
    public bool IsRepeatedBy(ReadOnlySpan<byte> data) => Value != null && data.StartsWith(CollectionsMarshal.AsSpan(_bytes));

    public void Remember(T value, ReadOnlySpan<byte> bytes)
    {
        Value = value;
        _bytes.Clear();
        _bytes.AddRange(bytes);
    }
}
