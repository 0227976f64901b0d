namespace Brakmoor.Engine.Ui;

/// <summary>The hit area of an element, as it was last drawn.</summary>
internal readonly record struct Target(SceneObject SceneObject, Matrix3x2 ToScreen, Vector2 Size, Rect Clip, IHitArea? HitArea)
{
    public bool IsInView => Rect.Around(ToScreen, Size).Intersect(Clip) is { Width: > 0, Height: > 0 };

    public bool Contains(Vector2 point)
    {
        if (!Clip.Contains(point) || !Matrix3x2.Invert(ToScreen, out var toElement))
            return false;

        var area = new Rect(0, 0, Size.X, Size.Y);
        var local = Vector2.Transform(point, toElement);
        try
        {
            return area.Contains(local) && HitArea?.Contains(local, area) != false;
        }
        catch (Exception exception)
        {
            ((Component)HitArea!).Report(Callback.Pointer, exception);
            return true;
        }
    }

    public bool Covers(Vector2 screen) => Contains(Vector2.One) && Contains(screen - Vector2.One);
}
