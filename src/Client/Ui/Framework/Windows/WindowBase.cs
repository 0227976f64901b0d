using Brakmoor.Client.Ui.Kit;
using MorvelLib.UI;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>
/// A window in front of the darkened screen, opened by <see cref="UIWindowsService"/>. It rises as it fades in, and closes once.
/// It takes no click, Enter or Space in its first half second.
/// Subclasses set <see cref="Content"/>, usually a <see cref="Panel"/>, in their constructor.
/// </summary>
public abstract class WindowBase : Element
{
    private const float Damping = 15, Rise = 24;

    [Dependency] protected readonly SignalBus SignalBus = null!;
    [Dependency] protected readonly UIWindowsService _UIWindowsService = null!;

    private readonly CanvasGroup _CanvasGroup = new() { Alpha = 0 };
    private readonly ClickBlocker _BackgroundCloseButton;
    private readonly PopUpBackgroundAnim _background = new(Hue.Dusk) { SmoothTime = Motion.ScreenChange, UseUnscaledDeltaTime = true };
    private readonly Element _stage = new();
    private readonly Damper _fade;
    private readonly ClickGuard _clickGuard;
    private bool _CloseSignalFired, _Initialized;
    private int _cameToFrontInFrame;

    protected WindowBase()
    {
        _fade = new Damper(this, () => Math.Min(Clock.Delta, Clock.LongestFrame) * Damping, ShowFade);
        Components = [new Canvas(), _CanvasGroup, _clickGuard = new ClickGuard(_CanvasGroup)];
        Children = [_background, _BackgroundCloseButton = new ClickBlocker(), _stage];
    }

    /// <summary>The id of the current opening.</summary>
    public string Id { get; set; } = "";

    public bool BackgroundButtonSupported { get; set; }

    public abstract object? RawResult { get; }

    /// <summary>What the top bar shows while the window is open; null leaves it unchanged.</summary>
    public virtual List<TopBarVisibleElementKey>? TopBarElementsVisibilityOverride => null;

    /// <summary>True for the topmost window, which receives keyboard input.</summary>
    public bool IsInFront
    {
        get;
        internal set
        {
            if (field == value)
                return;

            field = value;
            if (!value)
                return;

            _cameToFrontInFrame = Clock.Frame;
            OnCameToFront();
        }
    }

    /// <summary>The window's content, in front of the darkened screen.</summary>
    protected IReadOnlyList<SceneObject> Content { init => _stage.Children = value; }

    /// <summary>The close button, if the window has one.</summary>
    protected Pressable? CloseButton { get; init; }

    /// <summary>False while a control has the focus, and for the key press that brought this window to the front.</summary>
    protected bool IsEnterPressed => World.Input.WasPressed(Key.Enter)
        && IsInFront && Clock.Frame > _cameToFrontInFrame && !_clickGuard.IsHolding && World.Screen.Keyboard.Focus == null;

    /// <summary>Called for each opening. The base implementation injects and initialises on the first call.</summary>
    public virtual void Setup(SetupDataContainer setupDataContainer)
    {
        if (_Initialized)
            return;

        this.Inject();
        Initialize();
        _Initialized = true;
    }

    public virtual void Show()
    {
        _BackgroundCloseButton.Clicked = BackgroundButtonSupported ? OnBackgroundPressed : null;
        CloseButton?.Clicked = OnCloseButtonPressed;
        _CloseSignalFired = false;
        _background.SetActiveNow(false);
        _background.SetActive(true);
        _clickGuard.Hold();
        PlayShowAnimation();
    }

    public virtual void Hide(Action? onComplete)
    {
        _BackgroundCloseButton.Clicked = null;
        CloseButton?.Clicked = null;
        _background.SetActive(false);
        if (SceneObject.IsActiveInHierarchy)
            PlayHideAnimation(onComplete);
        else
            onComplete?.Invoke();

        OnWindowClose();
    }

    /// <summary>Runs before the window goes back to the pool.</summary>
    public virtual void Reset() => _fade.JumpTo(0);

    /// <summary>Closes the window. Further calls during the same opening are ignored.</summary>
    public void CloseWindow()
    {
        if (_CloseSignalFired)
            return;

        _CloseSignalFired = true;
        _UIWindowsService.CloseWindow(Id);
    }

    /// <summary>Called once, after injection.</summary>
    protected virtual void Initialize() { }

    protected virtual void PlayShowAnimation()
    {
        _CanvasGroup.BlocksPointer = true;
        _fade.JumpTo(0);
        _fade.MoveTo(1);
    }

    /// <summary>Overrides must invoke the callback when their animation ends.</summary>
    protected virtual void PlayHideAnimation(Action? onComplete)
    {
        _CanvasGroup.BlocksPointer = false;
        _fade.MoveTo(0, onComplete);
    }

    /// <summary>Called for the close button and for a click outside the window.</summary>
    protected virtual void OnCloseButtonPressed() => CloseWindow();

    /// <summary>Called when the window starts to fade out.</summary>
    protected virtual void OnWindowClose() { }

    /// <summary>Called when the window opens or the one above it closes. Nothing has the focus at this point.</summary>
    protected virtual void OnCameToFront() { }

    /// <summary>Lets a part of the window grow out of a point in screen pixels; without a point it does not move.</summary>
    protected void GrowFrom(Element part, Vector3? screenPoint)
    {
        const float Seconds = .22f, StartScale = .3f;
        if (screenPoint is not { } point || !IsRunning)
            return;

        var offset = (point - new Vector3(World.Screen.Size / 2, 0)) / World.Screen.Scale;
        StartRoutine(this.Run(Seconds, t =>
        {
            part.Box.LocalPosition = offset * (1 - Ease.Out(t));
            part.Box.LocalScale = new Vector3(MathX.Lerp(StartScale, 1, Ease.Out(t)));
        }));
    }

    protected override void OnEnabled() => _fade.Resume();

    private void OnBackgroundPressed()
    {
        if (!_clickGuard.IsHolding)
            OnCloseButtonPressed();
    }

    private void ShowFade(float alpha)
    {
        _CanvasGroup.Alpha = alpha;
        _stage.Box.LocalPosition = new Vector3(0, -Rise * (1 - alpha), 0);
    }
}

/// <summary>A window that returns a result to its opener.</summary>
public abstract class WindowBase<TResult> : WindowBase
{
    public TResult? Result { get; protected set; }

    public override object? RawResult => Result;

    public override void Reset()
    {
        base.Reset();
        Result = default;
    }

    protected void CloseWith(TResult result)
    {
        Result = result;
        CloseWindow();
    }
}
