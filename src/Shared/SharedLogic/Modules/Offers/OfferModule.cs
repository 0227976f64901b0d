/*
 * Runs the life of each offer in its slot, from placement to cooldown to removal. The refresh,
 * purchase, purge and timer commands start with Initialize, which matches the saved state to the
 * tables once per loaded state. RefreshOffers does the whole round: it drops old triggers, expires
 * offers and fills empty slots. The timer commands move a single offer on, and PurchaseOffer ends
 * its active time early. A slot refers to its offer only by id, and comparing the offer's last
 * start with its last cooldown start tells whether it is cooling down.
 */
namespace MorvelLib.SharedLogic.Modules;

/// <summary>
/// Fills the store's slots with offers. An offer is active for its lifetime or until it is bought, then keeps its slot while it cools down,
/// and then makes room for the next.
/// </summary>
public sealed partial class OfferModule : SharedLogicModule<OfferModuleState>, ITimedModule
{
    [Dependency] private readonly List<OfferDef> _OfferDefs = null!;
    [Dependency] private readonly Dictionary<string, OfferDef> _OfferDefsDict = null!;
    [Dependency] private readonly Dictionary<string, OfferGroupDef> _OfferGroupDefs = null!;
    [Dependency] private readonly List<OfferSlotDef> _slots = null!;
    [Dependency] private readonly Dictionary<string, OfferSlotDef> _OfferSlotDefs = null!;
    [Dependency] private readonly InappsPurchaseModule _InappsPurchaseModule = null!;
    [Dependency] private readonly RandomModule _RandomModule = null!;

    /// <summary>
    /// Cleared when the state is replaced, so that the next command matches the new state to the
    /// tables.
    /// </summary>
    private bool _Initialized;

    public OfferModule()
    {
        ProductPurchaseResult = new(ScheduledActionCaller);
        OfferDeactivated = new(OrderedScheduledActionCaller);
        OfferRemoved = new(OrderedScheduledActionCaller);
        OfferAdded = new(OrderedScheduledActionCaller);
    }

    public ScheduledAction<PurchaseResult> ProductPurchaseResult { get; }

    /// <summary>The offer has begun to cool down.</summary>
    public OrderedScheduledAction<string> OfferDeactivated { get; }

    public OrderedScheduledAction<string> OfferRemoved { get; }

    /// <summary>The offer's id and its slot's.</summary>
    public OrderedScheduledAction<string, string> OfferAdded { get; }

    public IReadOnlyList<OfferSlotState> OffersSlotsCopy => State.CurrentOffers;

    /// <summary>
    /// Creates the offer and group states at once, so that GetState works before the first command;
    /// the slots come with Initialize.
    /// </summary>
    public override void MakeDefaultState()
    {
        base.MakeDefaultState();
        RebuildOfferAndGroupStates();
    }

    /// <summary>
    /// Returns the stored object itself, despite the name, and RefreshOffers relies on this to
    /// write through it. An unknown id throws.
    /// </summary>
    public OfferState? GetOfferStateCopy(string? offerId) => string.IsNullOrEmpty(offerId) ? null : GetState(offerId);

    public bool GetOfferActive(string offerId)
    {
        var offer = GetState(offerId);
        return FindSlot(offerId) != null && LifetimeEnd(offer) >= CommandTimestamp && !IsCoolingDown(offer);
    }

    /// <summary>
    /// An unknown offer counts as never bought, while GetOfferGenerateCount throws for it.
    /// </summary>
    public int GetOfferPurchaseCount(string offerId) => State.OffersStates.GetValueOrDefault(offerId)?.PurchaseCount ?? 0;

    public int GetOfferGenerateCount(string offerId) => GetState(offerId).GenerateCount;

    public void EndImpossibleWaits()
    {
        // Both times go together: with only the start cleared, the offer would look as if it were
        // cooling down. The next refresh frees a slot it still holds as timeless.
        foreach (var offer in State.OffersStates.Values)
            if (HasNotHappened(offer.LastOfferStartTimeTicks) || HasNotHappened(offer.LastCooldownStartTimeTicks))
                offer.LastOfferStartTimeTicks = offer.LastCooldownStartTimeTicks = 0;
        foreach (var group in State.OffersGroupsStates.Values)
            if (HasNotHappened(group.LastOfferPurchaseUTCTicks))
                group.LastOfferPurchaseUTCTicks = 0;
        State.OffersTriggersStates?.RemoveAll(recorded => HasNotHappened(recorded.LastOccurrenceTimeTicks));

        bool HasNotHappened(long ticks) => CommandTimestamp.IsTooEarlyFor(ticks);
    }

