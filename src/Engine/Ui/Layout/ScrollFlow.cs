namespace Brakmoor.Engine.Ui;

/// <summary>One child of any length, seen through a viewport; it fills the viewport on the other axis.</summary>
internal sealed class ScrollFlow(int along) : Flow
{
    /// <summary>The viewport takes the available space, whatever its content.</summary>
    public override float Measure(Box box, int axis) => float.NaN;

    public override void Place(Box box, int axis)
    {
        foreach (var child in Of(box))
        {
            float length = axis == along ? child.Along(axis).PreferredLength : Inside(box, axis);
            child.Place(axis == 0 ? box.Padding.Left : box.KnownSize.Y - box.Padding.Top - length, length, axis);
        }
    }
}
