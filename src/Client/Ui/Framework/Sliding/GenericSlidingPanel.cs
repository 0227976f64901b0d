using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>A panel that slides in from the right, below the top bar, and shows one content at a time. The back button closes it.</summary>
public sealed class GenericSlidingPanel : Element
{
    private const float PanelTop = 120, HeaderHeight = 88, Overhang = 8, SwapSeconds = .1f, TintSeconds = .25f;
    private const float FloatingTop = 136, BandLine = 8;
    private const float DoubleInitLockDuration = .25f, OpenThreshold = .1f;

    [Dependency] private readonly IResourceLoaderService _ResourceLoader = null!;
    [Dependency] private readonly UINavigationService _UINavigation = null!;

    private readonly Dictionary<string, SlidePanelContentBase> _ContentInstances = [];
    private readonly UIInterpolatorDriver _SlidePanelDriver = new UICurveInterpolationDriver { TransitionTime = Motion.ScreenChange };
    private readonly Entrance _header, _SlidePanelContentRoot;
    private readonly BandedPanel _SlidePanelTint;
    private readonly ClickBlocker _LidButton;
    private readonly Icon _headerIcon;
    private readonly Text _headerText;
    private readonly bool _isFloating;
    private SlidePanelContentBase? _ActiveContent;
    private Routine? _tintFade;
    private double _lockedUntil = double.MinValue;

    /// <param name="isFloating">Makes it a card with a coloured header that keeps clear of the screen's edges.</param>
    public GenericSlidingPanel(float width = 756, bool isFloating = false)
    {
        float margin = isFloating ? Space.Edge : 0;
        float overhang = isFloating ? 0 : Overhang;
        _isFloating = isFloating;
        _headerText = isFloating ? new Title() : new Heading();
        _headerText.Grow = 1;
        Inset = 0;
        Children =
        [
            _LidButton = new ClickBlocker { Clicked = ClosePanel, IsActive = false },
            _SlidePanelTint = new BandedPanel
            {
                Right = margin - overhang, Top = isFloating ? FloatingTop : PanelTop, Bottom = margin - overhang,
                Width = width + overhang, Cut = 0, IsActive = false,
                Components = [new Canvas()],
                Children =
                [
                    _header = new Entrance(SwapSeconds)
                    {
                        Left = isFloating ? Space.Panel : 24, Right = 104, Top = Space.Part, Height = 56, Flow = Flow.Row, Gap = 12,
                        Children = [_headerIcon = new Icon(size: 40) { IsActive = false }, _headerText],
                    },
                    CloseButton = new IconButton("close", 56) { Right = 24 + overhang, Top = Space.Part, Clicked = ClosePanel },
                    _SlidePanelContentRoot = new Entrance(SwapSeconds)
                    {
                        Inset = new Edges(0, isFloating ? HeaderHeight + BandLine : HeaderHeight, overhang, overhang),
                    },
                ],
            },
        ];
        Components = [new UIInterpolatorGroup(new Slide(this, width + margin + Space.Edge)), _SlidePanelDriver];
    }

    /// <summary>The panel has started to close. Not raised if it closes because a content cannot be loaded.</summary>
    public event Action? OnPanelClosing;

    /// <summary>The panel has slid in, or has finished switching its content.</summary>
    public event Action? OnOpened;

    /// <summary>Contents that are known by their names; any other is loaded from its path.</summary>
    public IReadOnlyList<SlidePanelContentBase> Contents
    {
        init
        {
            foreach (var content in value)
                Adopt(content.Name, content);
        }
    }

    /// <summary>Whether a click beside the panel closes it. If not, the screen behind stays usable.</summary>
    public bool HasLid { get; init; } = true;

    public Colour DefaultTint { get; init; } = Hue.Slate;

    /// <summary>Lays a given tint over the default one, by the given tint's opacity.</summary>
    public bool BlendPanelColor { get; init; }

    public Pressable CloseButton { get; }

    /// <summary>Fades out while the panel is open. For controls that it would cover in part on a wide screen.</summary>
    public CanvasGroup? Covered { get; init; }

    /// <summary>True from a request for content until the panel starts to close.</summary>
    public bool IsOpen { get; private set; }

    public bool IsInterceptingBackButton { get; private set; }

    public bool ContentActive => _SlidePanelContentRoot.SceneObject.IsActiveInHierarchy;

    /// <inheritdoc cref="SetContent(string, SetupDataContainer, Colour, bool)"/>
    public bool SetContent(string contentPath, SetupDataContainer setupData, bool immediate = false) =>
        SetContent(contentPath, setupData, DefaultTint, immediate);

    /// <summary>Opens the panel, or switches its content. Returns false if the request follows another too closely, or fails.</summary>
    public bool SetContent(string contentPath, SetupDataContainer setupData, Colour panelTint, bool immediate = false)
    {
        if (Clock.RealNow < _lockedUntil)
            return false;

        _lockedUntil = Clock.RealNow + DoubleInitLockDuration;
        if (GetContent(contentPath) is not { } content)
        {
            SetOpen(false);
            _SlidePanelDriver.SetTargetFraction(0);
            return false;
        }

        var tint = BlendPanelColor ? Colour.Mix(DefaultTint, panelTint with { Alpha = byte.MaxValue }, panelTint.Opacity) : panelTint;
        ChangePanelHeader(content is IHeaderController header ? () => header.OnHeaderConcealed(setupData) : null);
        SetOpen(true);
        if (!immediate && _SlidePanelDriver.InterpolatedFraction >= OpenThreshold)
            SwitchContent(content, setupData, tint);
        else
            ShowContent(content, setupData, tint);

        _SlidePanelDriver.SetTargetFraction(1, RaiseOpened);
        if (immediate)
            _SlidePanelDriver.SnapToTarget();
        return true;
    }

