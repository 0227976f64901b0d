namespace Brakmoor.Client.Ui.Framework;

/// <summary>A mark that changes its picture and its colour.</summary>
public sealed class SpriteElementCounterWidget(Image image, (Sprite, Colour) activeLook, (Sprite, Colour) inactiveLook)
    : ElementCounterWidget
{
    public override void SetActive(bool active) => (image.Sprite, image.Colour) = active ? activeLook : inactiveLook;
}
