using Brakmoor.Client.Features;
using Brakmoor.Client.Render;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using Menu.UserInfoManagement;
using MorvelLib.SharedLogicClient.Common.Core.Features.Developer;
using Tools.GameSettings;

namespace UI.Menu.Settings;

/// <summary>Sound, graphics, controls and the player's name. Each choice takes effect at once; leaving saves them.</summary>
public sealed class SettingsPanel : MenuRegisteredPanel
{
    private static readonly string[] GraphicsLevels = ["Settings/Graphic/Low", "Settings/Graphic/Medium", "Settings/Graphic/High"];
    private static readonly string[] FrameRates = ["30 FPS", "60 FPS"];
    private static readonly string[] Controllers = ["Settings/Controls/FirstJoystick", "Settings/Controls/SecondJoystick"];

    [Dependency] private readonly SettingsService _SettingsService = null!;
    [Dependency] private readonly GraphicsService _GraphicsService = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly AccountInfoService _AccountInfoService = null!;
    [Dependency] private readonly DeveloperService _DeveloperService = null!;
    [Dependency] private readonly UINavigationService _UINavigation = null!;
    [Dependency] private readonly ILocalization _Localization = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;

    private readonly SettingsToggle _SoundsToggle, _MusicToggle, _MoveAssistToggle;
    private readonly SettingsDropdown _GraphicsDropdown, _FPSDropdown, _ControllerDropdown;
    private readonly Element _EnergyConsumptionWarning;

    public SettingsPanel()
    {
        Name = nameof(SettingsPanel);
        Section[] sections =
        [
            new(
                "sound", "Settings/Audio/Title",
                new LabelledRow("Settings/Audio/Sounds", _SoundsToggle = new SettingsToggle()),
                new LabelledRow("Settings/Audio/Music", _MusicToggle = new SettingsToggle())),
            new(
                "settings", "Settings/Graphic/Title",
                new LabelledRow("Settings/Graphic/Quality", _GraphicsDropdown = new SettingsDropdown()),
                new LabelledRow("Settings/Graphic/FrameRate", _FPSDropdown = new SettingsDropdown()),

                // Its place stays free, so that nothing moves when it appears.
                new Column { Height = 64, Children = [_EnergyConsumptionWarning = Warning("Settings/Graphic/EnergyWarning")] }),
            new(
                "mouse", "Settings/Controls/Title",
                new LabelledRow("Settings/Controls/Steering", _ControllerDropdown = new SettingsDropdown()),
                new LabelledRow("Settings/Controls/MoveAssist", _MoveAssistToggle = new SettingsToggle())),
            new(
                "player", "Settings/Profile/Title",
                new LabelledRow(
                    new Row { Children = [new NicknameDisplayWidget()] },
                    new Button("Settings/Profile/ChangeName") { Clicked = ChangeName }),
                new LabelledRow("Promocode/Title", new Button("Settings/Profile/EnterPromocode") { Clicked = EnterPromocode }),
                new LabelledRow("Settings/Profile/SocialLogin", new SocialLoginButton())),
        ];
        Children =
        [
            new MenuPage("Settings/Title")
            {
                Content = [new Element { Width = 1632, Flow = Flow.Grid(2), Gap = Space.Panel, Children = [.. sections] }],
            },
        ];
    }

    public override List<TopBarVisibleElementKey> VisibleCurrencies { get; } = [];

    public override void Setup(SetupDataContainer container)
    {
        var settings = _SettingsService.Settings;
        SetupToggle(_SoundsToggle, settings.SoundEnabled);
        SetupToggle(_MusicToggle, settings.MusicEnabled);
        SetupToggle(_MoveAssistToggle, settings.MoveAssistEnabled);
        SetupDropdown(_GraphicsDropdown, GraphicsLevels, settings.GraphicsLevel);
        SetupDropdown(_FPSDropdown, FrameRates, settings.FPSLevel);
        SetupDropdown(_ControllerDropdown, Controllers, settings.GameController);

        ShowEnergyWarning(_GraphicsService.HighEnergyConsumption);
        _GraphicsService.OnConsumptionFlagChanged += ShowEnergyWarning;
    }

    public override void OnClose()
    {
        _GraphicsService.OnConsumptionFlagChanged -= ShowEnergyWarning;
        _SettingsService.ApplySettings();
        try
        {
            _SettingsService.Save();
        }
        catch (Exception exception) when (WholeFile.IsIoError(exception))
        {
            // A full disk must not keep the player in this panel.
            EngineLog.Error($"The settings cannot be saved. {exception.Message}");
            _SignalBus.NotifyFailure(_Localization.Get("Settings/NotSaved"));
        }
    }

    protected override void OnDestroyed() => _GraphicsService?.OnConsumptionFlagChanged -= ShowEnergyWarning;

    private static Row Warning(string key) => new()
    {
        Gap = Space.Inner,
        Children = [new Icon("warning", 24) { Colour = Hue.Warning }, new Note(key) { Grow = 1, Colour = Hue.Warning }],
    };

    private static void SetupToggle(SettingsToggle toggle, GameSetting<bool> setting)
    {
        toggle.Setup("Settings/Audio/Enabled", "Settings/Audio/Disabled", setting.AppliedValue);
        toggle.OnClick = isOn => setting.SetValue(isOn);
    }

    private void SetupDropdown(SettingsDropdown dropdown, string[] options, GameSetting<int> setting)
    {
        dropdown.ClearOptions();
        dropdown.AddOptions(options);
        dropdown.Setup(setting.AppliedValue, _UINavigation);
        dropdown.OnValueChanged = index => setting.SetValue(index);
    }

    private void ShowEnergyWarning(bool isShown) => _EnergyConsumptionWarning.IsActive = isShown;

    private void EnterPromocode() => _UIWindowsService.OpenPromocodeWindow(code => _DeveloperService.UsePromocode(code));

    private void ChangeName() => _UIWindowsService.OpenChangeNicknameWindow(_AccountInfoService);
}
