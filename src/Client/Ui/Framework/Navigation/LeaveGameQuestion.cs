namespace Brakmoor.Client.Ui.Framework;

/// <summary>Asks whether to quit. As long as it is open, it says truly whether the progress is saved.</summary>
public sealed class LeaveGameQuestion : ILoadableService
{
    [Dependency] private readonly World _World = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;
    [Dependency] private readonly ISceneStatus _SceneManagerService = null!;
    [Dependency] private readonly Container _Container = null!;

    private string? _windowId, _warning;

    /// <summary>Asked when the player closes the window; false keeps it open, because the battle asks whether to leave it.</summary>
    public Func<bool> MayLeaveBattle { get; set; } = static () => true;

    private bool IsOpen => _windowId != null && _UIWindowsService.IsScheduled(_windowId);

    // There is none before the login.
    private ISaveStatus? SaveStatus => _Container.ResolveOptional<ISaveStatus>();

    public void Load()
    {
        _World.Application.MayCloseWindow = MayCloseWindow;
        _EngineEventProvider.OnUpdate += Refresh;
    }

    public void Ask() => Open(QVWindowParameters.LeaveGameWindow, FindLoss());

    /// <summary>Closing the window asks first if something would be lost. Closing it again, while it asks, always quits.</summary>
    private bool MayCloseWindow()
    {
        if (IsOpen)
            return true;
        if (FindLoss() is not { } loss)
            return MayLeaveBattle();

        Open(QVWindowParameters.CloseGameWindow, loss);
        return !IsOpen;
    }

    private string? FindLoss()
    {
        SaveStatus?.TryAgain();
        return SaveStatus?.LossWarning;
    }

    private void Open(WindowParameters parameters, string? warning)
    {
        _warning = warning;
        _windowId = _UIWindowsService.OpenDialog(parameters, MakeQuestion(), result =>
        {
            if (result == DialogWindowResult.Accept)
                ApplicationExtensions.FullQuit();
            else if (result == DialogWindowResult.Decline && _warning != null)
                Open(parameters, FindLoss());
        });
    }

    // A save may succeed or fail while the question is open.
    private void Refresh()
    {
        if (!IsOpen || SaveStatus?.LossWarning == _warning)
            return;

        _warning = SaveStatus?.LossWarning;
        _UIWindowsService.SetUpAgain(_windowId!, new SetupDataContainer().Set(MakeQuestion()));
    }

    private DialogWindowSetupData MakeQuestion()
    {
        bool isFirstBattle = _SceneManagerService.CurrentScene == SceneType.Tutorial1;
        return new DialogWindowSetupData
        {
            TitleLocalizationKey = "Menu/LeaveGameWindow/Title",
            MessageLocalizationKey = isFirstBattle ? "Menu/LeaveGameWindow/FirstBattle" : "Menu/LeaveGameWindow/Description",
            NoLocalizeMessageText = _warning,
            AcceptLocalizationKey = "Menu/LeaveGameWindow/AcceptButton",
            DeclineLocalizationKey = _warning == null ? "Menu/LeaveGameWindow/DeclineButton" : "Loading/TryAgain",
            ButtonLayoutType = DialogWindowButtonLayoutType.DeclineAcceptLayout,
            IsRisky = true,
            _OverrideTopBarElements = [],
        };
    }
}
