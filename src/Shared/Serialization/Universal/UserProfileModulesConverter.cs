/*
 * The dictionary becomes one JSON object with a property for each module, in the dictionary's
 * order, and CommandDataConverter converts the values in both directions.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace MorvelLib.UniversalSerializer;

/// <summary>Module states that are JSON themselves, written in place as objects under the modules' names.</summary>
public sealed class UserProfileModulesConverter : JsonConverter<OrderedDictionary<string, byte[]>>
{
    public override OrderedDictionary<string, byte[]> Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        // An empty array also counts as an empty dictionary. The extra Read moves to the closing
        // bracket, where the converter must end.
        if (reader.TokenType == JsonTokenType.StartArray)
        {
            reader.Read();
            return reader.TokenType == JsonTokenType.EndArray
                ? []
                : throw new JsonException("Non-empty JSON array does not make a valid Dictionary!");
        }

        if (reader.TokenType != JsonTokenType.StartObject)
            throw CommandDataConverter.UnexpectedToken();

        var states = new OrderedDictionary<string, byte[]>();
        // ReadNested stops on each state's closing brace, so the next Read finds either another
        // name or the end of the whole object, which ends the loop.
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName && reader.GetString() is { } module)
        {
            reader.Read();
            // A module name that occurs twice makes Add throw an ArgumentException.
            states.Add(module, CommandDataConverter.ReadNested(ref reader));
        }

        return states;
    }

    public override void Write(Utf8JsonWriter writer, OrderedDictionary<string, byte[]> value, JsonSerializerOptions options)
    {
        writer.WriteStartObject();
        foreach (var (module, state) in value)
        {
            writer.WritePropertyName(module);
            CommandDataConverter.WriteNested(writer, state);
        }

        writer.WriteEndObject();
    }
}
