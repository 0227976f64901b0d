using System.Buffers;
using System.Globalization;
using System.Text.Json;
using System.Threading.Tasks;

namespace Brakmoor.Engine.Resources;

/// <summary>Persistent key-value settings. They are written by <see cref="Save"/>, on pause and on exit.</summary>
public sealed class Preferences
{
    private readonly SortedDictionary<string, Value> _values = new(StringComparer.Ordinal);
    private readonly string? _file;
    private Task<bool> _backgroundSave = Task.FromResult(true);
    private bool _hasChanged;

    /// <param name="folder">Null keeps the values in memory only.</param>
    public Preferences(string? folder)
    {
        _file = folder == null ? null : Path.Combine(folder, "preferences.json");
        if (File.Exists(_file))
            Read(_file);
    }

    public bool Has(string key) => _values.ContainsKey(key);

    public string GetText(string key, string fallback = "") => _values.TryGetValue(key, out var value) ? value.ToString() : fallback;

    /// <summary>Returns the fallback if the value is missing or not a number.</summary>
    public int GetInt(string key, int fallback = 0) =>
        int.TryParse(GetText(key), CultureInfo.InvariantCulture, out int value) ? value : fallback;

    public void Set(string key, string value) => Set(key, new Value(value, 0));

    public void Set(string key, int value) => Set(key, new Value(null, value));

    public void Remove(string key) => _hasChanged |= _values.Remove(key);

    /// <summary>Logs and returns false if the file could not be written; the next call tries again.</summary>
    public bool Save()
    {
        _hasChanged |= !_backgroundSave.Result;
        _backgroundSave = Task.FromResult(true);
        if (_file != null && _hasChanged)
            _hasChanged = !TryWrite(_file, ToJson());

        return _file == null || !_hasChanged;
    }

    /// <summary>Saves the current values on another thread, so that the frame does not wait for the disk.</summary>
    public void SaveInBackground()
    {
        if (_file == null || !_hasChanged)
            return;

        var json = ToJson();
        _hasChanged = false;
        _backgroundSave = _backgroundSave.ContinueWith(_ => TryWrite(_file, json), TaskContinuationOptions.LongRunning);
    }

    private static bool TryWrite(string file, ArrayBufferWriter<byte> json)
    {
        try
        {
            WholeFile.Write(file, json.WrittenSpan);
            return true;
        }
        catch (Exception exception) when (WholeFile.IsIoError(exception))
        {
            EngineLog.Error($"The preferences could not be saved: {exception.Message}");
            return false;
        }
    }

    private void Set(string key, Value value)
    {
        _hasChanged |= !_values.TryGetValue(key, out var former) || former != value;
        _values[key] = value;
    }

    private ArrayBufferWriter<byte> ToJson()
    {
        var bytes = new ArrayBufferWriter<byte>();
        using var writer = new Utf8JsonWriter(bytes, new JsonWriterOptions { Indented = true });
        writer.WriteStartObject();
        foreach (var (key, value) in _values)
            writer.WriteString(key, value.ToString());
        writer.WriteEndObject();
        return bytes;
    }

    private void Read(string file)
    {
        try
        {
            using var document = JsonDocument.Parse(File.ReadAllBytes(file));
            foreach (var entry in document.RootElement.EnumerateObject())
                _values[entry.Name] = new Value(entry.Value.ToString(), 0);
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException || WholeFile.IsIoError(exception))
        {
            _values.Clear();
            WholeFile.SetAside(file, exception);
        }
    }

    /// <summary>A number is formatted only when it is read or saved, so updating a counter does not allocate.</summary>
    private readonly record struct Value(string? Text, int Number)
    {
        public override string ToString() => Text ?? Number.ToString(CultureInfo.InvariantCulture);
    }
}
