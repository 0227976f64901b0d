using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using CommonProtocol.Constants;
using QV.UI.Menu.Base;
using QV.UI.Menu.Hangar;
using UI.Menu.Settings;
using static Brakmoor.Client.Ui.Framework.TopBarVisibleElementKey;

namespace UI.Menu.TopBar;

/// <summary>The bar above every menu screen: the elements that the panel or window requests, and the back or settings button.</summary>
public sealed class TopBarOverlayPanel : Element, IOverlayRegisteredPanel
{
    [Dependency] private readonly UIManager _UIManager = null!;
    [Dependency] private readonly ItemsService _ItemsService = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;

    private readonly List<WindowOpenedSignal> _openWindows = [];
    private readonly CornerButton _BackButton, _SettingsButton;
    private readonly TopBarElementVisibleGroup _ElementVisibleGroup;
    private CornerButton _CurrentVisibleButton;
    private List<TopBarVisibleElementKey>? _visibleKeys;
    private Routine? _RunningRoutine;

    public TopBarOverlayPanel()
    {
        var account = new Element
        {
            Width = 560, Height = 80,
            Children = [new LevelWidget(), new Headline { Children = [new NicknameDisplayWidget { Left = 104, Top = 0, Halo = Hue.Halo }] }],
        };
        Left = Right = Space.Edge;
        Top = 32;
        Height = 80;
        Flow = Flow.Row;
        Children =
        [
            _BackButton = new CornerButton(new PreviousPanelButton(icon: "back") { Left = 0, Width = 64 }),
            new TopBarVisibleElement(AccountInfo, account),
            new Element { Grow = 1 },
            new TopBarVisibleElement(AccountChip, new AccountChipWidget()),
            new TopBarVisibleElement(Tickets, new TicketsWidget()),
            new TopBarVisibleElement(Gears, new CurrencyWidget(CurrencyType.Gears)),
            new TopBarVisibleElement(Keys, new CurrencyWidget(CurrencyType.Keys)),
            new TopBarVisibleElement(Soft, new CurrencyWidget(CurrencyType.Soft)),
            new TopBarVisibleElement(Hard, new CurrencyWidget(CurrencyType.Hard)),
            new Row
            {
                Padding = new Edges(Space.Part, 0, 0, 0),
                Children = [new IconButton("store") { Name = "InappButton", Clicked = () => _UIWindowsService.OpenInAppPurchasesWindow() }],
            },
            _SettingsButton = new CornerButton(
                new ChangePanelButton(icon: "settings") { Right = 0, Width = 64, PanelName = nameof(SettingsPanel) }),
        ];
        _CurrentVisibleButton = _SettingsButton;
        _ElementVisibleGroup = new TopBarElementVisibleGroup(SceneObject.AllBelow<TopBarVisibleElement>(includeInactive: true));
    }

    public void Show(bool show) => IsActive = show;

    protected override void OnStart()
    {
        this.Inject();
        this.Listen<PanelTransitionStartedSignal>(signal => FollowPanel(signal.Name));
        this.Listen<WindowOpenedSignal>(OnWindowOpened);
        this.Listen<WindowClosedSignal>(OnWindowClosed);
        this.Listen<AllWindowsClosedSignal>(_ => FollowPanel(_UIManager.CurrentPanel.WithDefault(_UIManager.NextPanel)));
        this.Listen<RegisteredPanelTabSwitchSignal>(signal => RefreshElements(GetPanelVisibleElements(signal.PanelName)));

        foreach (var currency in SceneObject.AllBelow<CurrencyWidget>(includeInactive: true))
            currency.Setup(AddActionFor(currency.CurrencyType));

        _CurrentVisibleButton = ButtonFor(_UIManager.CurrentPanel);
        _visibleKeys = GetPanelVisibleElements(_UIManager.CurrentPanel);
        Snap();
    }

    // Routines stop while the bar is hidden, so finish any interrupted animation.
    protected override void OnEnabled() => Snap();

    private Action? AddActionFor(CurrencyType currency) => currency switch
    {
        CurrencyType.Hard or CurrencyType.Soft => _UIWindowsService.OpenInAppPurchasesWindow,
        CurrencyType.Keys => _UIWindowsService.OpenKeysStoreWindow,
        CurrencyType.Gears => ExplainGears,
        _ => null,
    };

    private void ExplainGears()
    {
        string gears = CurrencyType.Gears.AsItemId();
        _UIWindowsService.OpenItemInfoWindow(_ItemsService.GetItemDescriptor(gears, (int)_ItemsService.GetItemCount(gears)), origin: this);
    }

    private void Snap()
    {
        _BackButton.Snap(_CurrentVisibleButton == _BackButton);
        _SettingsButton.Snap(_CurrentVisibleButton == _SettingsButton);
        if (_visibleKeys != null)
            _ElementVisibleGroup.InitVisibleWidgets(_visibleKeys);
    }

    private void OnWindowOpened(WindowOpenedSignal signal)
    {
        _openWindows.Add(signal);
        FollowWindow(signal.WindowDescriptor, signal.WindowTopBarElementsVisibilityOverride);
    }

    // A window that was covered gets its own elements back.
    private void OnWindowClosed(WindowClosedSignal signal)
    {
        if (_openWindows.RemoveAll(opened => opened.WindowDescriptor.Id == signal.Id) == 0 || _openWindows.Count == 0)
            return;

        var elements = _openWindows.Select(opened => opened.WindowTopBarElementsVisibilityOverride).LastOrDefault(keys => keys != null);
        FollowWindow(_openWindows[^1].WindowDescriptor, elements ?? GetPanelVisibleElements(_UIManager.CurrentPanel));
    }

    private void FollowWindow(WindowDescriptor window, List<TopBarVisibleElementKey>? elements)
    {
        SetInterpolatorVisible(window.WindowParameters.BackButtonSupported ? _BackButton : _SettingsButton);
        RefreshElements(elements);
    }

    private void FollowPanel(string name)
    {
        SetInterpolatorVisible(ButtonFor(name));
        RefreshElements(GetPanelVisibleElements(name));
    }

    private CornerButton ButtonFor(string panelName) => panelName == _UIManager.DefaultPanel ? _SettingsButton : _BackButton;

    private List<TopBarVisibleElementKey>? GetPanelVisibleElements(string name) =>
        (_UIManager.GetPanel(name) as MenuRegisteredPanel)?.VisibleCurrencies;

    private void SetInterpolatorVisible(CornerButton button)
    {
        if (button == _CurrentVisibleButton)
            return;

        var previous = _CurrentVisibleButton;
        _CurrentVisibleButton = button;
        previous.Driver.SetTargetFraction(0, () => _CurrentVisibleButton.Driver.SetTargetFraction(1));
    }

    /// <param name="keys">Null leaves the elements unchanged.</param>
    private void RefreshElements(List<TopBarVisibleElementKey>? keys)
    {
        if (keys == null)
            return;

        _visibleKeys = keys;
        if (IsRunning)
            this.StartRoutineSafe(_ElementVisibleGroup.SetupVisibleWidgets(keys), ref _RunningRoutine);
    }
}
