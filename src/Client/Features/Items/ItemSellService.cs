using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Features;

/// <summary>Entry point for selling items. The rules do not support selling, so no item has a price and selling is a no-op.</summary>
public sealed class ItemSellService
{
    public List<InventoryItemData>? GetSellPrice(string itemId) => null;

    public void Sell(string itemOwnedId, string itemId)
    {
    }
}
