using System.Text.Json;

namespace MorvelLib.UniversalSerializer;

/// <summary>The readable form, for debugging: indented JSON with commands and module states as nested objects.</summary>
public sealed class TextJsonSerializer : ISerializer
{
    private readonly JsonSerializerOptions _settings = RecordJson.Options(indented: true, textMode: true);

    public byte[] Serialize<T>(T? obj) => JsonSerializer.SerializeToUtf8Bytes(obj, _settings);

    public T? Deserialize<T>(byte[] bytes) => JsonSerializer.Deserialize<T>(bytes, _settings);

    public object? Deserialize(Type type, byte[] bytes) => JsonSerializer.Deserialize(bytes, type, _settings);
}
