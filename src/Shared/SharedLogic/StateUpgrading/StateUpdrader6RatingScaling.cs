using MorvelLib.SharedLogic.Modules;

namespace MorvelLib.SharedLogic.StateUpgrading;

/// <summary>The leagues were stretched by a half: the rating follows, and the offers are regenerated.</summary>
internal sealed class StateUpdrader6RatingScaling : IStateUpgrader
{
    private const double RatingScale = 1.5;

    [Dependency] private readonly LeagueModule _LeagueModule = null!;
    [Dependency] private readonly OfferModule _OfferModule = null!;

    public int TargetStateId => 6;

    public void UpgradeState()
    {
        _LeagueModule.ModifyRating(rating => (int)Math.Ceiling(rating * RatingScale));
        _OfferModule.ClearOffers();
        _OfferModule.RefreshOffers();
    }
}
