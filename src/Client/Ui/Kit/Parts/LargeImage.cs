namespace Brakmoor.Client.Ui.Kit;

/// <summary>
/// Shows a sprite that is too large or too slow for the atlas. It is painted once on another thread, fades in when it is ready
/// and is released with the scene. The sprite covers the element; what does not fit is cropped evenly on both sides.
/// </summary>
public sealed class LargeImage : Element, ITinted
{
    private readonly Surface _surface = new();
    private LargePicture? _picture;
    private Glide _opacity;

    public LargeImage(Sprite? sprite = null)
    {
        IsFree = true;
        Clips = true;
        Children = [_surface];
        Sprite = sprite;
    }

    /// <summary>Pictures are cached by sprite, so pass the same object each time.</summary>
    public Sprite? Sprite
    {
        get;
        set
        {
            field = value;
            if (IsRunning)
                Request();
        }
    }

    public Colour Colour { get; set { field = value; Show(); } } = Colour.White;

    /// <summary>Starts painting a sprite ahead of its first use, for the active scene.</summary>
    public static void Prepare(World world, Sprite sprite) => LargePictureCache.Of(world).Get(sprite);

    protected override void OnEnabled() => Request();

    protected override void OnDisabled()
    {
        // A cached window outlives the scene, and must not keep its pictures alive.
        _picture = null;
        Show();
    }

    protected override void OnUpdate()
    {
        if (_picture?.Texture is { } texture && texture != _surface.Texture)
        {
            _opacity.To(1, Motion.ScreenChange);
            Show();
        }

        if (_opacity.Step(Clock.RealDelta))
            Show();
    }

    private void Request()
    {
        _picture = Sprite == null ? null : LargePictureCache.Of(World).Get(Sprite);
        _opacity.JumpTo(_picture?.Texture == null ? 0 : 1);
        Show();
    }

    private void Show()
    {
        _surface.Texture = _picture?.Texture;
        _surface.Colour = Colour.Fade(_opacity.Value);
    }

    private sealed class Surface : RawImage
    {
        protected override void Draw(Pen pen)
        {
            if (Texture is not { } texture)
                return;

            float scale = Math.Max(pen.Area.Width / texture.Width, pen.Area.Height / texture.Height);
            pen.Picture(texture, Rect.Around(pen.Area.Centre, texture.Width * scale, texture.Height * scale), Colour);
        }
    }
}
