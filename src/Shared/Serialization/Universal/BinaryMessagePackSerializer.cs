namespace MorvelLib.UniversalSerializer;

/// <summary>The form that is stored, hashed and sent.</summary>
public sealed class BinaryMessagePackSerializer : ISerializer
{
    public byte[] Serialize<T>(T? obj) => RecordSerializer.Serialize(obj);

    public T? Deserialize<T>(byte[] bytes) => RecordSerializer.Deserialize<T>(bytes);

    public object? Deserialize(Type type, byte[] bytes) => RecordSerializer.Deserialize(type, bytes);
}
