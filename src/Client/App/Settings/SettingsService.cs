/*
 * Holds the one GameSettingsState that the game works with, between a file in the data folder and
 * the settings that act on it. Load fills it from the file, or with defaults, but applies nothing:
 * ApplySettings has to follow before the values take effect. Save writes the state back and then
 * sends a signal. The restart flag lives in memory only and is not saved.
 */
using Tools.GameSettings;

namespace Brakmoor.Client.App;

/// <summary>Owns the player's settings: reads them at the start, and writes them when it is told to.</summary>
public sealed class SettingsService : ILoadableService, IUnloadableService
{
    public const string SettingsFileName = "settings.data";

    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly World _world = null!;

    public GameSettingsState Settings { get; set; } = new();

    public bool RestartRequired { get; set; }

    /// <summary>None in a world that keeps no files.</summary>
    public string? SettingsFilePath => _world.Application.DataFolder is { } folder ? $"{folder}/{SettingsFileName}" : null;

    public void Load() => Settings = LoadSettings() ?? new GameSettingsState();

    public void Unload() => _SignalBus.UnSubscribeFromAll(this);

    public void ApplySettings()
    {
        foreach (var setting in Settings.Settings)
            setting.ApplyValue();
    }

    public void Save()
    {
        // Without a data folder nothing is written, but the signal still goes out.
        if (SettingsFilePath is { } path)
            WholeFile.Write(path, RecordSerializer.Serialize(Settings));
        _SignalBus.FireSignal(new SettingsSavedSignal());
    }

    public void MarkRestartRequired() => RestartRequired = true;

    public void MarkRestartComplete() => RestartRequired = false;

    private GameSettingsState? LoadSettings()
    {
        EngineLog.Info($"load settings from {SettingsFilePath}");
        // File.Exists is false for a null path too, so a world without files and a first start
        // both end in the defaults.
        if (!File.Exists(SettingsFilePath))
            return null;

        try
        {
            return RecordSerializer.Deserialize<GameSettingsState>(File.ReadAllBytes(SettingsFilePath));
        }
        catch (Exception exception) when (exception is RecordFormatException || WholeFile.IsFileTrouble(exception))
        {
            EngineLog.Exception(exception);
            return null;
        }
    }
}
