using static MorvelLib.SharedLogic.Modules.ConditionModule;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Conditions on what the player did with an offer.</summary>
internal sealed class OffersConditions : IConditionHandlerSet
{
    [Dependency] private readonly OfferModule _OfferModule = null!;

    [ConditionHandler("PackPurchased")]
    private bool PackPurchased(string offerId) => _OfferModule.GetOfferPurchaseCount(offerId) > 0;

    [ConditionHandler("PackNotPurchased")]
    private bool PackNotPurchased(string offerId) => _OfferModule.GetOfferPurchaseCount(offerId) == 0;

    [ConditionHandler("OfferShowCountLessThan")]
    private bool OfferShowCountLessThan(string offerId, int count) => _OfferModule.GetOfferGenerateCount(offerId) < count;
}
