namespace Brakmoor.Shared.Serialization;

/// <summary>Turns records into the bytes that are stored or sent, and back.</summary>
/// <remarks>
/// Reading is safe on bytes from anywhere: it returns a value (null for nil) or throws <see cref="RecordFormatException"/>.
/// Any member of a value read may be null or zero. Bytes after the value are ignored.
/// </remarks>
public static class RecordSerializer
{
    /// <summary>A limit in bytes allows a sixteenth as many elements. Long honest records are far below that, since they hold ids.</summary>
    private const int MinBytesPerElement = 16;

    // Nearly all records fit, and then the result is the only allocation.
    private const int StackBufferSize = 512;

    public static byte[] Serialize<T>(T? value) => Write(Formatter<T>.Default, value, compress: false);

    public static byte[] Serialize(Type type, object? value) => Write(new Untyped(type), value, compress: false);

    /// <summary>The form for the network: as <see cref="Serialize{T}"/> for short values, an LZ4 block for longer ones.</summary>
    public static byte[] SerializeCompressed<T>(T? value, ByteArrayPool? spares = null) =>
        Write(Formatter<T>.Default, value, compress: true, spares);

    public static byte[] SerializeCompressed(Type type, object? value) => Write(new Untyped(type), value, compress: true);

    public static T? Deserialize<T>(ReadOnlySpan<byte> bytes) => Read(Formatter<T>.Default, bytes);

    public static object? Deserialize(Type type, ReadOnlySpan<byte> bytes) => Read(new Untyped(type), bytes);

    /// <summary>Reads the compressed form as well as the plain one.</summary>
    /// <param name="maxPlainBytes">
    /// A value that is longer without compression is refused before it is unpacked, and one with far more elements while it is read.
    /// For bytes from another machine this limits the work: a kilobyte can unpack to a quarter of a megabyte, and that to many objects.
    /// </param>
    public static T? DeserializeCompressed<T>(ReadOnlySpan<byte> bytes, int maxPlainBytes, RecordPool? spares = null) =>
        ReadCompressed(Formatter<T>.Default, bytes, maxPlainBytes, spares);

    /// <inheritdoc cref="DeserializeCompressed{T}"/>
    public static object? DeserializeCompressed(Type type, ReadOnlySpan<byte> bytes, int maxPlainBytes) =>
        ReadCompressed(new Untyped(type), bytes, maxPlainBytes);

    private static byte[] Write<T>(Formatter<T> formatter, T? value, bool compress, ByteArrayPool? spares = null)
    {
        var writer = new RecordWriter(stackalloc byte[StackBufferSize]);
        try
        {
            formatter.Write(ref writer, value);
            return compress ? CompressedForm.Pack(writer.Written, spares) : writer.Written.ToArray();
        }
        finally
        {
            writer.Dispose();
        }
    }

    private static T? Read<T>(
        Formatter<T> formatter, ReadOnlySpan<byte> bytes, RecordPool? spares = null, int maxElements = int.MaxValue)
    {
        var reader = new RecordReader(bytes, spares, maxElements);
        try
        {
            return formatter.Read(ref reader);
        }
        catch (Exception error) when (IsBadValue(error))
        {
            throw new RecordFormatException(error.Message, error);
        }
    }

    private static T? ReadCompressed<T>(Formatter<T> formatter, ReadOnlySpan<byte> bytes, int maxPlainBytes, RecordPool? spares = null)
    {
        int plainBytes = CompressedForm.PlainLength(bytes);
        if (plainBytes > maxPlainBytes)
            throw new RecordFormatException($"The record has {plainBytes} bytes, and {maxPlainBytes} are allowed.");

        using var form = CompressedForm.Unpack(bytes);
        return Read(formatter, form.Plain, spares, maxPlainBytes / MinBytesPerElement);
    }

    /// <summary>Errors that well-formed bytes can still cause: an overflow, a duplicate key, an invalid date or id.</summary>
    private static bool IsBadValue(Exception error) => error is not RecordFormatException
        and (OverflowException or ArgumentException or FormatException or MessagePack.MessagePackSerializationException);

    private sealed class Untyped(Type type) : Formatter<object>
    {
        private readonly Formatter _formatter = FormatterResolver.Require(type);

        public override void Write(ref RecordWriter writer, object? value) => _formatter.WriteObject(ref writer, value);

        public override object? Read(ref RecordReader reader) => _formatter.ReadObject(ref reader);
    }
}
