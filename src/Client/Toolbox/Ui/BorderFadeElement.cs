namespace Brakmoor.Client.Toolbox;

/// <summary>A row's element with a fade at either end. The fades take their width from the middle.</summary>
public sealed class BorderFadeElement(Element left, Element middle, Element right) : Component
{
    public void SetFirst(float width) => Offset(width, 0);

    public void SetMiddle() => Offset(0, 0);

    public void SetLast(float width) => Offset(0, width);

    public void SetLone(float width) => Offset(width, width);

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

    private void Offset(float leftWidth, float rightWidth)
    {
        OffsetLeft(leftWidth);
        OffsetRight(rightWidth);
    }
}
