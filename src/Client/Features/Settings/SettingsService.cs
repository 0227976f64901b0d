using Brakmoor.Client.Render;
using Brakmoor.Client.Ui.Framework;
using Tools.GameSettings;

namespace Brakmoor.Client.Features;

/// <summary>Owns the player's settings: reads them at the start, and writes them on request and when the game closes.</summary>
public sealed class SettingsService : ILoadableService, IUnloadableService
{
    public const string SettingsFileName = "settings.data";

    [Dependency] private readonly World _World = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;

    private bool _hasChanged;

    /// <summary>Never replaced after loading, so callers may cache it or any of its settings.</summary>
    public GameSettingsState Settings { get; set; } = new();

    /// <summary>True if a changed setting takes effect only after a restart.</summary>
    public bool RestartRequired { get; set; }

    /// <summary>Null in a world without a data folder.</summary>
    public string? SettingsFilePath =>
        _World.Application.DataFolder is { } folder ? System.IO.Path.Combine(folder, SettingsFileName) : null;

    public void Load()
    {
        Settings = LoadSettings() ?? GetDefaultGameSettings();
        foreach (var setting in Settings.Settings)
            setting.OnSettingApplied += () => _hasChanged = true;
        _World.Application.Quitting += SaveChanges;
    }

    public void Unload()
    {
        _World.Application.Quitting -= SaveChanges;
        _SignalBus.UnSubscribeFromAll(this);
    }

    /// <summary>Throws if the write fails; the previous file is then unchanged.</summary>
    public void Save()
    {
        if (SettingsFilePath is { } path)
            WholeFile.Write(path, RecordSerializer.Serialize(Settings));

        _hasChanged = false;
        _SignalBus.FireSignal(new SettingsSavedSignal());
    }

    public void ApplySettings()
    {
        foreach (var setting in Settings.Settings)
            setting.ApplyValue();
    }

    public void MarkRestartRequired() => RestartRequired = true;

    public void MarkRestartComplete() => RestartRequired = false;

    /// <summary>The window may be closed while the settings panel is still open.</summary>
    private void SaveChanges()
    {
        if (_hasChanged)
            Save();
    }

    private void TellOfReset(RegisterWindowGateRequestsSignal signal)
    {
        var notice = new DialogWindowSetupData
        {
            TitleLocalizationKey = "Settings/Title",
            MessageLocalizationKey = "Settings/Reset",
            ButtonLayoutType = DialogWindowButtonLayoutType.AcceptLayout,
        };
        signal.Gate.RegisterWindowRequest(new UIWindowGateRequest(
            typeof(NotificationDialogWindow),
            _ => true,
            WindowParameters.Default,
            new SetupDataContainer().Set(notice),
            _ => _SignalBus.UnSubscribe<RegisterWindowGateRequestsSignal>(this)));
    }

    private GameSettingsState? LoadSettings()
    {
        string? path = SettingsFilePath;
        EngineLog.Info($"load settings from {path}");
        if (!File.Exists(path))
            return null;

        try
        {
            var stored = RecordSerializer.Deserialize<GameSettingsState>(File.ReadAllBytes(path));
            return stored is { SettingsData: null } ? throw new InvalidDataException("It holds no values.") : stored;
        }
        catch (Exception exception)
        {
            WholeFile.SetAside(path, exception);
            _SignalBus.Subscribe<RegisterWindowGateRequestsSignal>(TellOfReset, this);
            return null;
        }
    }

    private static GameSettingsState GetDefaultGameSettings() => new()
    {
        GraphicsLevel = new ImmediateSetting<int>(GraphicsService.GetDefaultGraphicsLevel()),
        FPSLevel = new ImmediateSetting<int>(GraphicsService.GetDefaultFrameRateLevel()),
    };
}
