using System.Collections;
using EngineDI.Providers;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>
/// The root of a scene's interface. From the back to the front it holds the panels, of which one is shown, the windows,
/// the overlays, and the windows that cover the overlays.
/// </summary>
public class UIManager : Element, ILoadableService, IUnloadableService
{
    private const int WindowsOrder = 100, OverlayOrder = 200, OverheadWindowsOrder = 300;

    [Dependency] protected readonly SignalBus _SignalBus = null!;

    private readonly PanelManager _PanelManager = new();
    private readonly Dictionary<string, RegisteredPanel> _RegisteredPanels = [];
    private readonly List<Type> _registered = [];
    private Container? _container;
    private UIWindowsService? _windows;
    private RegisteredPanel? _openPanel;
    private Routine? _SetupPanelRoutine;

    public UIManager()
    {
        Components = [Canvas, _PanelManager];
        Children = [WindowsHost, OverlayPosition, OverheadWindowsHost];
    }

    public Canvas Canvas { get; } = new();
    public Canvas WindowsHost { get; } = new() { Name = "WindowsHost", Order = WindowsOrder };
    public Canvas OverlayPosition { get; } = new() { Name = "Overlay", Order = OverlayOrder };
    public Canvas OverheadWindowsHost { get; } = new() { Name = "OverheadWindowsHost", Order = OverheadWindowsOrder };

    /// <summary>The panels and any other objects at their depth. Panels stay inactive until they are shown.</summary>
    public IReadOnlyList<SceneObject> Panels
    {
        init
        {
            foreach (var panel in value)
            {
                panel.IsActive &= panel.Get<RegisteredPanel>() == null;
                SceneObject.AddChild(panel);
            }
        }
    }

    /// <summary>The objects that stay visible while panels change.</summary>
    public IReadOnlyList<SceneObject> Overlays { init => OverlayPosition.Children = value; }

    public Dictionary<string, RegisteredPanel> InitializedPanels { get; } = [];

    public string DefaultPanel { get => _PanelManager.DefaultPanel; init => _PanelManager.DefaultPanel = value; }

    /// <summary>Empty during a fade.</summary>
    public string CurrentPanel => _PanelManager.CurrentPanelName;

    public string NextPanel => _PanelManager.NextPanelName;

    public bool CurrentPanelSupportsEscapeExit => GetPanel(CurrentPanel)?.SupportsEscapeExit ?? false;

    public bool OverridePanelEscapeButton => GetPanel(CurrentPanel)?.EscapeButtonOverride() ?? false;

    public RegisteredPanel? GetPanel(string panelName) => _RegisteredPanels.GetValueOrDefault(panelName);

    public void Load()
    {
        _container = ContainerHolder.Container;
        ContainerExtensions.GetDependencyIfReady(ref _windows);
        _PanelManager.Initialize();
        foreach (var panel in SceneObject.AllBelow<RegisteredPanel>(includeInactive: true))
        {
            _RegisteredPanels.Add(panel.Name, panel);
            Register(panel);
        }

        _openPanel = GetPanel(DefaultPanel);
        if (_openPanel != null)
            InitializeOnce(_openPanel);

        foreach (var overlay in SceneObject.AllBelow<IOverlayRegisteredPanel>(includeInactive: true))
        {
            _container.BuildUp(overlay.GetType(), overlay);
            Register(overlay);
        }

        _PanelManager.OnPanelTransitionStarted += AnnounceStart;
        _PanelManager.OnPanelSwitch += AnnounceSwitch;
        _PanelManager.OnPanelTransitionComplete += AnnounceEnd;
    }

    public void Unload()
    {
        _windows?.CloseSceneWindows();
        _windows = null;
        _PanelManager.OnPanelTransitionStarted -= AnnounceStart;
        _PanelManager.OnPanelSwitch -= AnnounceSwitch;
        _PanelManager.OnPanelTransitionComplete -= AnnounceEnd;
    }

    /// <summary>Starts handling panel requests. A frame later it fires <see cref="UIManagerChangedSignal"/> and calls back.</summary>
    /// <param name="onFailed">Called instead if a listener of the signal throws.</param>
    public void Initialize(Action? callback, Action<Exception>? onFailed = null)
    {
        this.Inject();
        this.Listen<RequestChangePanelSignal>(OnChangePanelRequested);
        StartRoutine(InNextFrame(Announce));

        void Announce()
        {
            try
            {
                _SignalBus.FireSignal(new UIManagerChangedSignal(DefaultPanel));
            }
            catch (Exception exception) when (onFailed != null)
            {
                onFailed(exception);
                return;
            }

            callback?.Invoke();
        }
    }

    /// <summary>Closes the open panel and fades to another, which is set up a frame later unless a newer request comes first.</summary>
    public void SetCurrentPanel(
        string newPanelName, SetupDataContainer setupDataContainer, string? requiredPanelName = null, Action<float>? customAction = null)
    {
        var panel = GetPanel(newPanelName) ?? throw new ArgumentException($"panel with name {newPanelName} not registred");
        var leaving = _openPanel;
        _openPanel = null;
        leaving?.OnClose();
        _PanelManager.SetCurrentPanel(newPanelName, requiredPanelName, customAction);
        InitializeOnce(panel);
        this.StartRoutineSafe(InNextFrame(SetUp), ref _SetupPanelRoutine);

        void SetUp()
        {
            _openPanel = panel;
            panel.Setup(setupDataContainer);
        }
    }

    protected override void OnDestroyed()
    {
        Unload();
        foreach (var type in _registered)
            _container?.Unregister(type);
    }

    private static IEnumerator InNextFrame(Action action)
    {
        yield return null;
        action();
    }

    private void Register(object part)
    {
        _container?.RegisterTypeProvider(part.GetType(), new InstanceProviderNonGeneric(part));
        _registered.Add(part.GetType());
    }

    private void InitializeOnce(RegisteredPanel panel)
    {
        if (!InitializedPanels.TryAdd(panel.Name, panel))
            return;

        _container?.BuildUp(panel.GetType(), panel);
        (panel as IInitialized)?.Initialize();
    }

    private void OnChangePanelRequested(RequestChangePanelSignal signal) => SetCurrentPanel(signal.PanelName, signal.SetupDataContainer);

    private void AnnounceStart(string name, CanvasGroup? left) => _SignalBus.FireSignal(new PanelTransitionStartedSignal(name));

    private void AnnounceSwitch(string oldName, string newName) => _SignalBus.FireSignal(new PanelSwitchedSignal(oldName, newName));

    private void AnnounceEnd(string name, CanvasGroup? panel)
    {
        if (panel != null)
            _SignalBus.FireSignal(new PanelTransitionCompleteSignal(name, panel));
    }
}
