/*
 * Holds small formatters that wrap something simpler: a pair of functions, an enum's number, or
 * the formatter of a nullable's underlying type.
 */
using System.Runtime.CompilerServices;

namespace Brakmoor.Shared.Serialization;

/// <summary>
/// A delegate of its own, because Action cannot take the writer by reference.
/// </summary>
internal delegate void ValueWriter<in T>(ref RecordWriter writer, T value);

internal delegate T ValueReader<out T>(ref RecordReader reader);

/// <summary>A formatter made of two functions.</summary>
internal sealed class ValueFormatter<T>(ValueWriter<T?> write, ValueReader<T?> read) : Formatter<T>
{
    public override void Write(ref RecordWriter writer, T? value) => write(ref writer, value);

    public override T? Read(ref RecordReader reader) => read(ref reader);
}

/// <summary>An enumeration by its number; numbers without a name are kept.</summary>
internal sealed class EnumFormatter<T> : Formatter<T> where T : struct, Enum
{
    /// <summary>
    /// BitCast needs both types to have the same size, which holds because FormatterResolver picks
    /// this class for enums over int.
    /// </summary>
    public override void Write(ref RecordWriter writer, T value) => writer.Write(Unsafe.BitCast<T, int>(value));

    public override T Read(ref RecordReader reader) => Unsafe.BitCast<int, T>(reader.ReadInt32());
}

/// <summary>Nil, or the value.</summary>
internal sealed class NullableFormatter<T> : Formatter<T?> where T : struct
{
    /// <summary>
    /// Resolved during construction; FormatterResolver has checked by then that the underlying type
    /// has a formatter.
    /// </summary>
    private readonly Formatter<T> _value = Formatter<T>.Default;

    public override void Write(ref RecordWriter writer, T? value)
    {
        if (value is { } present)
            _value.Write(ref writer, present);
        else
            writer.WriteNil();
    }

    public override T? Read(ref RecordReader reader) => reader.TryReadNil() ? null : _value.Read(ref reader);
}
