namespace Brakmoor.Client.Ui.Kit;

/// <summary>A <see cref="LargeImage"/> that cross-fades when its sprite changes.</summary>
public sealed class FadingImage : Element
{
    private readonly LargeImage _previous = new() { Inset = 0 }, _current = new() { Inset = 0 };
    private Glide _fade;

    public FadingImage() => Children = [_previous, _current];

    /// <summary>The first sprite, and one that is set while the image is hidden, appears without a fade.</summary>
    public Sprite Sprite
    {
        set
        {
            if (value == _current.Sprite)
                return;

            _previous.Sprite = _current.Sprite;
            _current.Sprite = value;
            _fade.JumpTo(0);
            _fade.To(1, IsRunning && _previous.Sprite != null ? Motion.ScreenChange : 0);
            ShowFade();
        }
    }

    protected override void OnUpdate()
    {
        if (_fade.Step(Clock.RealDelta))
            ShowFade();
    }

    // The old picture stays nearly opaque until late, so that what both pictures share does not flicker.
    private void ShowFade()
    {
        _current.Colour = Colour.White.Fade(_fade.Value);
        _previous.Colour = Colour.White.Fade(1 - MathF.Pow(_fade.Value, 4));
        _previous.IsActive = _fade.Value < 1;
    }
}
