using static MorvelLib.SharedLogic.Modules.ConditionModule;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Conditions on what the player did with an offer.</summary>
internal sealed class OffersConditions : IConditionHandlerSet
{
    [Dependency] private readonly OfferModule _offers = null!;

    [ConditionHandler("PackPurchased")]
    private bool PackPurchased(string offerId) => _offers.GetOfferPurchaseCount(offerId) > 0;

    [ConditionHandler("PackNotPurchased")]
    private bool PackNotPurchased(string offerId) => _offers.GetOfferPurchaseCount(offerId) == 0;

    [ConditionHandler("OfferShowCountLessThan")]
    private bool OfferShowCountLessThan(string offerId, int count) => _offers.GetOfferGenerateCount(offerId) < count;
}
