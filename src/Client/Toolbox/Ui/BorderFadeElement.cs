namespace Brakmoor.Client.Toolbox;

/// <summary>A row's element with a fade at either end. The fades take their width from the middle.</summary>
public sealed class BorderFadeElement(Element left, Element middle, Element right) : Component
{
    public void OffsetLeft(float width)
    {
        left.Width = width;
        middle.Left = width;
    }

    public void OffsetRight(float width)
    {
        right.Width = width;
        middle.Right = width;
    }
}
