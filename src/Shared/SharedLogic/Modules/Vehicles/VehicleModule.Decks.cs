namespace MorvelLib.SharedLogic.Modules;

// The decks: which slots are open, and which vehicles are in them.
public sealed partial class VehicleModule
{
    private const int SlotsInDeck = 5;

    /// <summary>The vehicle and the index of its slot.</summary>
    public ScheduledAction<string, int> VehicleAddedToDeck { get; }

    /// <summary>The vehicle and the index of the deck that held it.</summary>
    public ScheduledAction<string, int> VehicleRemovedFromDeck { get; }

    /// <summary>The index of the deck and that of the slot.</summary>
    public ScheduledAction<int, int> DeckSlotOpened { get; }

    public IReadOnlyList<VehiclesDeckState> VehiclesDecksCopy => State.VehiclesDecks;

    private IEnumerable<DeckPlace> DeckSlots =>
        State.VehiclesDecks.SelectMany((deck, deckId) => deck.VehiclesSlots.Select((slot, slotId) => new DeckPlace(deckId, slotId, slot)));

    private DeckPlace? FirstLockedDeckSlot => DeckSlots.FirstOrDefault(place => !place.Slot.Unlocked);

    /// <summary>The first slot that holds the vehicle; null and -1 when there is none.</summary>
    public VehiclesDeckSlotState? GetVehicleContainingSlot(string? vehicleId, out int deckId)
    {
        var place = DeckSlots.FirstOrDefault(place => place.Slot.OwnedVehicleId == vehicleId);
        deckId = place?.DeckId ?? -1;
        return place?.Slot;
    }

    /// <summary>The first locked slot; null, -1 and -1 when all are open.</summary>
    public VehiclesDeckSlotState? GetUnopenedSlot(out int deckId, out int slotId)
    {
        var place = FirstLockedDeckSlot;
        deckId = place?.DeckId ?? -1;
        slotId = place?.SlotId ?? -1;
        return place?.Slot;
    }

    /// <summary>Despite its name, <paramref name="deckId"/> is the index of a slot in the first deck.</summary>
    [SharedCommand]
    private void AddVehicleToDeck(string ownedVehicleId, int deckId)
    {
        State.VehiclesDecks[0].VehiclesSlots[deckId].OwnedVehicleId = ownedVehicleId;
        VehicleAddedToDeck.Schedule(ownedVehicleId, deckId);
    }

    [SharedCommand]
    private void RemoveVehicleFromDeck(string? ownedVehicleId)
    {
        if (ownedVehicleId is null || GetVehicleContainingSlot(ownedVehicleId, out int deckId) is not { } slot)
            return;

        slot.OwnedVehicleId = null;
        VehicleRemovedFromDeck.Schedule(ownedVehicleId, deckId);
    }

    private void AddDeckSlot(string id, int count, TransactionDataContainer? transactionData)
    {
        for (int opened = 0; opened < count && DeckSlotToOpen(id, transactionData) is { } place; opened++)
        {
            place.Slot.Unlocked = true;
            DeckSlotOpened.Schedule(place.DeckId, place.SlotId);
        }
    }

    /// <summary>The slot that the transaction names for the item, else the first locked one.</summary>
    private DeckPlace? DeckSlotToOpen(string itemId, TransactionDataContainer? transactionData) =>
        transactionData.GetSafe<SlotTransactionData>(itemId) is { } named
            ? new DeckPlace(named.DeckId, named.SlotId, State.VehiclesDecks[named.DeckId].VehiclesSlots[named.SlotId])
            : FirstLockedDeckSlot;

    private static VehiclesDeckState NewDeck(string? firstVehicleId) => new()
    {
        VehiclesSlots =
        [
            new VehiclesDeckSlotState { Unlocked = true, OwnedVehicleId = firstVehicleId },
            .. Enumerable.Range(1, SlotsInDeck - 1).Select(_ => new VehiclesDeckSlotState()),
        ],
    };

    private sealed record DeckPlace(int DeckId, int SlotId, VehiclesDeckSlotState Slot);
}
