namespace Brakmoor.Client.Toolbox;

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
