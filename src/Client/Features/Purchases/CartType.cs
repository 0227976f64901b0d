namespace Brakmoor.Client.Features;

/// <summary>Where a purchase for real money was started.</summary>
public enum CartType
{
    None = 0,
    InappShop = 1,
    KeyShop = 2,
    OfferShop = 3,
    BattlePass = 4,
}
