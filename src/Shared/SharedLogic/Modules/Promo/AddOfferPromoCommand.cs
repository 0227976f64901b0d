/*
 * Finds the offer row by id, turns the rows of its product into items and adds them through item
 * routing; an unknown id does nothing.
 */
namespace MorvelLib.SharedLogic.Modules;

/// <summary>Gives the contents of the offer with the given id. It does not count as bought.</summary>
[PromoCommand("add_pack")]
public sealed class AddOfferPromoCommand : IPromoCommand
{
    [Dependency] private readonly List<OfferDef> _OfferDefs = null!;
    [Dependency] private readonly List<ProductDef> _ProductDefs = null!;
    [Dependency] private readonly ItemRoutingModule _ItemRoutingModule = null!;

    public void Execute(string parameter)
    {
        if (_OfferDefs.Find(row => row.Id == parameter) is not { } offer)
            return;

        List<InventoryItemData> contents =
            [.. _ProductDefs.Where(row => row.ProductId == offer.ProductId).Select(row => new InventoryItemData(row.ItemId, row.Count))];
        // Filters only what is marked to be shown, while AddItems gets the full contents. The
        // query is lazy, so the check runs on enumeration.
        var addable = contents.Where(item => _ItemRoutingModule.ItemCanBeAdded(item, null));
        _ItemRoutingModule.AddItems(contents, ReceivedItems.Mark(addable, show: true));
    }
}
