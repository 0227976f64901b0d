using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu;

/// <summary>Puts a price on the button that spends it.</summary>
public static class ButtonPrices
{
    /// <summary>Shows the first line of the price; null or an empty price shows none.</summary>
    public static void ShowPrice(this Button button, IEnumerable<InventoryItemData>? price) =>
        button.Price = price?.FirstOrDefault() is { } line ? (MenuIcons.OfGoods(line.ItemId), line.Count) : null;
}
