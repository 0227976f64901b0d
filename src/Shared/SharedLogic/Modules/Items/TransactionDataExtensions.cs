/*
 * Keeps a list of entries per item id inside the container, each entry wrapping one record. Add
 * wraps and appends, GetSafe unwraps by type and takes the first match, so a second record of the
 * same type for an item is stored but not returned.
 */
using System.Diagnostics.CodeAnalysis;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Attaches data to the items of a transaction and reads it back. The container may always be null.</summary>
public static class TransactionDataExtensions
{
    [return: NotNullIfNotNull(nameof(container))]
    public static TransactionDataContainer? Add<T>(this TransactionDataContainer? container, string itemId, T data)
    {
        if (container is null)
            return null;

        // Wrapping comes before any change, so an unsupported type throws and leaves the container
        // as it was.
        var entry = Wrap(data);
        container.Data ??= [];
        if (container.Data.GetValueOrDefault(itemId) is not { } entries)
            container.Data[itemId] = entries = [];

        entries.Add(entry);
        return container;
    }

    /// <summary>Returns the first data of the given type attached to the item, or null.</summary>
    public static T? GetSafe<T>(this TransactionDataContainer? container, string itemId) where T : class =>
        container?.Data?.GetValueOrDefault(itemId)?.Select(Unwrap<T>).FirstOrDefault(data => data is not null);

    /// <summary>
    /// Null matches no type pattern and throws as well. A new kind of data needs a case here and a
    /// line in Unwrap.
    /// </summary>
    private static TransactionDataBase Wrap<T>(T data) => data switch
    {
        SlotTransactionData slot => new() { SlotTransactionData = slot },
        ItemRefundedFlag refunded => new() { ItemRefundedFlag = refunded },
        ShowReceivedItemData show => new() { ShowReceivedItemData = show },
        ItemChangeSource source => new() { ItemChangeSource = source },
        OwnedItemIdData owned => new() { OwnedItemIdData = owned },
        _ => throw new ArgumentException($"{typeof(T).Name} is not a kind of transaction data.", nameof(data)),
    };

    /// <summary>
    /// A member of another type casts to null, so the chain falls through to the one that is a T.
    /// </summary>
    private static T? Unwrap<T>(TransactionDataBase? entry) where T : class =>
        entry?.SlotTransactionData as T
        ?? entry?.ItemRefundedFlag as T
        ?? entry?.ShowReceivedItemData as T
        ?? entry?.ItemChangeSource as T
        ?? entry?.OwnedItemIdData as T;
}
