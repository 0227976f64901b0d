namespace Brakmoor.Engine.Ui;

/// <summary>
/// A component with a place on a canvas, and the word with which screens are written: its initialiser says where
/// the element stands, how it looks and what it holds. Alone it is an empty holder.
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

    /// <summary>What stands on this element, in drawing order.</summary>
    public IReadOnlyList<SceneObject> Children { get => SceneObject.Children; set => SceneObject.Children = value; }

    /// <summary>More components for the same object.</summary>
    public IReadOnlyList<Component> Components { set => SceneObject.Components = value; }

    /// <summary>Whether the pointer stops here. Surfaces do; elements that listen to the pointer do anyway.</summary>
    public bool CatchesPointer { get; set => Restyle(ref field, value); }

    /// <summary>Cuts off what lies outside.</summary>
    public bool Clips { get; set => Restyle(ref field, value); }

    /// <summary>Sets what the look depends on; answers whether it changed. The same value again costs nothing.</summary>
    protected bool Restyle<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return false;

        field = value;
        Redraw();
        return true;
    }

    /// <summary>The same for what the size depends on.</summary>
    protected bool Reshape<T>(ref T field, T value)
    {
        if (!Restyle(ref field, value))
            return false;

        Resize();
        return true;
    }

    /// <summary>Its look changed.</summary>
    protected void Redraw()
    {
        if (HasObject)
            Box.Redraw();
    }

    /// <summary>Its size changed.</summary>
    protected void Resize()
    {
        if (HasObject)
            Box.Invalidate();
    }

    private protected override Transform NewTransform() => new Box();
}
