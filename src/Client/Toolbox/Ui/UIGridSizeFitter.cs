namespace Brakmoor.Client.Toolbox;

/// <summary>Arranges the children of its element in as many cells of a base size as fit, stretched to fill it exactly.</summary>
public sealed class UIGridSizeFitter(Vector2 baseCellSize) : Component
{
    private Box Box => (Box)Transform;

    protected override void OnEnabled()
    {
        Box.SizeChanged += Fit;
        Fit();
    }

    protected override void OnDisabled() => Box.SizeChanged -= Fit;

    private void Fit() => Box.Flow = Flow.Cells(new Vector2(CellSize(axis: 0), CellSize(axis: 1)));

    private float CellSize(int axis)
    {
        float size = Box.Size[axis];
        int count = Math.Max(1, (int)(size / baseCellSize[axis]));
        return (size - Box.Padding.Along(axis) - Box.Gap * (count - 1)) / count;
    }
}
