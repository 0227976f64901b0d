/*
 * Fills the row of deck cards from HangarVehicleService and reports clicks back to it. The
 * constructor creates the cards; OnStart then injects the services and draws the slots for the
 * first time. Later, HangarSlotUpdatedSignal redraws the card concerned, while OnUpdate keeps the
 * highlight on the observed slot. A click doesn't move the highlight itself: it fires a signal,
 * and the service changes the index.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Kit;
using Menu.VehiclesManagement;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The deck as a row of cards; a click on one turns the hangar to its slot.</summary>
public sealed class DeckStrip : Row
{
    private const float CardWidth = 216;

    [Dependency] private readonly HangarVehicleService _HangarVehicleService = null!;
    [Dependency] private readonly ItemsService _ItemsService = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;

    private readonly DeckCard[] _cards;

    public DeckStrip()
    {
        _cards = [.. Enumerable.Range(0, HangarVehicleService.TotalSlotCount).Select(CreateCard)];
        Height = 144;
        Gap = Space.Part;
        Children = [.. _cards];
    }

    /// <summary>
    /// Leaves out the gap after the last card: 5 slots take 1080 for the cards plus four gaps.
    /// </summary>
    public static float Length => HangarVehicleService.TotalSlotCount * (CardWidth + Space.Part) - Space.Part;

    protected override void OnStart()
    {
        this.Inject();
        this.Listen<HangarSlotUpdatedSignal>(signal => ShowSlot(signal.SlotId));
        for (int slot = 0; slot < _cards.Length; slot++)
            ShowSlot(slot);
    }

    // Polled, because a tutorial can set the observed slot without firing a change signal.
    protected override void OnUpdate()
    {
        for (int slot = 0; slot < _cards.Length; slot++)
            _cards[slot].IsChosen = slot == _HangarVehicleService.ObservedSlotIndex;
    }

    private DeckCard CreateCard(int slot) => new() { Width = CardWidth, Clicked = () => Observe(slot) };

    private void Observe(int slot)
    {
        // The signal carries a step, not an index: going from slot 3 to slot 1 sends -2.
        if (slot != _HangarVehicleService.ObservedSlotIndex)
            _SignalBus.FireSignal(new ChangeObservedSlotSignal(slot - _HangarVehicleService.ObservedSlotIndex));
    }

    private void ShowSlot(int slotIndex)
    {
        var card = _cards[slotIndex];
        var slot = _HangarVehicleService.GetSlot(slotIndex);
        // With two unlocked slots, slots 0 to 2 can be observed and cards 3 and 4 are disabled. It
        // is set first because the price passed to ShowLock depends on it.
        card.IsDisabled = slotIndex >= _HangarVehicleService.ObservableSlotCount;
        if (slot.StoredDescriptor is { } vehicle)
            card.ShowVehicle(vehicle, _ItemsService.GetItemRarity(vehicle.Def.Id), _HangarVehicleService.GetVehicleRP(slot));
        else if (slot.IsLocked)
            card.ShowLock(card.IsDisabled ? [] : _HangarVehicleService.GetSlotPrice(slotIndex));
        else
            card.ShowEmpty();
    }
}
