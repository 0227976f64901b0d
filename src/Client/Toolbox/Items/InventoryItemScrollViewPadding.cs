namespace Brakmoor.Client.Toolbox;

/// <summary>Completes the last row of a grid with spare cells. It needs one filler fewer than the grid has columns.</summary>
/// <param name="ignoredChildren">Cells of the grid that show no item.</param>
public sealed class InventoryItemScrollViewPadding(IReadOnlyList<SceneObject> fillers, int ignoredChildren = 0) : Component
{
    public void FillEffect(int items)
    {
        int columns = fillers.Count + 1;
        int firstShown = (items + ignoredChildren + columns - 1) % columns;
        foreach (var (index, filler) in fillers.Index())
        {
            filler.IsActive = index >= firstShown;
            filler.Index = filler.Parent!.Children.Count - 1;
        }
    }
}
