namespace Brakmoor.Engine.Ui;

/// <summary>Lets the pointer through parts of an element's rectangle.</summary>
public interface IHitArea
{
    /// <param name="point">Inside of the area; both are in the element's own reference units.</param>
    bool Contains(Vector2 point, Rect area);
}
