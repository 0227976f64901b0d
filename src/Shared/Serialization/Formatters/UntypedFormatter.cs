/*
 * Serializes values declared as object, with the encoding itself carrying the type. Write switches
 * on the run-time type and recurses into maps and collections; Read peeks at the next code, turns
 * it into a type with TypeOfNext and lets that type's formatter read the value. Containers lose
 * their exact type: a list comes back as object[], a map as Dictionary<object, object>, and their
 * elements pass through this formatter again.
 */
using System.Collections;
using MessagePack;
using MessagePack.Resolvers;

namespace Brakmoor.Shared.Serialization;

/// <summary>Writes a value declared as object by its run-time type. Integers keep their width, and so their type.</summary>
internal sealed class UntypedFormatter : Formatter<object>
{
    public override void Write(ref RecordWriter writer, object? value)
    {
        switch (value)
        {
            case null:
                writer.WriteNil();
                break;
            // In the shortest form an int 5 would be a single byte, and TypeOfNext would make it a
            // byte; here it keeps the Int32 code and four bytes.
            case sbyte or short or int or long or byte or ushort or uint or ulong:
                writer.WriteRaw(MessagePackSerializer.Serialize(value, PrimitiveObjectResolver.Options));
                break;
            // byte[] has to match before ICollection, or it would become an array of numbers.
            case bool or float or double or string or byte[] or DateTime:
                FormatterResolver.Require(value.GetType()).WriteObject(ref writer, value);
                break;
            // A dictionary is an ICollection too, so this case comes first; written as a list, its
            // entries would end in the default case.
            case IDictionary map:
                WriteMap(ref writer, map);
                break;
            case ICollection list:
                writer.WriteArrayHeader(list.Count);
                foreach (object? element in list)
                    Write(ref writer, element);
                break;
            default:
                throw new NotSupportedException($"Not supported primitive object resolver. type:{value.GetType().Name}");
        }
    }

    public override object? Read(ref RecordReader reader)
    {
        reader.Enter();
        object? value = reader.TryReadNil() ? null : FormatterResolver.Require(TypeOfNext(in reader)).ReadObject(ref reader);
        reader.Leave();
        return value;
    }

    /// <summary>
    /// The fixint codes hold the number itself, so 5 is read as a byte and -1 as an sbyte. Float32
    /// is matched before the inner switch because ToMessagePackType reports Float for both widths.
    /// Nil has already been consumed by Read.
    /// </summary>
    private static Type TypeOfNext(in RecordReader reader) => reader.NextCode switch
    {
        <= MessagePackCode.MaxFixInt or MessagePackCode.UInt8 => typeof(byte),
        >= MessagePackCode.MinNegativeFixInt or MessagePackCode.Int8 => typeof(sbyte),
        MessagePackCode.Int16 => typeof(short),
        MessagePackCode.UInt16 => typeof(ushort),
        MessagePackCode.Int32 => typeof(int),
        MessagePackCode.UInt32 => typeof(uint),
        MessagePackCode.Int64 => typeof(long),
        MessagePackCode.UInt64 => typeof(ulong),
        MessagePackCode.Float32 => typeof(float),
        var code => MessagePackCode.ToMessagePackType(code) switch
        {
            MessagePackType.Boolean => typeof(bool),
            MessagePackType.Float => typeof(double),
            MessagePackType.String => typeof(string),
            MessagePackType.Binary => typeof(byte[]),
            MessagePackType.Extension => typeof(DateTime),
            MessagePackType.Array => typeof(object[]),
            MessagePackType.Map => typeof(Dictionary<object, object>),
            _ => throw reader.InvalidCode(),
        },
    };

    private void WriteMap(ref RecordWriter writer, IDictionary map)
    {
        writer.WriteMapHeader(map.Count);
        foreach (DictionaryEntry entry in map)
        {
            Write(ref writer, entry.Key);
            Write(ref writer, entry.Value);
        }
    }
}
