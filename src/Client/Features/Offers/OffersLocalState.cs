namespace Common.Core.Features.Offers;

/// <summary>Locally stored offer state, by offer id.</summary>
[Record]
public sealed class OffersLocalState
{
    [Key(0)] public Dictionary<string, OfferLocalState>? States { get; set; } = [];
}

/// <summary>How often an offer has been shown on this installation.</summary>
[Record]
public sealed class OfferLocalState
{
    [Key(0)] public int ShowCount { get; set; }
}
