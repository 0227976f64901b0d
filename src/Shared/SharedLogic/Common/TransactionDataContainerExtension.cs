/*
 * Builds one piece of data per item with a callback, files it under the item's ItemId and returns
 * the same container for chaining.
 */
using MorvelLib.SharedLogic.Modules;

/// <summary>Attaches data to many items at once.</summary>
public static class TransactionDataContainerExtension
{
    public static TransactionDataContainer Append<T>(
        this TransactionDataContainer container,
        IEnumerable<InventoryItemData> items,
        Func<InventoryItemData, T>? constructor)
    {
        // Without a callback the items are not even enumerated.
        if (constructor is null)
            return container;

        foreach (var item in items)
            container.Add(item.ItemId, constructor(item));

        return container;
    }
}
