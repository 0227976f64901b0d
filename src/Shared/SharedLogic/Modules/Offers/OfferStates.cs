using GameServerProtocol.Sources.Extensions;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Which offer is in which slot, and the history of all offers.</summary>
[Record]
public sealed class OfferModuleState
{
    [Key(0)] public SortedDictionary<string, OfferState> OffersStates { get; set; } = new(StringComparer.Ordinal);
    [Key(1)] public List<OfferSlotState> CurrentOffers { get; set; } = [];
    [Key(2)] public SortedDictionary<string, OfferGroupState> OffersGroupsStates { get; set; } = new(StringComparer.Ordinal);
    [Key(3)] public List<OfferTriggerState>? OffersTriggersStates { get; set; } = [];

    public override string ToString() =>
        $"OffersStates {OffersStates.ToStringInternal()} CurrentOffers {CurrentOffers.ToStringInternal()} "
        + $"OffersGroupsStates {OffersGroupsStates.ToStringInternal()}";
}

/// <summary>The history of one offer. The later of its two times decides whether it is active or cooling down.</summary>
[Record]
public sealed class OfferState
{
    [Key(0)] public string Id { get; set; } = "";
    [Key(1)] public int PurchaseCount { get; set; }
    [Key(2)] public long LastCooldownStartTimeTicks { get; set; }
    [Key(3)] public long LastOfferStartTimeTicks { get; set; }

    /// <summary>How often it has been placed in a slot.</summary>
    [Key(4)] public int GenerateCount { get; set; }

    public DateTime LastCooldownStartTime => new(LastCooldownStartTimeTicks);
    public DateTime LastOfferStartTime => new(LastOfferStartTimeTicks);

    public override string ToString() =>
        $"Id {Id} PurchaseCount {PurchaseCount} LastBoughtTimeTicks {LastCooldownStartTime} LastOfferStartTime {LastOfferStartTime} "
        + $"GenerateCount {GenerateCount}";
}

/// <summary>A slot and the offer in it, if any.</summary>
[Record]
public sealed class OfferSlotState
{
    [Key(0)] public string Id { get; set; } = "";
    [Key(1)] public string? OfferId { get; set; }
}

/// <summary>When an offer of a group was last bought.</summary>
[Record]
public sealed class OfferGroupState
{
    [Key(0)] public string Id { get; set; } = "";
    [Key(1)] public long LastOfferPurchaseUTCTicks { get; set; }

    public DateTime LastOfferPurchaseUTC => new(LastOfferPurchaseUTCTicks);

    public override string ToString() => $"Id {Id} LastOfferPurchaseUTCTicks {LastOfferPurchaseUTCTicks}";
}

/// <summary>When a trigger last occurred.</summary>
[Record]
public sealed class OfferTriggerState
{
    [Key(0)] public OfferTrigger? Trigger { get; set; }
    [Key(1)] public long LastOccurrenceTimeTicks { get; set; }
}
