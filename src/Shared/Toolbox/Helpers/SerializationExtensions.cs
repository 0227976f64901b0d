namespace QVUtils.Sources.Extensions;

/// <summary>The compressed form of records whose type is known only at run time, such as the properties of a room.</summary>
public static class SerializationExtensions
{
    public static byte[] SerializeNonGeneric(Type type, object? argument) =>
        RecordSerializer.SerializeCompressed(OnlyClass(type), argument);

    public static object? DeserializeNonGeneric(Type type, byte[] bytes) =>
        RecordSerializer.DeserializeCompressed(OnlyClass(type), bytes, int.MaxValue);

    private static Type OnlyClass(Type type) =>
        type.IsValueType ? throw new NotSupportedException("non generic value type serialization not supported") : type;
}
