using System.Buffers;
using System.Globalization;
using System.Text.Json;

namespace Brakmoor.Engine.Resources;

/// <summary>Small values by key that outlast a run. They are written by <see cref="Save"/>, at a pause and at the end.</summary>
public sealed class Preferences
{
    private readonly SortedDictionary<string, string> _values = new(StringComparer.Ordinal);
    private readonly string? _file;
    private bool _hasChanged;

    /// <param name="folder">With none, nothing is kept.</param>
    public Preferences(string? folder)
    {
        _file = folder == null ? null : Path.Combine(folder, "preferences.json");
        if (File.Exists(_file))
            Read(_file);
    }

    public bool Has(string key) => _values.ContainsKey(key);

    public string GetText(string key, string fallback = "") => _values.GetValueOrDefault(key, fallback);

    /// <summary>A value that is no number counts as absent.</summary>
    public int GetInt(string key, int fallback = 0) => int.TryParse(GetText(key), CultureInfo.InvariantCulture, out int value) ? value : fallback;

    public void Set(string key, string value)
    {
        _hasChanged |= _values.GetValueOrDefault(key) != value;
        _values[key] = value;
    }

    public void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public void Remove(string key) => _hasChanged |= _values.Remove(key);

    /// <summary>False, with a log line, if they could not be written; the next call tries again.</summary>
    public bool Save()
    {
        if (_file == null || !_hasChanged)
            return true;

        try
        {
            WholeFile.Write(_file, ToJson().WrittenSpan);
            _hasChanged = false;
        }
        catch (Exception exception) when (WholeFile.IsFileTrouble(exception))
        {
            EngineLog.Error($"The preferences could not be saved: {exception.Message}");
        }
        return !_hasChanged;
    }

    private ArrayBufferWriter<byte> ToJson()
    {
        var bytes = new ArrayBufferWriter<byte>();
        using var writer = new Utf8JsonWriter(bytes, new JsonWriterOptions { Indented = true });
        writer.WriteStartObject();
        foreach (var (key, value) in _values)
            writer.WriteString(key, value);
        writer.WriteEndObject();
        return bytes;
    }

    private void Read(string file)
    {
        try
        {
            using var document = JsonDocument.Parse(File.ReadAllBytes(file));
            foreach (var entry in document.RootElement.EnumerateObject())
                _values[entry.Name] = entry.Value.ToString();
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException || WholeFile.IsFileTrouble(exception))
        {
            _values.Clear();
            WholeFile.SetAside(file, exception.Message);
        }
    }
}
