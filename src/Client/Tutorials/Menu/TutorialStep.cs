using System.Collections;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Tutorials;

/// <summary>
/// A step of a menu tutorial. Steps wait for a state of the menu rather than for a click, so a player who is quicker than the step,
/// or presses Enter in a window, is not left behind. A step throws if what it needs does not appear.
/// </summary>
public abstract class TutorialStep(string stepId) : TutorialStepBase
{
    public const string TapGesture = Gestures.Click;

    /// <summary>How long the player may be left with nothing to click.</summary>
    private const float PatienceSeconds = 10;

    [Dependency] protected readonly UIManager _UIManager = null!;
    [Dependency] protected readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] protected readonly UINavigationService _UINavigationService = null!;

    private readonly List<SceneObject> _lifted = [];
    private readonly List<Button> _locked = [];
    private Action? _stopPointing;
    private float _stuckSeconds;

    public override string StepId => stepId;

    /// <summary>If it holds when the step is about to start, the tutorial ends there.</summary>
    public Func<bool>? BreakAllStepsCondition { get; set; }

    protected DialogManager DialogManager { get; private set; } = null!;

    protected GestureHintManager GestureManager { get; private set; } = null!;

    protected TextHintManager HintManager { get; private set; } = null!;

    public void SetTutorialManagers(DialogManager dialogManager, GestureHintManager gestureManager, TextHintManager hintManager)
    {
        DialogManager = dialogManager;
        GestureManager = gestureManager;
        HintManager = hintManager;
    }

    /// <summary>True if the step leads through a window, which then stays below the blackout.</summary>
    public virtual bool Guides(WindowBase window) => false;

    /// <summary>Stops pointing and puts back all that is lifted. An open hint stays.</summary>
    public void Release()
    {
        _stopPointing?.Invoke();
        _stopPointing = null;
        foreach (var element in _lifted.Where(element => element.IsAlive()))
            element.HighlightUIElement(highlight: false);
        _lifted.Clear();
        foreach (var button in _locked.Where(button => button.IsAlive()))
            button.IsDisabled = false;
        _locked.Clear();
    }

    /// <summary>Lifts an element above the blackout until the next <see cref="Release"/>, to be seen but not used.</summary>
    protected void Present(SceneObject element) => Lift(element, enableControl: false, TutorialBlackout.SurroundingsOrder);

    /// <summary>Presents what surrounds a control, and greys out the other buttons there.</summary>
    protected void PresentAround(Element control, SceneObject element)
    {
        Present(element);
        foreach (var button in element.AllBelow<Button>().Where(button => button != control && !button.IsDisabled))
        {
            button.IsDisabled = true;
            _locked.Add(button);
        }
    }

    protected void Lift(SceneObject element, bool enableControl = true, int sortingOrder = TutorialBlackout.LiftedOrder)
    {
        element.HighlightUIElement(highlight: true, enableControl, sortingOrder);
        _lifted.Add(element);
    }

    /// <summary>Lifts a control and points at it until a condition holds. Then everything is released.</summary>
    /// <param name="hint">Null moves the open hint here, if there is one.</param>
    /// <param name="within">Presented with the control; the hint keeps clear of it.</param>
    protected IEnumerator AskToClick(Element control, Func<bool> isDone, string? hint = null, Element? within = null)
    {
        if (within != null)
            PresentAround(control, within);
        Lift(control);
        if (hint != null)
            HintManager.ShowHint(hint, within ?? control, subject: control);
        else
            HintManager.MoveBeside(within ?? control, subject: control);
        return PointAt(control, isDone);
    }

    /// <summary>Like <see cref="AskToClick"/>, for a window's button. It ends when the window closes, however that happens.</summary>
    protected IEnumerator AskToConfirm(WindowBase window, SceneObject button) =>
        AskToClick(button.Require<Pressable>(), () => !IsOpen(window), within: button.GetAbove<Panel>());

    /// <summary>Asks for the click that leads to a panel, and waits until that panel is shown.</summary>
    protected IEnumerator AskToOpen(string panelName, Element control, string? hint = null, bool keepsHint = false)
    {
        yield return AskToClick(control, () => IsRequested(panelName), hint);
        if (!keepsHint)
            HintManager.CloseHint();
        yield return Await(() => _UIManager.CurrentPanel == panelName, panelName);
    }

    /// <summary>Points at a control that is above the blackout already, until a condition holds. Then everything is released.</summary>
    protected IEnumerator PointAt(Element control, Func<bool> isDone)
    {
        var gesture = GestureManager.ShowGesture(TapGesture, control);
        _stopPointing = gesture.Hide;
        LockScrollingAround(control);
        _stuckSeconds = 0;
        while (!isDone())
        {
            if (control is { IsRunning: true } and not Control { IsUsable: false })
                _stuckSeconds = 0;
            else
                CountStuckFrame("usable control");
            yield return null;
        }

        // A control that kept the focus could be pressed again below the blackout.
        if (!_UIWindowsService.AnyWindow)
            _UIManager.World.Screen.Keyboard.Focus = null;
        Release();
    }

    /// <summary>Waits for something that the menu does by itself. Does not yield if it has happened.</summary>
    protected IEnumerator Await(Func<bool> condition, string what)
    {
        _stuckSeconds = 0;
        while (!condition())
        {
            CountStuckFrame(what);
            yield return null;
        }
    }

    protected T? FindOpenWindow<T>() where T : WindowBase =>
        _UIManager.SceneObject.AllBelow<T>().FirstOrDefault(window => window.GetType() == typeof(T) && IsOpen(window));

    /// <summary>True from the click on, while the panel is still fading in.</summary>
    protected bool IsRequested(string panelName) =>
        _UINavigationService.PanelNavigationHistory is [.., var newest] && newest.PanelName == panelName;

    protected bool IsOpen(WindowBase window) => _UIWindowsService.IsScheduled(window.Id);

    // The wheel and a drag would reach a list or the map through the lifted control, and carry it away.
    private void LockScrollingAround(Element control)
    {
        if (control.SceneObject.GetAbove<ScrollView>() is { IsLocked: false } list)
        {
            list.IsLocked = true;
            _stopPointing += () => list.IsLocked = false;
        }

        if (control.SceneObject.GetAbove<PanView>() is { IsLocked: false } map)
        {
            map.IsLocked = true;
            _stopPointing += () => map.IsLocked = false;
        }
    }

    private void CountStuckFrame(string what)
    {
        if (_UIManager.World.Find<TutorialBlackout>() is not { IsInterrupted: true })
            _stuckSeconds += Math.Min(_UIManager.World.Clock.RealDelta, Clock.LongestFrame);
        if (_stuckSeconds > PatienceSeconds)
            throw new TimeoutException($"The tutorial step {StepId} found no {what}.");
    }
}
