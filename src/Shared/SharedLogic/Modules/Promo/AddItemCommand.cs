/*
 * Turns a promo parameter into an item and count, then adds it through item routing, marked to be
 * shown.
 */
using System.Globalization;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Gives an item: "currency_soft, 500", or just the id for a count of 1.</summary>
[PromoCommand("add_item")]
public sealed class AddItemCommand : PromoCommandBase<InventoryItemData>
{
    [Dependency] private readonly ItemRoutingModule _ItemRoutingModule = null!;

    protected override InventoryItemData ParseParameter(string parameter)
    {
        string[] pieces = parameter.Replace(" ", "").Split(',');
        // A count that cannot be read also becomes 1: "gear, x" gives 1, but "gear, 0" gives 0.
        int count = pieces.Length > 1 && int.TryParse(pieces[1], CultureInfo.InvariantCulture, out int amount) ? amount : 1;
        return new InventoryItemData(pieces[0], count);
    }

    protected override void Run(InventoryItemData item) => _ItemRoutingModule.AddItem(item, ReceivedItems.Mark([item], show: true));
}
