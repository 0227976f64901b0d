namespace MorvelLib.SharedLogic.Modules;

/// <summary>A module that stores the items of some types. Others reach it through <c>ItemRoutingModule</c> only.</summary>
public interface IItemTypeStorage
{
    ItemType[] SupportedItemTypes { get; }

    long GetItemCount(ItemType type, string itemId);

    bool ItemCanBeAdded(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData);

    void AddItem(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData);

    /// <summary>Changes nothing when it returns false.</summary>
    bool RemoveItem(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData);
}
