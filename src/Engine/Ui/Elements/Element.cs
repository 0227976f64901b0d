namespace Brakmoor.Engine.Ui;

/// <summary>
/// A component with a rectangle on a canvas, and the building block of screens: its initialiser gives its position,
/// look and children. On its own it is an empty container.
/// </summary>
public class Element : Component
{
    public Box Box => (Box)SceneObject.Transform;

    public string Name { get => SceneObject.Name; set => SceneObject.Name = value; }
    public bool IsActive { get => SceneObject.IsActive; set => SceneObject.IsActive = value; }

    /// <summary>Distances to the sides of the parent. What is not given follows the content, or else fills the parent.</summary>
    public float Left { get => Box.Left; set => Box.Left = value; }
    public float Right { get => Box.Right; set => Box.Right = value; }
    public float Top { get => Box.Top; set => Box.Top = value; }
    public float Bottom { get => Box.Bottom; set => Box.Bottom = value; }
    public float Width { get => Box.Width; set => Box.Width = value; }
    public float Height { get => Box.Height; set => Box.Height = value; }

    /// <summary>Distances to all four sides.</summary>
    public Edges Inset { set => (Left, Top, Right, Bottom) = value; }

    /// <inheritdoc cref="Box.Flow"/>
    public Flow? Flow { get => Box.Flow; set => Box.Flow = value; }
    public float Gap { get => Box.Gap; set => Box.Gap = value; }
    public Edges Padding { get => Box.Padding; set => Box.Padding = value; }

    /// <inheritdoc cref="Box.Grow"/>
    public float Grow { get => Box.Grow; set => Box.Grow = value; }

    /// <inheritdoc cref="Box.IsFree"/>
    public bool IsFree { get => Box.IsFree; set => Box.IsFree = value; }

    /// <summary>The child objects, in drawing order.</summary>
    public IReadOnlyList<SceneObject> Children { get => SceneObject.Children; set => SceneObject.Children = value; }

    /// <summary>More components for the same object.</summary>
    public IReadOnlyList<Component> Components { set => SceneObject.Components = value; }

    /// <summary>Whether it blocks the pointer. Elements that handle pointer events always do.</summary>
    public bool CatchesPointer { get; set => Restyle(ref field, value); }

    /// <summary>Clips the children to its rectangle.</summary>
    public bool Clips { get; set => Restyle(ref field, value); }

    /// <summary>Sets a field and redraws if its value changed. Returns true if it did.</summary>
    protected bool Restyle<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return false;

        field = value;
        Redraw();
        return true;
    }

    /// <summary>Like <see cref="Restyle"/>, but also invalidates the layout.</summary>
    protected bool Reshape<T>(ref T field, T value)
    {
        if (!Restyle(ref field, value))
            return false;

        Resize();
        return true;
    }

    /// <summary>Requests a redraw.</summary>
    protected void Redraw()
    {
        if (HasObject)
            Box.Redraw();
    }

    /// <summary>Requests a new layout.</summary>
    protected void Resize()
    {
        if (HasObject)
            Box.Invalidate();
    }

    private protected override Transform NewTransform() => new Box();
}
