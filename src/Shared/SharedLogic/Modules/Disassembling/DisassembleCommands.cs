/*
 * Carries the item ids to recycle, with their owned ids in transactionDataContainer.
 */
namespace S;

[Record]
public sealed class DisassembleModule_DisassembleItems
{
    [Key(1)] public string[]? itemIds { get; set; }
    [Key(2)] public TransactionDataContainer? transactionDataContainer { get; set; }
}
