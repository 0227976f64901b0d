using System.Runtime.InteropServices;

namespace Brakmoor.Shared.Serialization;

/// <summary>Writes a list or an array as an array of its elements.</summary>
internal abstract class SequenceFormatter<TSequence, TElement> : Formatter<TSequence> where TSequence : class
{
    private readonly Formatter<TElement> _elements = Formatter<TElement>.Default;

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

        if (reader.LastRead<TSequence>() is { } last)
            return ReadShared(ref reader, last);

        var sequence = Create(reader.ReadArrayHeader(), reader.TakeSpare<TSequence>());
        foreach (ref var element in ElementsOf(sequence))
            element = _elements.Read(ref reader);
        return sequence;
    }

    protected abstract TSequence Create(int count, TSequence? spare);

    protected abstract Span<TElement?> ElementsOf(TSequence sequence);

    // If the bytes equal those of the last read, the same object is returned: for the whole sequence, or per element.
    private TSequence? ReadShared(ref RecordReader reader, LastRead last)
    {
        var start = reader.Rest;
        if (last.TrySkip(ref reader))
            return (TSequence?)last.Value;

        var sequence = Create(reader.ReadArrayHeader(), spare: null);
        var elements = ElementsOf(sequence);
        for (int index = 0; index < elements.Length; index++)
            elements[index] = ReadSharedElement(ref reader, last.Element(index));

        last.Remember(sequence, start[..^reader.Rest.Length]);
        return sequence;
    }

    private TElement? ReadSharedElement(ref RecordReader reader, LastRead last)
    {
        var start = reader.Rest;
        if (!last.TrySkip(ref reader))
            last.Remember(_elements.Read(ref reader), start[..^reader.Rest.Length]);
        return (TElement?)last.Value;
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