    protected override void OnStateReplaced() => _Initialized = false;

    /// <summary>For upgrades of stored profiles: empties the store and stops all timers. Counts stay.</summary>
    internal void ClearOffers()
    {
        foreach (var offer in State.OffersStates.Values)
            offer.LastCooldownStartTimeTicks = offer.LastOfferStartTimeTicks = 0;
        State.CurrentOffers = [];
    }

    [SharedCommand]
    internal void RefreshOffers()
    {
        Initialize();
        RefreshTriggers();
        foreach (var slot in State.CurrentOffers)
            if (GetOfferStateCopy(slot.OfferId) is { } offer)
                Expire(slot, offer);
        // Comes last, so that slots freed just above get a new offer in the same command.
        FillEmptySlots();
    }

    /// <summary>The store has confirmed the payment, so the offer is sold even if its time has just run out.</summary>
    [SharedCommand]
    private bool PurchaseOffer(string offerId, TransactionDataContainer? transactionDataContainer)
    {
        Initialize();
        var def = _OfferDefsDict[offerId];
        bool success = _InappsPurchaseModule.PurchaseProduct(def.ProductId, transactionDataContainer);
        // Reported for a failed purchase too, which then leaves the offer and its group unchanged.
        ProductPurchaseResult.Schedule(new PurchaseResult(offerId, 1, success, transactionDataContainer, ErrorId: ""));
        if (!success)
            return false;

        var offer = GetState(offerId);
        offer.PurchaseCount++;
        // From here the offer cools down in its slot, whatever was left of its lifetime.
        offer.LastCooldownStartTimeTicks = CommandTimestamp.Ticks;
        if (!string.IsNullOrEmpty(def.GroupId))
            State.OffersGroupsStates[def.GroupId].LastOfferPurchaseUTCTicks = CommandTimestamp.Ticks;
        OfferDeactivated.Schedule(offerId);
        return true;
    }

    [SharedCommand]
    private void OfferLifetimeTimerExpired(string offerId)
    {
        Initialize();
        var offer = GetState(offerId);
        if (FindSlot(offerId) == null || LifetimeEnd(offer) > CommandTimestamp)
            return;

        // Counts from the end of the lifetime, not from now, so a late timer does not lengthen the
        // cooldown.
        offer.LastCooldownStartTimeTicks = LifetimeEnd(offer).Ticks;
        OfferDeactivated.Schedule(offerId);
    }

    /// <summary>Refills the one slot, and draws no random number: of equal priorities the earlier row wins.</summary>
    [SharedCommand]
    private void OfferCooldownTimerExpired(string offerId)
    {
        Initialize();
        var offer = GetState(offerId);
        if (FindSlot(offerId) is not { } slot || CooldownEnd(offer) > CommandTimestamp)
            return;

        // Removed before the search, because an offer that holds a slot is not available; the same
        // offer may thus come straight back.
        RemoveOfferFromSlot(slot, offer);
        if (AvailableByPriority(_OfferDefs).FirstOrDefault(_OfferSlotDefs[slot.Id].Accepts) is { } next)
            AddOfferToSlot(slot, GetState(next.Id));
    }

    /// <summary>Withdraws an offer without a cooldown. The next refresh fills its slot.</summary>
    [SharedCommand]
    private void PurgeOffer(string offerId)
    {
        Initialize();
        var offer = GetState(offerId);
        // Unlike the timer commands, this throws when no slot holds the offer.
        var slot = FindSlot(offerId) ?? throw new InvalidOperationException($"No slot holds the offer {offerId}.");
        offer.LastCooldownStartTimeTicks = 0;
        RemoveOfferFromSlot(slot, offer);
    }

    private void Expire(OfferSlotState slot, OfferState offer)
    {
        // An offer can pass both steps in one call. With a lifetime of 3600 seconds and a cooldown
        // of 600, a refresh 4000 seconds after the start sets the cooldown start to 3600 and keeps
        // the slot; if the first refresh comes after 5000, it also frees the slot, as the cooldown
        // ended at 4200.
        if (offer.LastOfferStartTime > offer.LastCooldownStartTime && LifetimeEnd(offer) < CommandTimestamp)
            offer.LastCooldownStartTimeTicks = LifetimeEnd(offer).Ticks;

        // The upgrade of a stored profile places offers before there is a command time, and times from a clock that was ahead are
        // cleared. Such offers would neither show nor ever cool down.
        bool timeless = offer is { LastOfferStartTimeTicks: 0, LastCooldownStartTimeTicks: 0 } && CommandTimestamp.Ticks > 0;
        if (timeless || IsCoolingDown(offer) && CooldownEnd(offer) <= CommandTimestamp)
            RemoveOfferFromSlot(slot, offer);
    }

