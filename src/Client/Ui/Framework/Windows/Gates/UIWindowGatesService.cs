namespace Brakmoor.Client.Ui.Framework;

/// <summary>Opens the menu's gate each time the menu has loaded.</summary>
public sealed class UIWindowGatesService : ILoadableService
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;

    private UIWindowGate? _MenuLoadedGate;

    public bool MenuGateShowing => _MenuLoadedGate is { Showing: true };

    public void Load()
    {
        _MenuLoadedGate = new UIWindowGate(UIWindowGate.Gates.MenuLoadedGate);
        _SignalBus.Subscribe<SceneLoadEndSignal>(OnSceneLoadEnd, this);
        _UIWindowsService.SceneLeaving += _MenuLoadedGate.Cancel;   // the menu's greetings must not follow into a battle
    }

    private void OnSceneLoadEnd(SceneLoadEndSignal signal)
    {
        if (signal.Scene == SceneType.Menu)
            _MenuLoadedGate?.ActivateGate();
    }
}
