namespace MorvelLib.UniversalSerializer;

/// <summary>The process's choice between the binary and the readable form. An engine keeps the one that it was built with.</summary>
public static class Serializer
{
    public static ISerializer Implementation { get; private set; } = new BinaryMessagePackSerializer();

    public static void SetBinaryMode() => Implementation = new BinaryMessagePackSerializer();

    public static void SetTextMode() => Implementation = new TextJsonSerializer();

    public static byte[] Serialize<T>(T? obj) => Implementation.Serialize(obj);

    public static T? Deserialize<T>(byte[] bytes) => Implementation.Deserialize<T>(bytes);

    public static object? Deserialize(Type type, byte[] bytes) => Implementation.Deserialize(type, bytes);
}
