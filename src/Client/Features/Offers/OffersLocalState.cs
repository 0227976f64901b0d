namespace Common.Core.Features.Offers;

/// <summary>What this installation remembers of the offers, by offer id.</summary>
[Record]
public sealed class OffersLocalState
{
    [Key(0)] public Dictionary<string, OfferLocalState>? States { get; set; } = [];
}

/// <summary>How often one offer has been shown here.</summary>
[Record]
public sealed class OfferLocalState
{
    [Key(0)] public int ShowCount { get; set; }
}
