namespace Brakmoor.Client.Core;

/// <summary>Keeps elements clear of a notch at the side of the screen.</summary>
public static class NotchExtensions
{
    public const float NotchSize = 80;

    public static void BreakAndResizeRectTransformForIPhone(this Box box)
    {
        box.OffsetMin += new Vector2(NotchSize, 0);
        box.OffsetMax -= new Vector2(NotchSize, 0);
    }

    public static void BreakAndMoveRectTransformForIPhone(this Transform transform, bool toRight) =>
        transform.Position += new Vector3(toRight ? NotchSize : -NotchSize, 0, 0);
}
