namespace Brakmoor.Shared.Serialization;

/// <summary>Writes and reads values whose type is known only at run time.</summary>
public abstract class Formatter
{
    private protected Formatter()
    {
    }

    internal abstract void WriteObject(ref RecordWriter writer, object? value);

    internal abstract object? ReadObject(ref RecordReader reader);
}

/// <summary>Writes and reads values of one type. Formatters keep no state, so any thread may use them.</summary>
public abstract class Formatter<T> : Formatter
{
    private static Formatter<T>? _default;

    /// <summary>The type's formatter. Resolved on first use, so that a record may contain its own type.</summary>
    public static Formatter<T> Default => _default ??= (Formatter<T>)FormatterResolver.Require(typeof(T));

    public abstract void Write(ref RecordWriter writer, T? value);

    public abstract T? Read(ref RecordReader reader);

    internal sealed override void WriteObject(ref RecordWriter writer, object? value) => Write(ref writer, (T?)value);

    internal sealed override object? ReadObject(ref RecordReader reader) => Read(ref reader);
}