    private void FillEmptySlots()
    {
        List<OfferDef>? candidates = null;
        foreach (var slot in State.CurrentOffers.Where(slot => string.IsNullOrEmpty(slot.OfferId)))
        {
            // Only an empty slot draws random numbers.
            candidates ??= [.. AvailableByPriority(_OfferDefs.ToList().Shuffle(_RandomModule))];
            if (candidates.Find(_OfferSlotDefs[slot.Id].Accepts) is not { } chosen)
                continue;

            // The list was checked before this placement, so the next slot could otherwise take
            // the same offer.
            candidates.Remove(chosen);
            AddOfferToSlot(slot, GetState(chosen.Id));
        }
    }

    /// <summary>
    /// The sort is stable: offers of equal priority keep the order they came in, which is the
    /// shuffled one for a refresh and the table's for a cooldown timer. Availability is checked
    /// only as far as the caller reads.
    /// </summary>
    private IEnumerable<OfferDef> AvailableByPriority(IEnumerable<OfferDef> offers) =>
        offers.OrderByDescending(def => def.Priority).Where(GetOfferAvailable);

    /// <summary>
    /// The new start is later than the old cooldown start, which ends the cooling down without
    /// clearing that time.
    /// </summary>
    private void AddOfferToSlot(OfferSlotState slot, OfferState offer)
    {
        slot.OfferId = offer.Id;
        offer.LastOfferStartTimeTicks = CommandTimestamp.Ticks;
        offer.GenerateCount++;
        OfferAdded.Schedule(offer.Id, slot.Id);
    }

    private void RemoveOfferFromSlot(OfferSlotState slot, OfferState offer)
    {
        slot.OfferId = null;
        OfferRemoved.Schedule(offer.Id);
    }

    /// <summary>The tables may have changed since the state was saved.</summary>
    private void Initialize()
    {
        if (_Initialized)
            return;

        _Initialized = true;
        State.OffersTriggersStates ??= [];
        RebuildStates();
    }

    private void RebuildStates()
    {
        RebuildOfferAndGroupStates();
        // Slots follow the table: a saved slot keeps its offer, a new one starts empty, and one
        // that is gone is dropped.
        State.CurrentOffers = _slots.ConvertAll(def => State.CurrentOffers.Find(slot => slot.Id == def.Id) ?? new() { Id = def.Id });
        // The state of an offer missing from the table was removed above, and looking it up would
        // throw.
        foreach (var slot in State.CurrentOffers)
            if (slot.OfferId is { Length: > 0 } offerId && !_OfferDefsDict.ContainsKey(offerId))
                slot.OfferId = null;
    }

    private void RebuildOfferAndGroupStates()
    {
        KeepOneForEach(State.OffersStates, _OfferDefsDict.Keys, id => new OfferState { Id = id });
        KeepOneForEach(State.OffersGroupsStates, _OfferGroupDefs.Keys, id => new OfferGroupState { Id = id });
    }

    private OfferState GetState(string offerId) =>
        State.OffersStates.GetValueOrDefault(offerId) ?? throw new KeyNotFoundException($"There is no offer {offerId}.");

    private OfferSlotState? FindSlot(string offerId) => State.CurrentOffers.Find(slot => slot.OfferId == offerId);

    private DateTime LifetimeEnd(OfferState offer) => offer.LastOfferStartTime + _OfferDefsDict[offer.Id].LifetimeParsed;

    private DateTime CooldownEnd(OfferState offer) => offer.LastCooldownStartTime + _OfferDefsDict[offer.Id].CooldownParsed;

    /// <summary>
    /// Strictly later, so an offer with both times at zero is not cooling down.
    /// </summary>
    private static bool IsCoolingDown(OfferState offer) => offer.LastCooldownStartTime > offer.LastOfferStartTime;

    private static void KeepOneForEach<T>(SortedDictionary<string, T> states, ICollection<string> ids, Func<string, T> create)
    {
        // ToList ends the enumeration before the removals change the dictionary.
        foreach (string gone in states.Keys.Except(ids).ToList())
            states.Remove(gone);
        foreach (string id in ids.Where(id => !states.ContainsKey(id)))
            states.Add(id, create(id));
    }
}
