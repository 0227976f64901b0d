using Brakmoor.Client.App;
using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Match;

/// <summary>Shows one dialog when rejoining the room has failed, then returns to the menu.</summary>
public sealed class RoomIntegrityService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly SceneManagerService _SceneManager = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;

    private bool _WindowOpened;

    public void Load() => _SignalBus.Subscribe<RoomRejoinFailedSignal>(OnRoomRejoinFailed, this);

    public void Unload() => _SignalBus.UnSubscribeFromAll(this);

    private void OnRoomRejoinFailed(RoomRejoinFailedSignal signal)
    {
        // While a map is loading, the load fails instead and the scene manager reports it.
        if (_WindowOpened || _SceneManager.NextSceneLoading)
            return;

        _WindowOpened = true;
        var dialog = new DialogWindowSetupData
        {
            TitleLocalizationKey = FailureText.RoomLost.TitleKey,
            MessageLocalizationKey = FailureText.RoomLost.MessageKey,
            HintLocalizationKey = FailureText.RoomLost.HintKey,
            HideCloseButton = true,
            ButtonLayoutType = DialogWindowButtonLayoutType.AcceptLayout,
        };
        _UIWindowsService.OpenDialog(WindowParameters.CriticalWindow, dialog, _ => _SceneManager.LoadScene(SceneType.Menu));
    }
}
