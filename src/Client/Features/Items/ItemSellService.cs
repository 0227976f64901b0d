using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Features;

/// <summary>What the panels call to sell an item. The rules know no sale: nothing has a price, and nothing changes.</summary>
public sealed class ItemSellService
{
    public List<InventoryItemData>? GetSellPrice(string itemId) => null;

    public void Sell(string itemOwnedId, string itemId)
    {
    }
}
