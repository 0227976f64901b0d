using MorvelLib.SharedLogic.Modules;

/// <summary>Extra data for the items of a purchase-like command, by item id, in the order it was added.</summary>
[Record]
public sealed class TransactionDataContainer(Dictionary<string, List<TransactionDataBase>>? data)
{
    public TransactionDataContainer() : this([])
    {
    }

    [Key(0)] public Dictionary<string, List<TransactionDataBase>>? Data { get; set; } = data;
}
