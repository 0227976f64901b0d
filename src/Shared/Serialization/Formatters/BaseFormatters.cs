using System.Collections;
using System.Globalization;
using System.Text;

namespace Brakmoor.Shared.Serialization;

/// <summary>The formatters of the types that need no attribute.</summary>
internal static class BaseFormatters
{
    /// <summary>The types that reader and writer know themselves; a record calls them without a formatter in between.</summary>
    public static readonly IReadOnlyDictionary<Type, string> ReaderMethods = new Dictionary<Type, string>
    {
        [typeof(bool)] = nameof(RecordReader.ReadBoolean),
        [typeof(byte)] = nameof(RecordReader.ReadByte),
        [typeof(int)] = nameof(RecordReader.ReadInt32),
        [typeof(uint)] = nameof(RecordReader.ReadUInt32),
        [typeof(long)] = nameof(RecordReader.ReadInt64),
        [typeof(float)] = nameof(RecordReader.ReadSingle),
        [typeof(double)] = nameof(RecordReader.ReadDouble),
        [typeof(string)] = nameof(RecordReader.ReadString),
        [typeof(byte[])] = nameof(RecordReader.ReadBytes),
        [typeof(DateTime)] = nameof(RecordReader.ReadDateTime),
    };

    /// <summary>
    /// A type may be listed only once, since the ConcurrentDictionary built from this array throws
    /// on a duplicate key. TimeSpan travels as its ticks, so one second is 10000000, and Guid as
    /// its 36 characters with hyphens. A decimal is written as invariant text, so 1.5 does not turn
    /// into 1,5 under another culture, and 1.50 keeps its trailing zero.
    /// </summary>
    public static KeyValuePair<Type, Formatter?>[] All() =>
    [
        Of<bool>((ref writer, value) => writer.Write(value), (ref reader) => reader.ReadBoolean()),
        Of<byte>((ref writer, value) => writer.Write(value), (ref reader) => reader.ReadByte()),
        Of<int>((ref writer, value) => writer.Write(value), (ref reader) => reader.ReadInt32()),
        Of<uint>((ref writer, value) => writer.Write(value), (ref reader) => reader.ReadUInt32()),
        Of<long>((ref writer, value) => writer.Write(value), (ref reader) => reader.ReadInt64()),
        Of<float>((ref writer, value) => writer.Write(value), (ref reader) => reader.ReadSingle()),
        Of<double>((ref writer, value) => writer.Write(value), (ref reader) => reader.ReadDouble()),
        Of<string>((ref writer, value) => writer.Write(value), (ref reader) => reader.ReadString()),
        Of<byte[]>((ref writer, value) => writer.Write(value), (ref reader) => reader.ReadBytes()),
        Of<DateTime>((ref writer, value) => writer.Write(value), (ref reader) => reader.ReadDateTime()),
        Of<TimeSpan>((ref writer, value) => writer.Write(value.Ticks), (ref reader) => new TimeSpan(reader.ReadInt64())),
        Of<Guid>((ref writer, value) => writer.Write(value.ToString()), (ref reader) => Guid.ParseExact(ReadText(ref reader), "D")),
        Of<decimal>(
            (ref writer, value) => writer.Write(value.ToString(CultureInfo.InvariantCulture)),
            (ref reader) => decimal.Parse(ReadText(ref reader), NumberStyles.Float, CultureInfo.InvariantCulture)),
        Of(new UntypedFormatter()),
        Of(new PackageFormatter<sbyte>()),
        Of(new PackageFormatter<short>()),
        Of(new PackageFormatter<ushort>()),
        Of(new PackageFormatter<ulong>()),
        Of(new PackageFormatter<char>()),
        Of(new PackageFormatter<DateTimeOffset>()),
        Of(new PackageFormatter<Uri>()),
        Of(new PackageFormatter<Version>()),
        Of(new PackageFormatter<StringBuilder>()),
        Of(new PackageFormatter<BitArray>()),
        Of(new PackageFormatter<MessagePack.Nil>()),
        Of(new PackageFormatter<Vector2>()),
        Of(new PackageFormatter<Vector3>()),
        Of(new PackageFormatter<Vector4>()),
        Of(new PackageFormatter<Quaternion>()),
    ];

    /// <summary>
    /// The key comes from the formatter's own type argument, so a type cannot be paired with
    /// another type's formatter.
    /// </summary>
    private static KeyValuePair<Type, Formatter?> Of<T>(Formatter<T> formatter) => new(typeof(T), formatter);

    private static KeyValuePair<Type, Formatter?> Of<T>(ValueWriter<T?> write, ValueReader<T?> read) =>
        Of(new ValueFormatter<T>(write, read));

    /// <summary>
    /// Guid and decimal have no nil form, so a nil string is reported as malformed data here;
    /// passed on as null, it would make the parsers throw ArgumentNullException.
    /// </summary>
    private static string ReadText(ref RecordReader reader) => reader.ReadString() ?? throw new RecordFormatException("A text is nil.");
}
