using MorvelLib.SharedLogic.Modules;

/// <summary>The deck slot that a purchase is for.</summary>
[Record, TransactionData]
public sealed record SlotTransactionData
{
    public SlotTransactionData()
    {
    }

    public SlotTransactionData(int slotId, int deckId)
    {
        SlotId = slotId;
        DeckId = deckId;
    }

    [Key(0)] public int SlotId { get; init; }
    [Key(1)] public int DeckId { get; init; }
}
