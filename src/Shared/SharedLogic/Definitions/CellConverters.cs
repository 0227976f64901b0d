using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace MorvelLib.ServerShared;

/// <summary>Converts a cell through its text, whatever kind of JSON value it holds.</summary>
public abstract class CellConverter<T> : JsonConverter<T>
{
    public sealed override bool HandleNull => true;

    public sealed override T Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) => reader.TokenType switch
    {
        JsonTokenType.Null => FromNull(),
        JsonTokenType.String => FromText(reader.GetString() ?? ""),
        JsonTokenType.Number when reader.TryGetInt64(out long whole) => FromText(whole.ToString(CultureInfo.InvariantCulture)),
        JsonTokenType.Number => FromText(reader.GetDouble().ToString(CultureInfo.InvariantCulture)),
        JsonTokenType.True or JsonTokenType.False => FromText(reader.GetBoolean().ToString()),
        _ => throw new FormatException("The cell holds more than one value."),
    };

    protected abstract T FromText(string text);

    protected virtual T FromNull() => throw new FormatException("The cell is null.");
}

/// <summary>An integer; an empty cell is 0.</summary>
public sealed class IntConverter : CellConverter<int>
{
    public override void Write(Utf8JsonWriter writer, int value, JsonSerializerOptions options) => writer.WriteNumberValue(value);

    protected override int FromText(string text) => text == "" ? 0 : int.Parse(text, CultureInfo.InvariantCulture);
}

/// <summary>A number; an empty cell is 0.</summary>
public sealed class FloatConverter : CellConverter<float>
{
    public override void Write(Utf8JsonWriter writer, float value, JsonSerializerOptions options) => writer.WriteNumberValue(value);

    protected override float FromText(string text) => text == "" ? 0 : float.Parse(text, CultureInfo.InvariantCulture);
}

/// <summary>A flag: true or false in any letter case, or a number.</summary>
public sealed class BoolConverter : CellConverter<bool>
{
    public override void Write(Utf8JsonWriter writer, bool value, JsonSerializerOptions options) => writer.WriteBooleanValue(value);

    protected override bool FromText(string text) =>
        long.TryParse(text, CultureInfo.InvariantCulture, out long number) ? number != 0 : bool.Parse(text);
}

/// <summary>A string; null becomes the empty string.</summary>
public sealed class StringConverter : CellConverter<string>
{
    public override void Write(Utf8JsonWriter writer, string value, JsonSerializerOptions options) => writer.WriteStringValue(value);

    protected override string FromText(string text) => text;

    protected override string FromNull() => "";
}

/// <summary>A value of any enumeration, by its exact name or its number; an empty cell is the lowest value.</summary>
public sealed class EnumConverter : JsonConverterFactory
{
    public override bool CanConvert(Type typeToConvert) => typeToConvert.IsEnum;

    public override JsonConverter? CreateConverter(Type typeToConvert, JsonSerializerOptions options) =>
        (JsonConverter?)Activator.CreateInstance(typeof(Of<>).MakeGenericType(typeToConvert));

    private sealed class Of<T> : CellConverter<T> where T : struct, Enum
    {
        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => writer.WriteStringValue($"{value}");

        protected override T FromText(string text) => text == "" && Enum.GetValues<T>() is [var lowest, ..] ? lowest : Enum.Parse<T>(text);
    }
}
