using Brakmoor.Engine.Graphics;

namespace MorvelLib.UI;

/// <summary>Fills the raw image on its object with a packaged picture, unless it shows one already.</summary>
public sealed class RawImageLoader(string assetName) : Component
{
    private Routine? _loading;

    public event Action? OnImageLoaded;

    /// <summary>Whether the image is tinted with the two colours below.</summary>
    public bool IsUseDefaultColor { get; init; } = true;

    public Colour DefaultColor { get; init; } = Colour.White;

    public Colour ColorBeforeLoad { get; init; } = Colour.Black;

    private RawImage Image => field ??= SceneObject.Require<RawImage>();

    protected override void OnEnabled()
    {
        if (Image.Texture != null)
            return;

        Tint(ColorBeforeLoad);
        if (TexturePreloader.Instance?.GetTexture(assetName) is { } preloaded)
            Show(preloaded);
        else
            this.StartRoutineSafe(PackagedPicture.Load(World, assetName, Show), ref _loading);
    }

    private void Show(Texture picture)
    {
        Image.Texture = picture;
        Tint(DefaultColor);
        OnImageLoaded?.Invoke();
    }

    private void Tint(Colour colour)
    {
        if (IsUseDefaultColor)
            Image.Colour = colour;
    }
}
