namespace MorvelLib.SharedLogic.Modules;

/// <summary>Creates the transaction data that says whether the player is shown what was received.</summary>
internal static class ReceivedItems
{
    public static TransactionDataContainer Mark(IEnumerable<InventoryItemData> items, bool show) =>
        new TransactionDataContainer().Append(items, _ => new ShowReceivedItemData(show));
}
