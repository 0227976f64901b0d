namespace MorvelLib.SharedLogic.Modules;

/// <summary>Gives the contents of the offer with the given id. It does not count as bought.</summary>
[PromoCommand("add_pack")]
public sealed class AddOfferPromoCommand : IPromoCommand
{
    [Dependency] private readonly List<OfferDef> _offers = null!;
    [Dependency] private readonly List<ProductDef> _products = null!;
    [Dependency] private readonly ItemRoutingModule _items = null!;

    public void Execute(string parameter)
    {
        if (_offers.Find(row => row.Id == parameter) is not { } offer)
            return;

        List<InventoryItemData> contents =
            [.. _products.Where(row => row.ProductId == offer.ProductId).Select(row => new InventoryItemData(row.ItemId, row.Count))];
        _items.AddItems(contents, ReceivedItems.Mark(contents.Where(item => _items.ItemCanBeAdded(item, null)), show: true));
    }
}
