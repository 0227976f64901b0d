namespace Brakmoor.Client.Ui.Framework;

/// <summary>An entry of the back button's stack. It is injected when it is pushed.</summary>
public abstract class BackButtonActionBase
{
    /// <summary>Returns true if the action is done and can be removed from the stack.</summary>
    public abstract bool Invoke();
}

/// <summary>Invokes a callback.</summary>
public sealed class BackButtonFuncAction(Func<bool> action) : BackButtonActionBase
{
    public Func<bool> Action => action;

    public override bool Invoke() => action();
}

/// <summary>Closes a window if it supports the back button; otherwise the press is ignored.</summary>
public sealed class BackButtonWindowCloseAction(WindowDescriptor windowDescriptor) : BackButtonActionBase
{
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;

    public string WindowId => windowDescriptor.Id;

    internal bool IsCritical => windowDescriptor.WindowParameters.Critical;

    public override bool Invoke()
    {
        if (!windowDescriptor.WindowParameters.BackButtonSupported)
        {
            EngineLog.Info("back button not supported");
            return false;
        }

        _UIWindowsService.CloseWindow(WindowId);
        return true;
    }
}

/// <summary>Returns to the previous panel that still has something to show, with the setup data it was opened with.</summary>
public sealed class PanelCloseBackButtonAction : BackButtonActionBase
{
    [Dependency] private readonly UIManager? _UIManager = null;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly UINavigationService _UINavigationService = null!;

    public override bool Invoke()
    {
        if (_UIManager.IfAlive() is not { OverridePanelEscapeButton: false } manager)
            return false;

        if (manager.GetPanel(manager.CurrentPanel) is not { SupportsCloseButton: true })
            return false;

        var history = _UINavigationService.PanelNavigationHistory;
        if (history.Count > 1)
            history.RemoveAt(history.Count - 1);
        while (history.Count > 1 && manager.GetPanel(history[^1].PanelName) is { HasSubject: false })
            history.RemoveAt(history.Count - 1);

        var target = history[^1];
        if (target.PanelName == manager.DefaultPanel)
            _UINavigationService.ClearHistory();

        _SignalBus.FireSignal(new RequestChangePanelSignal(target.PanelName, target.SetupDataContainer, WriteToHistory: false));
        return true;
    }
}
