using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu;

/// <summary>One of several lists that scroll as one, under its own heading. It is hidden while it is empty.</summary>
public sealed class ItemSection : Column
{
    /// <summary>As many small cards as a sliding panel has room for.</summary>
    private const int Columns = 4;

    /// <param name="hasSmallCards">Only rows of small cards are completed with spare cells.</param>
    public ItemSection(string icon, string titleKey, Func<InventoryItemHost> hostTemplate, bool hasSmallCards = true) => Children =
    [
        new Row
        {
            Height = 36, Gap = 12, Padding = (ScrollPane.Margin, 0),
            Children = [new Icon(icon, 28) { Colour = Hue.Fog }, new Label(titleKey)],
        },
        List = new InventoryItemScrollView(hostTemplate, ItemListLayout.Section)
        {
            NoContentHide = this, FillEffects = hasSmallCards ? [new InventoryItemScrollViewPadding(Columns)] : [],
        },
    ];

    public InventoryItemScrollView List { get; }
}
