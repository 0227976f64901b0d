namespace Brakmoor.Client.Toolbox;

/// <summary>Lets the pointer go through the transparent parts of the image on its object, if there is one.</summary>
public sealed class ImageAlphaHit : Component
{
    /// <inheritdoc cref="Image.AlphaThreshold"/>
    public float AlphaThreshold { get; init; } = .5f;

    protected override void OnStart() => SceneObject.Get<Image>()?.AlphaThreshold = AlphaThreshold;
}

/// <summary>Colours the image on its object, if there is one.</summary>
public sealed class ColoredImage : Component
{
    public void SetColor(Colour colour) => SceneObject.Get<Image>()?.Colour = colour;
}

/// <summary>Fills the image on its object, if there is one.</summary>
public sealed class FilledImage : Component
{
    public void SetFill(float fill) => SceneObject.Get<Image>()?.FillAmount = fill;
}
