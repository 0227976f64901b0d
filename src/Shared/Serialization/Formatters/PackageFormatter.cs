using MessagePack;
using MessagePack.Resolvers;

namespace Brakmoor.Shared.Serialization;

/// <summary>Leaves a rarely used base type to the MessagePack package, which sees only the bytes of that one value.</summary>
internal sealed class PackageFormatter<T> : Formatter<T>
{
    private static MessagePackSerializerOptions Options =>
        field ??= new MessagePackSerializerOptions(BuiltinResolver.Instance).WithSecurity(MessagePackSecurity.UntrustedData);

    public override void Write(ref RecordWriter writer, T? value) => writer.WriteRaw(MessagePackSerializer.Serialize(value, Options));

    public override T? Read(ref RecordReader reader) => MessagePackSerializer.Deserialize<T>(reader.ReadRaw().ToArray(), Options);
}
