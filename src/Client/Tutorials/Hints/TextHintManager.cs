using System.Collections;
using Assets.Scripts.UI.Menu.Inventory;
using Brakmoor.Client.Content;

namespace Brakmoor.Client.Tutorials;

/// <summary>Shows one hint at a time, by name. A hint that is showing must be closed before the next one can open.</summary>
public sealed class TextHintManager : Element
{
    public const string TemplatePath = "Tutorial/TutorialHintManager";

    [Dependency] private readonly ResourceCaches _ResourceCaches = null!;

    private readonly TextHintWidget _TextHintWidget;
    private TextHint? _CurrentHint;
    private ButtonSetup? _ButtonSetup;
    private Vector3? _OverridedHintPos;
    private Element? _beside, _subject;
    private Action? _OnShow;
    private Routine? _DelayHintShow, _opening;

    [Template(TemplatePath)]
    public TextHintManager()
    {
        Components = [new Canvas { Order = TutorialOrder.Hint, OverridesOrder = true }];
        Children = [_TextHintWidget = new TextHintWidget()];
    }

    /// <summary>Must hold before a hint opens.</summary>
    public Func<bool>? CustomOpenCondition { get; set; }

    /// <summary>Seconds before a hint opens.</summary>
    public float ShowDelay { get; set; }

    /// <summary>While these dialogs show the speaker, a hint that opens leaves her out.</summary>
    public DialogManager? Dialogs { get; set; }

    /// <summary>The name of the hint that is open or about to open, or null.</summary>
    public string? CurrentHintName { get; private set; }

    public Element HintButton => _TextHintWidget.HintButton;

    public Box HintButtonTransform => HintButton.Box;

    /// <param name="overridedPos">The hint's centre in screen pixels; null is the top of the screen.</param>
    /// <param name="onShow">Runs one frame after the hint has begun to open.</param>
    /// <exception cref="KeyNotFoundException">There is no such hint.</exception>
    public void ShowHint(string hint, ButtonSetup? buttonSetup = null, Vector3? overridedPos = null, Action? onShow = null)
    {
        _CurrentHint = _ResourceCaches.TextHints.Get(hint).HintData;
        CurrentHintName = hint;
        _ButtonSetup = buttonSetup;
        _OverridedHintPos = overridedPos;
        _beside = _subject = null;
        _OnShow = onShow;
        _opening ??= StartRoutine(ProcessCurrentHintTask());
    }

    /// <summary>Shows a hint beside an element, and follows it.</summary>
    /// <param name="subject">The part of the element that the hint points at, if it is not the whole.</param>
    public void ShowHint(string hint, Element beside, ButtonSetup? buttonSetup = null, Action? onShow = null, Element? subject = null)
    {
        ShowHint(hint, buttonSetup, overridedPos: null, onShow);
        _beside = beside;
        _subject = subject;
    }

    /// <summary>Lets a hint that stays open follow another element.</summary>
    public void MoveBeside(Element beside, Element? subject = null)
    {
        if (_CurrentHint == null)
            return;

        _beside = beside;
        _subject = subject;
        if (!_TextHintWidget.Hidden)
            _TextHintWidget.StandBeside(beside, subject);
    }

    public void ShowHintWithDelay(string hint, float delay, ButtonSetup? buttonSetup = null, Vector3? overridedPos = null)
    {
        this.StartRoutineSafe(Delayed(), ref _DelayHintShow);

        IEnumerator Delayed()
        {
            yield return Wait.Seconds(delay);
            ShowHint(hint, buttonSetup, overridedPos);
        }
    }

    public void CancelDelayHint() => _DelayHintShow?.Stop();

    public void CloseHint()
    {
        _opening?.Stop();
        _opening = null;
        _TextHintWidget.HideStatement();
        _CurrentHint = null;
        CurrentHintName = null;
        _ButtonSetup = null;
    }

    protected override void OnCreated() => this.Inject();

    protected override void OnEnabled()
    {
        if (_CurrentHint != null)
            _opening = StartRoutine(ProcessCurrentHintTask());
    }

    protected override void OnDisabled() => _TextHintWidget.HideStatement();

    private IEnumerator ProcessCurrentHintTask()
    {
        yield return Wait.Until(() => _TextHintWidget.Hidden && (CustomOpenCondition?.Invoke() ?? true));
        if (ShowDelay > 0)
            yield return Wait.Seconds(ShowDelay);

        _TextHintWidget.ShowsSpeaker = Dialogs is not { IsDestroyed: false, Hidden: false };
        _TextHintWidget.ShowHint(_CurrentHint!, _ButtonSetup, _OverridedHintPos);
        _TextHintWidget.StandBeside(_beside, _subject);
        yield return null;
        _OnShow?.Invoke();
    }
}
