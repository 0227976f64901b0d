namespace Brakmoor.Engine.Ui;

/// <summary>One child as long as it likes, seen through a shorter window; across it fills the window.</summary>
internal sealed class ScrollFlow(int along) : Flow
{
    /// <summary>The window takes the room there is, whatever lies behind it.</summary>
    public override float Measure(Box box, int axis) => float.NaN;

    public override void Place(Box box, int axis)
    {
        foreach (var child in Of(box))
        {
            float length = axis == along ? child.Along(axis).Wish : Inside(box, axis);
            child.Place(axis == 0 ? box.Padding.Left : box.KnownSize.Y - box.Padding.Top - length, length, axis);
        }
    }
}
