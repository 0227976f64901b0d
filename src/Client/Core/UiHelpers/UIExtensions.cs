namespace Brakmoor.Client.Core;

/// <summary>Helpers for filling, positioning and locating rectangles of the interface.</summary>
public static class UIExtensions
{
    private const float HintDrop = 20;

    /// <summary>Stretches a left-anchored bar over this fraction of its parent's width.</summary>
    public static void Fill(this Box box, float amount) => box.AnchorMax = box.AnchorMax with { X = amount };

    public static void Fill(this Image image, float amount) => image.Box.Fill(amount);

    public static float GetFill(this Box box) => box.AnchorMax.X;

    /// <summary>Where a tutorial's hint points, in screen pixels: a little below the centre.</summary>
    public static Vector3 GetTutorialUICenter(this Box box) => new(box.ScreenRect.Centre - new Vector2(0, HintDrop), 0);

    /// <summary>Whether it is entirely on the screen; touching the right or the upper edge counts as outside.</summary>
    public static bool IsVisible(this Box box)
    {
        if (box.SceneObject.World is not { } world)
            return false;

        var (width, height) = world.Application.ScreenSize;
        return Utils.Contains(new Rect(0, 0, width, height), box.ScreenRect);
    }
}
