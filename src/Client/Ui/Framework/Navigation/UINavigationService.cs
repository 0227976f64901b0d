namespace Brakmoor.Client.Ui.Framework;

/// <summary>Handles the back button (Escape): runs the newest action on the stack, or asks whether to leave.</summary>
public sealed class UINavigationService : ILoadableService
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;
    [Dependency] private readonly ISceneStatus _SceneManagerService = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly UILockerService _UILockerService = null!;
    [Dependency] private readonly LeaveGameQuestion _LeaveGameQuestion = null!;
    [Dependency] private readonly Container _Container = null!;

    // The newest is the last.
    private readonly List<BackButtonActionBase> _BackButtonStack = [];
    private UIManager? _CurrentUI;
    private string _DefaultPanel = "";

    /// <summary>The panels in the order in which they were opened, beginning with the default one.</summary>
    public List<PanelDescriptor> PanelNavigationHistory { get; } = [];

    /// <summary>Disables the Escape key; on-screen back buttons keep working.</summary>
    public bool HardwareButtonDisabled { get => field || _UILockerService.ScreenBlocked; set; }

    public void Load()
    {
        _SignalBus.Subscribe<UIManagerChangedSignal>(OnUIManagerChanged, this);
        _SignalBus.Subscribe<RequestChangePanelSignal>(OnChangePanelRequested, this);
        _SignalBus.Subscribe<BackButtonPressedSignal>(OnBackButtonPressed, this);
        _SignalBus.Subscribe<WindowOpenedSignal>(OnWindowOpened, this);
        _SignalBus.Subscribe<WindowClosedSignal>(OnWindowClosed, this);
        _EngineEventProvider.OnUpdate += WatchKey;
    }

    /// <param name="action">Receives every press while it is on top of the stack, until it returns true.</param>
    public void SubscribeToBackButton(Func<bool> action) => AddBackButtonAction(new BackButtonFuncAction(action));

    public void UnsubscribeFromBackButton(Func<bool> action) =>
        _BackButtonStack.RemoveAll(entry => entry is BackButtonFuncAction subscribed && subscribed.Action == action);

    /// <summary>Pushes an action. The actions of critical windows stay on top, as those windows do.</summary>
    public void AddBackButtonAction(BackButtonActionBase action)
    {
        _Container.BuildUp(action.GetType(), action);
        int firstCritical = IsCritical(action) ? -1 : _BackButtonStack.FindIndex(IsCritical);
        _BackButtonStack.Insert(firstCritical < 0 ? _BackButtonStack.Count : firstCritical, action);
    }

    /// <summary>Clears the panel history and all back actions except those of open windows.</summary>
    public void ClearHistory()
    {
        PanelNavigationHistory.Clear();
        PanelNavigationHistory.Add(new PanelDescriptor(_DefaultPanel, SetupDataContainer.Empty));
        _BackButtonStack.RemoveAll(action => action is not BackButtonWindowCloseAction);
    }

    private static bool IsCritical(BackButtonActionBase action) => action is BackButtonWindowCloseAction { IsCritical: true };

    private void WatchKey()
    {
        if (!HardwareButtonDisabled && _EngineEventProvider.World.Input.WasPressed(Key.Escape))
            _SignalBus.FireSignal(new BackButtonPressedSignal());
    }

    private void OnUIManagerChanged(UIManagerChangedSignal signal)
    {
        _CurrentUI = _Container.Resolve<UIManager>();
        _DefaultPanel = signal.DefaultPanel;
        ClearHistory();
    }

    private void OnChangePanelRequested(RequestChangePanelSignal signal)
    {
        bool isKnown = _CurrentUI.IfAlive()?.GetPanel(signal.PanelName) != null;
        if (!isKnown || !signal.WriteToHistory || PanelNavigationHistory[^1].PanelName == signal.PanelName)
            return;

        AddBackButtonAction(new PanelCloseBackButtonAction());
        PanelNavigationHistory.Add(new PanelDescriptor(signal.PanelName, signal.SetupDataContainer));
    }

    private void OnWindowOpened(WindowOpenedSignal signal) => AddBackButtonAction(new BackButtonWindowCloseAction(signal.WindowDescriptor));

    private void OnWindowClosed(WindowClosedSignal signal) =>
        _BackButtonStack.RemoveAll(action => action is BackButtonWindowCloseAction close && close.WindowId == signal.Id);

    private void OnBackButtonPressed(BackButtonPressedSignal signal)
    {
        if (_CurrentUI.IfAlive() is not { } manager)
            return;

        bool mayLeave = !_SceneManagerService.IsLoading && !_UIWindowsService.AnyWindow && manager.CurrentPanelSupportsEscapeExit;
        if (mayLeave && _SceneManagerService.CurrentScene is SceneType.Menu or SceneType.Tutorial1)
            _LeaveGameQuestion.Ask();
        else if (mayLeave && _SceneManagerService.IsGameScene)
            _SignalBus.FireSignal(new ConsiderFleeingSignal());
        else if (_BackButtonStack is [.., var newest] && newest.Invoke())
            _BackButtonStack.Remove(newest);
    }
}