    /// <param name="icon">Empty for none.</param>
    /// <param name="iconColour">A floating panel also tints its header with it.</param>
    public void SetHeader(string titleKey, string icon = "", Colour? iconColour = null)
    {
        _SlidePanelTint.Band = _isFloating ? iconColour : null;
        _headerText.SetLocalized(titleKey);
        _headerIcon.IsActive = icon != "";
        _headerIcon.Image = icon;
        _headerIcon.Colour = iconColour ?? Hue.Fog;
    }

    public void ClosePanel() => ClosePanel(immediate: false);

    public void ClosePanel(bool immediate)
    {
        SetOpen(false);
        _lockedUntil = double.MinValue;
        _SlidePanelContentRoot.Driver.SetTargetFraction(1);   // drops a switch that is under way
        OnPanelClosing?.Invoke();
        _SlidePanelDriver.SetTargetFraction(0);
        if (immediate || !IsRunning)
            _SlidePanelDriver.SnapToTarget();
    }

    public void ChangePanelHeader(Action? onHeaderConcealed)
    {
        if (ContentActive && onHeaderConcealed != null)
        {
            _header.Driver.SetTargetFraction(0, () =>
            {
                onHeaderConcealed();
                _header.Driver.SetTargetFraction(1);
            });
            return;
        }

        onHeaderConcealed?.Invoke();
        _header.Driver.SnapTo(1);
    }

    public void FadeToColor(Colour panelTint)
    {
        var start = _SlidePanelTint.Colour;
        this.StartRoutineSafe(this.Run(TintSeconds, t => _SlidePanelTint.Colour = Colour.Mix(start, panelTint, t)), ref _tintFade);
    }

    // While its screen is hidden, the panel keeps its state but leaves the back button to others.
    protected override void OnEnabled() => SetBackButtonIntercept(IsOpen);

    protected override void OnDisabled()
    {
        SetBackButtonIntercept(false);
        _SlidePanelDriver.SnapTo(IsOpen ? 1 : 0);
    }

    private void SetOpen(bool isOpen)
    {
        IsOpen = isOpen;
        _LidButton.IsActive = isOpen && HasLid;
        SetBackButtonIntercept(isOpen && IsRunning);
    }

    private void SetBackButtonIntercept(bool intercept)
    {
        if (intercept == IsInterceptingBackButton)
            return;

        IsInterceptingBackButton = intercept;
        if (intercept)
            _UINavigation.SubscribeToBackButton(BackButtonPressed);
        else
            _UINavigation.UnsubscribeFromBackButton(BackButtonPressed);
    }

    private bool BackButtonPressed()
    {
        ClosePanel();
        return true;
    }

    private SlidePanelContentBase? GetContent(string path)
    {
        if (_ResourceLoader == null)
        {
            this.Inject();
            foreach (var placed in _ContentInstances.Values)
                placed.Inject();
        }

        if (!_ContentInstances.ContainsKey(path) && _ResourceLoader!.LoadResourceOnScene<SlidePanelContentBase>(path) is { } loaded)
        {
            Adopt(path, loaded);
            loaded.Inject();
        }

        return _ContentInstances.GetValueOrDefault(path).IfAlive();
    }

    private void Adopt(string path, SlidePanelContentBase content)
    {
        content.IsActive = false;
        content.Owner = this;
        _ContentInstances[path] = _SlidePanelContentRoot.SceneObject.AddChild(content);
    }

    private void ShowContent(SlidePanelContentBase content, SetupDataContainer setupData, Colour tint)
    {
        this.StopRoutineSafe(ref _tintFade);
        _SlidePanelTint.Colour = tint;
        _SlidePanelTint.IsActive = true;
        _SlidePanelContentRoot.Driver.SnapTo(1);
        SetActiveContentData(content, setupData);
    }

    private void SwitchContent(SlidePanelContentBase content, SetupDataContainer setupData, Colour tint)
    {
        FadeToColor(tint);
        _SlidePanelContentRoot.Driver.SetTargetFraction(0, () =>
        {
            SetActiveContentData(content, setupData);
            _SlidePanelContentRoot.Driver.SetTargetFraction(1, RaiseOpened);
        });
    }

    private void SetActiveContentData(SlidePanelContentBase content, SetupDataContainer setupData)
    {
        _ActiveContent.IfAlive()?.IsActive = false;
        _ActiveContent = content;
        content.IsActive = true;
        content.Setup(setupData);
    }

    private void RaiseOpened() => OnOpened?.Invoke();

    private sealed class BandedPanel : Panel
    {
        /// <summary>The colour of the line below the header, which gets a dark shade of it. Null for a plain header.</summary>
        public Colour? Band { get; set => Restyle(ref field, value); }

        protected override void Draw(Pen pen)
        {
            base.Draw(pen);
            if (Band is not { } band)
                return;

            var header = pen.Area.TopStrip(HeaderHeight + BandLine);
            pen.Plate(pen.Area, Colour.Mix(band, Hue.Ink, .6f), Cut, Round, part: header);
            pen.Fill(header.BottomStrip(BandLine), band);
        }
    }

    private sealed class Slide(GenericSlidingPanel owner, float distance) : UIInterpolator
    {
        protected override void OnSetInterpolationFraction(float fraction)
        {
            var panel = owner._SlidePanelTint;
            panel.IsActive = fraction > 0;
            panel.Box.LocalPosition = new Vector3(distance * (1 - Ease.Out(fraction)), 0, 0);
            owner.Covered?.Alpha = 1 - fraction;
        }
    }
}
