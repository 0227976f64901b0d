namespace MorvelLib.UI;

/// <summary>The background behind dialogs. As it fades in, it blurs and darkens the screen.</summary>
public sealed class PopUpBackgroundAnim : CanvasGroupFader
{
    private readonly Backdrop _blur = new();
    private readonly Colour _shade;

    public PopUpBackgroundAnim(Colour shade)
    {
        _shade = shade;
        Children = [_blur];
    }

    public override float CurrentAlpha
    {
        get;
        set
        {
            field = value;
            _blur.Blur = value;
            _blur.Shade = _shade.Fade(value);
            _blur.CatchesPointer = value > 0;
        }
    }
}
