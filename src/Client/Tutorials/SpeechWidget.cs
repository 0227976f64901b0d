/*
 * Slides and fades an element between hidden and shown. SetVisible only sets the goal; OnUpdate
 * then moves one glide from 0 to 1 or back, and opacity and offset both follow it.
 */
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Tutorials;

/// <summary>Something that Morag says. It slides in and out in real time.</summary>
public abstract class SpeechWidget : Element
{
    protected static readonly TextStyle Speech = TextStyles.Label with { Weight = Weight.Medium };

    private readonly CanvasGroup _fade = new() { Alpha = 0 };
    private readonly Vector2 _slide;
    private Glide _shown;
    private bool _isWanted;

    /// <param name="slide">Where it comes from, relative to its place.</param>
    protected SpeechWidget(Vector2 slide)
    {
        _slide = slide;
        Components = [_fade];
    }

    /// <summary>
    /// Turns true only once the glide is back at 0, so waiting on it waits for the whole slide out.
    /// </summary>
    public bool Hidden => !_isWanted && _shown.Value == 0;

    public bool Visible => _isWanted && _shown.Value == 1;

    public bool InTransition => !Hidden && !Visible;

    protected void SetVisible(bool isVisible)
    {
        _isWanted = isVisible;
        // Input switches at once, before the fade has moved.
        _fade.IsInteractable = isVisible;
        _shown.To(isVisible ? 1 : 0, Motion.ScreenChange);
    }

    protected override void OnUpdate()
    {
        if (!_shown.Step(Clock.RealDelta))
            return;

        _fade.Alpha = _shown.Value;
        // At 0.25 shown, three quarters of the slide offset remain; at 1 none does.
        Box.Scroll = _slide * (1 - _shown.Value);
    }
}
