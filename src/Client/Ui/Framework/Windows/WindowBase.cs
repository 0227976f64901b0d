using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>
/// A window in front of the darkened screen, opened by <see cref="UIWindowsService"/>. It rises as it fades in, and closes once.
/// A window class gives its <see cref="Content"/>, mostly a <see cref="Panel"/>, in its constructor.
/// </summary>
public abstract class WindowBase : Element
{
    private const float Damping = 15, Rise = 24;

    [Dependency] protected readonly SignalBus SignalBus = null!;
    [Dependency] protected readonly UIWindowsService _UIWindowsService = null!;

    private readonly CanvasGroup _CanvasGroup = new() { Alpha = 0 };
    private readonly Catcher _BackgroundCloseButton;
    private readonly Element _stage = new();
    private readonly Damper _fade;
    private bool _CloseSignalFired, _Initialized;
    private int _cameToFrontInFrame;

    protected WindowBase()
    {
        _fade = new Damper(this, () => Math.Min(Clock.Delta, Clock.LongestFrame) * Damping, ShowFade);
        Components = [new Canvas(), _CanvasGroup];
        Children = [new Backdrop { Shade = Hue.Dusk }, _BackgroundCloseButton = new Catcher(), _stage];
    }

    /// <summary>That of the present opening.</summary>
    public string Id { get; set; } = "";

    public bool BackgroundButtonSupported { get; set; }

    public abstract object? RawResult { get; }

    /// <summary>What the top bar shows while the window is open; none leaves it as it is.</summary>
    public virtual List<TopBarVisibleElementKey>? TopBarElementsVisibilityOverride => null;

    /// <summary>No other window lies above it, so the keyboard is meant for it.</summary>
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

    /// <summary>What stands in front of the darkened screen.</summary>
    protected IReadOnlyList<SceneObject> Content { init => _stage.Children = value; }

    /// <summary>The cross, if the window has one.</summary>
    protected Pressable? CloseButton { get; init; }

    /// <summary>Not while a control has the focus, which hears Enter itself; nor the press that brought this window to the front.</summary>
    protected bool IsEnterPressed =>
        IsInFront && Clock.Frame > _cameToFrontInFrame && World.Screen.Keyboard.Focus == null && World.Input.WasPressed(Key.Enter);

    /// <summary>Runs for each opening; the part in this class only for the first.</summary>
    public virtual void Setup(SetupDataContainer setupDataContainer)
    {
        if (_Initialized)
            return;

        ContainerHolder.Container.BuildUp(GetType(), this);
        Initialize();
        _Initialized = true;
    }

    public virtual void Show()
    {
        _BackgroundCloseButton.Clicked = BackgroundButtonSupported ? OnCloseButtonPressed : null;
        CloseButton?.Clicked = OnCloseButtonPressed;
        _CloseSignalFired = false;
        PlayShowAnimation();
    }

    public virtual void Hide(Action? onComplete)
    {
        _BackgroundCloseButton.Clicked = null;
        CloseButton?.Clicked = null;
        if (SceneObject.IsActiveInHierarchy)
            PlayHideAnimation(onComplete);
        else
            onComplete?.Invoke();

        OnWindowClose();
    }

    /// <summary>Runs before the window goes back to the pool.</summary>
    public virtual void Reset() => _fade.JumpTo(0);

    /// <summary>Asks to be closed, once in an opening.</summary>
    public void CloseWindow()
    {
        if (_CloseSignalFired)
            return;

        _CloseSignalFired = true;
        _UIWindowsService.CloseWindow(Id);
    }

    /// <summary>Runs once, when the dependencies are there.</summary>
    protected virtual void Initialize() { }

    protected virtual void PlayShowAnimation()
    {
        _CanvasGroup.BlocksPointer = true;
        _fade.JumpTo(0);
        _fade.MoveTo(1);
    }

    /// <summary>A window with an animation of its own has to call back at its end.</summary>
    protected virtual void PlayHideAnimation(Action? onComplete)
    {
        _CanvasGroup.BlocksPointer = false;
        _fade.MoveTo(0, onComplete);
    }

    /// <summary>The cross, or a click beside the window.</summary>
    protected virtual void OnCloseButtonPressed() => CloseWindow();

    /// <summary>The window has begun to fade out.</summary>
    protected virtual void OnWindowClose() { }

    /// <summary>It has opened, or the window above it has closed; nothing has the focus now.</summary>
    protected virtual void OnCameToFront() { }

    protected override void OnEnabled() => _fade.Resume();

    private void ShowFade(float alpha)
    {
        _CanvasGroup.Alpha = alpha;
        _stage.Box.LocalPosition = new Vector3(0, -Rise * (1 - alpha), 0);
    }
}

/// <summary>A window that hands a result to whoever opened it.</summary>
public abstract class WindowBase<TResult> : WindowBase
{
    public TResult? Result { get; protected set; }

    public override object? RawResult => Result;

    public override void Reset()
    {
        base.Reset();
        Result = default;
    }
}
