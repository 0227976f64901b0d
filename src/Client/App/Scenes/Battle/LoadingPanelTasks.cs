using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.App;

/// <summary>Shows the teams while the map loads.</summary>
public sealed class OpenLoadingPanelTask : AutoCompletedTask
{
    [Dependency] private readonly UIManager? _UIManager = null;
    [Dependency] private readonly LoadingPanel? _LoadingPanel = null;

    protected override void AutoCompletedRun()
    {
        if (_UIManager == null || _LoadingPanel == null)
            EngineLog.Warning("ui manager or loading panel is missing");
        else
            _UIManager.SetCurrentPanel(_LoadingPanel.Name, SetupDataContainer.Empty);
    }
}

/// <summary>Keeps the teams on screen long enough to read: a cached map loads within a few frames.</summary>
public sealed class WaitForLoadingPanelTask : WaitingTask
{
    private const float LimitSeconds = 30;

    [Dependency] private readonly LoadingPanel? _LoadingPanel = null;

    public override void Run() => CompleteWhen(() => _LoadingPanel.IfAlive()?.HasBeenSeen ?? true, LimitSeconds, "the loading panel");
}
