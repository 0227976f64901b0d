using System.ComponentModel;
using System.Reflection;
using System.Runtime.InteropServices;

namespace Brakmoor.Shared.Serialization;

/// <summary>Writes a list or an array as an array of its elements.</summary>
internal abstract class SequenceFormatter<TSequence, TElement> : Formatter<TSequence> where TSequence : class
{
    private readonly Formatter<TElement> _elements = Formatter<TElement>.Default;
    private readonly bool _sharesRepeats = typeof(TElement).GetCustomAttribute<ImmutableObjectAttribute>() is { Immutable: true };

    public sealed override void Write(ref RecordWriter writer, TSequence? value)
    {
        if (value is null)
        {
            writer.WriteNil();
            return;
        }

        var elements = ElementsOf(value);
        writer.WriteArrayHeader(elements.Length);
        foreach (var element in elements)
            _elements.Write(ref writer, element);
    }

    public sealed override TSequence? Read(ref RecordReader reader)
    {
        if (reader.TryReadNil())
            return null;

        var rest = reader.Rest;
        var last = reader.LastRead<TSequence>();
        if (last?.IsRepeatedBy(rest) == true)
        {
            reader.Skip(1);
            return last.Value;
        }

        var sequence = ReadElements(ref reader);
        last?.Remember(sequence, rest[..^reader.Rest.Length]);
        return sequence;
    }

    protected abstract TSequence Create(int count, TSequence? spare);

    protected abstract Span<TElement?> ElementsOf(TSequence sequence);

    private TSequence ReadElements(ref RecordReader reader)
    {
        var sequence = Create(reader.ReadArrayHeader(), reader.TakeSpare<TSequence>());
        if (_sharesRepeats)
        {
            ReadSharingRepeats(ref reader, ElementsOf(sequence));
            return sequence;
        }

        foreach (ref var element in ElementsOf(sequence))
            element = _elements.Read(ref reader);
        return sequence;
    }

    // A run of equal elements that nobody can change, such as the free entries of a snapshot, is one object.
    private void ReadSharingRepeats(ref RecordReader reader, Span<TElement?> elements)
    {
        ReadOnlySpan<byte> previous = [];
        for (var index = 0; index < elements.Length; index++)
        {
            var rest = reader.Rest;
            if (index > 0 && rest.StartsWith(previous))
            {
                elements[index] = elements[index - 1];
                reader.Skip(1);
                continue;
            }

            elements[index] = _elements.Read(ref reader);
            previous = rest[..^reader.Rest.Length];
        }
    }
}

/// <summary>An array of anything but bytes, which are one binary value.</summary>
internal sealed class ArrayFormatter<T> : SequenceFormatter<T?[], T>
{
    protected override T?[] Create(int count, T?[]? spare) => new T?[count];

    // Not AsSpan(), which refuses an array of a derived type; only arrays made by Create are written to.
    protected override Span<T?> ElementsOf(T?[] array) =>
        MemoryMarshal.CreateSpan(ref MemoryMarshal.GetArrayDataReference(array), array.Length);
}

/// <summary>A list; in a list of bytes each is a value of its own.</summary>
internal sealed class ListFormatter<T> : SequenceFormatter<List<T?>, T>
{
    protected override List<T?> Create(int count, List<T?>? spare)
    {
        var list = spare ?? new List<T?>(count);
        CollectionsMarshal.SetCount(list, count);
        return list;
    }

    protected override Span<T?> ElementsOf(List<T?> list) => CollectionsMarshal.AsSpan(list);
}
