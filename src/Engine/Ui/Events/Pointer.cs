namespace Brakmoor.Engine.Ui;

/// <summary>A finger or the mouse. Positions are screen pixels from the lower left corner.</summary>
public sealed class Pointer(int id)
{
    /// <summary>The id of its <see cref="Touch"/>.</summary>
    public int Id => id;
    public Vector2 Position { get; internal set; }

    /// <summary>How far it moved in this frame.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>Lines that the wheel was turned in this frame, up is positive.</summary>
    public float Wheel { get; internal set; }

    public bool IsDown { get; internal set; }

    /// <summary>Its press has become a drag.</summary>
    public bool IsDragging => Dragged != null;

    /// <summary>Where it was last pressed down.</summary>
    public Vector2 PressPosition { get; internal set; }

    internal SceneObject? Hovered { get; set; }

    /// <summary>The object hit by the press, the one that handled it, and the one that took over the drag.</summary>
    internal SceneObject? Hit { get; set; }
    internal SceneObject? Pressed { get; set; }
    internal SceneObject? Dragged { get; set; }
}
