/*
 * SetSelected drives the page: it runs the one-time setup, records the selection, fades or jumps,
 * and then calls a hook only if the selection changed, while ShowFade turns the fade's value into
 * opacity and activity.
 */
namespace Brakmoor.Client.Ui.Framework;

/// <summary>The page of a tab. It fades in real time and is inactive while hidden.</summary>
public class TabContent : Element
{
    private const float Damping = 15;

    private readonly CanvasGroup _CanvasGroup = new();
    private readonly Damper _fade;
    private bool _Initialized;

    public TabContent()
    {
        _fade = new Damper(this, () => Clock.RealDelta * Damping, ShowFade);
        Components = [_CanvasGroup];
    }

    public bool Selected { get; private set; }

    public void SetSelected(bool selected, bool immediate = false)
    {
        Initialize();
        bool wasSelected = Selected;
        // Set before Animate, because ShowFade reads Selected.
        Selected = _CanvasGroup.BlocksPointer = selected;
        Animate(selected ? 1 : 0, immediate);
        if (selected && !wasSelected)
            OnSelected();
        else if (wasSelected && !selected)
            OnDeselected();
    }

    protected virtual void OnInitialize() { }

    protected virtual void OnSelected() { }

    protected virtual void OnDeselected() { }

    protected override void OnDisabled() => _fade.Finish();

    private void Initialize()
    {
        if (_Initialized)
            return;

        _Initialized = true;
        OnInitialize();
    }

    private void Animate(float target, bool immediate)
    {
        // Deselecting a page that is already at 0 takes this branch, so it is not activated below
        // for a fade with nothing to show.
        if (immediate || target == _fade.Value)
        {
            _fade.JumpTo(target);
            return;
        }

        IsActive = true;
        _fade.MoveTo(target);
    }

    private void ShowFade(float alpha)
    {
        _CanvasGroup.Alpha = alpha;
        // At alpha 0 a selected page stays active, so that it can fade in; a deselected one is
        // switched off.
        IsActive = alpha != 0 || Selected;
    }
}
