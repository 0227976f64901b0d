using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu;

/// <summary>Completes the last row of a grid of small cards with spare cells.</summary>
/// <param name="columns">The number of columns, which has to be fixed.</param>
/// <param name="ignoredChildren">Cells of the grid that show no item.</param>
public sealed class InventoryItemScrollViewPadding(int columns, int ignoredChildren = 0) : InventoryItemScrollViewFillEffect
{
    private readonly Element[] _Fillers = [.. Enumerable.Range(1, columns - 1).Select(_ => CreateFiller())];

    public override void FillEffect(int items)
    {
        int firstShown = (items + ignoredChildren + columns - 1) % columns;
        foreach (var (index, filler) in _Fillers.Index())
        {
            SceneObject.AddChild(filler);
            filler.IsActive = index >= firstShown;
        }
    }

    // A cell can be higher than its card.
    private static Element CreateFiller() => new()
    {
        Children =
        [
            new Plate(Hue.Iron.Fade(.7f))
            {
                Left = 0, Right = 0, Top = 0, Height = InventoryItemHost.SmallSize.Y, CatchesPointer = false,
            },
        ],
    };
}
