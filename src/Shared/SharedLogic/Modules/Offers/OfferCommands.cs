/*
 * Declares one message per offer command, named after the module and the method, with properties
 * named after that method's parameters. RefreshOffers carries no data of its own; the other
 * messages number their properties from 1.
 */
namespace S;

[Record]
public sealed class OfferModule_PurchaseOffer
{
    [Key(1)] public string? offerId { get; set; }
    [Key(2)] public TransactionDataContainer? transactionDataContainer { get; set; }
}

[Record]
public sealed class OfferModule_PurgeOffer
{
    [Key(1)] public string? offerId { get; set; }
}

[Record]
public sealed class OfferModule_OfferLifetimeTimerExpired
{
    [Key(1)] public string? offerId { get; set; }
}

[Record]
public sealed class OfferModule_OfferCooldownTimerExpired
{
    [Key(1)] public string? offerId { get; set; }
}

[Record]
public sealed class OfferModule_RefreshOffers;

[Record]
public sealed class OfferModule_AddTrigger
{
    [Key(1)] public OfferTrigger? trigger { get; set; }
}
