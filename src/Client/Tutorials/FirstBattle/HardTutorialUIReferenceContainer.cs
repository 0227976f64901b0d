namespace Brakmoor.Client.Tutorials;

/// <summary>Where the first battle's gestures stand on the screen.</summary>
public sealed class HardTutorialUIReferenceContainer : Element
{
    public HardTutorialUIReferenceContainer() => Children =
    [
        JoystickGesturePos = new Element { Left = 224, Bottom = 96, Width = 272, Height = 192 },
        SwipeRightGesturePos = Beside(x: 360, y: 0),
        SwipeLeftGesturePos = Beside(x: 408, y: -200),
        WeaponWidgetGesturePos = Beside(x: 240, y: 0),
    ];

    public Element JoystickGesturePos { get; }

    public Element SwipeRightGesturePos { get; }

    public Element SwipeLeftGesturePos { get; }

    public Element WeaponWidgetGesturePos { get; }

    /// <summary>Creates a point at an offset from the crosshair.</summary>
    private static Element Beside(float x, float y)
    {
        var point = new Element { Width = 1, Height = 1 };
        point.Box.LocalPosition = new Vector3(x, y, 0);
        return point;
    }
}
