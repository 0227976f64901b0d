using System.Text.Json;

namespace Brakmoor.Client.Backend;

/// <summary>Stores small client-side records as JSON in the preferences. Anybody can edit them: never put progress here.</summary>
public sealed class UnsafeDataStorageService
{
    private static readonly JsonSerializerOptions Json = new() { IncludeFields = true, RespectNullableAnnotations = true };

    [Dependency] private readonly World _World = null!;

    /// <summary>A record that is damaged is logged and counts as absent.</summary>
    public T? LoadData<T>(string name)
    {
        string text = _World.Preferences.GetText(name);
        try
        {
            return text == "" ? default : JsonSerializer.Deserialize<T>(text, Json);
        }
        catch (JsonException exception)
        {
            EngineLog.Error($"The preference {name} is damaged and was set aside: {exception.Message}");
            _World.Preferences.Set(name + ".damaged", text);
            _World.Preferences.Remove(name);
            return default;
        }
    }

    public void SaveData<T>(string name, T? data)
    {
        _World.Preferences.Set(name, JsonSerializer.Serialize(data, Json));
        _World.Preferences.Save();
    }
}
