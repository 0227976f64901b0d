/*
 * Lays out item cards in a row, with one host per descriptor, all of the height given to the
 * constructor. Setup may run again with another list, and an empty one hides the row, which owners
 * read back through IsActive.
 */
using Brakmoor.Client.Ui.Kit;
using QV.UI;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The items of a pack as cards that share a row. It is hidden while there are none.</summary>
public sealed class OfferLayout : Row
{
    private readonly List<InventoryItemHost> _ItemsHosts = [];
    private readonly float _cardHeight;

    public OfferLayout(float cardHeight)
    {
        _cardHeight = cardHeight;
        Gap = Space.Part;
    }

    /// <summary>
    /// The comparison is strict, so a height equal to BigSize.Y still gets the big card.
    /// </summary>
    private InventoryItemWidgetType CardType =>
        _cardHeight < InventoryItemHost.BigSize.Y ? InventoryItemWidgetType.Small : InventoryItemWidgetType.Big;

    public void Setup(List<InventoryItemDescriptor> descriptors)
    {
        IsActive = descriptors.Count > 0;
        _ItemsHosts.ShowEach(
            descriptors,
            () => SceneObject.AddChild(new InventoryItemHost(CardType) { Grow = 1, Height = _cardHeight, IsLoot = true }),
            (host, descriptor) => host.SetHostData(new InventoryItemWidgetData(descriptor, showInfo: true, fullRP: false)));
    }
}
