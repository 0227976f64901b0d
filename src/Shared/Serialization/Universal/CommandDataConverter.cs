/*
 * Reading turns a nested object into compact UTF-8 JSON bytes, and writing parses such bytes and
 * replays them into the surrounding document. UserProfileModulesConverter uses the same two
 * helpers for each of its entries.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace MorvelLib.UniversalSerializer;

/// <summary>Bytes that are JSON themselves, written in place as an object.</summary>
public sealed class CommandDataConverter : JsonConverter<byte[]>
{
    public override byte[] Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) => ReadNested(ref reader);

    public override void Write(Utf8JsonWriter writer, byte[] value, JsonSerializerOptions options) => WriteNested(writer, value);

    internal static JsonException UnexpectedToken() => new("Unexpected token!");

    /// <summary>
    /// ParseValue leaves the reader on the object's closing brace, where a converter has to stop.
    /// </summary>
    internal static byte[] ReadNested(ref Utf8JsonReader reader) => reader.TokenType == JsonTokenType.StartObject
        ? JsonSerializer.SerializeToUtf8Bytes(JsonElement.ParseValue(ref reader))
        : throw UnexpectedToken();

    internal static void WriteNested(Utf8JsonWriter writer, byte[] json)
    {
        // Parsing first means that malformed or empty bytes throw before anything is written.
        using var document = JsonDocument.Parse(json);
        document.WriteTo(writer);
    }
}
