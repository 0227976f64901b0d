/*
 * Keeps a ribbon's text in step with the current discount on the pass. Everything that can alter
 * the result leads to the same Refresh, which works it out anew: the pass, the season, offers
 * coming and going, the in-app products becoming ready, and the widget being enabled.
 */
using Brakmoor.Client.Features;
using MorvelLib.SharedLogicClient.Common.Core.Features.Inapps;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The discount of a running offer for the pass. It is hidden without a season, and for players who own the pass.</summary>
public sealed class BattlePassSaleWidget : Row
{
    [Dependency] private readonly BattlePassService _BattlePassService = null!;
    [Dependency] private readonly InappService _InappService = null!;

    private readonly Ribbon _VisualRoot;

    public BattlePassSaleWidget(TextStyle style)
    {
        IsFree = true;
        Children = [_VisualRoot = new Ribbon(style)];
    }

    protected override void OnCreated()
    {
        this.Inject();
        this.Listen<BattlePassPremiumReceivedSignal>(_ => Refresh());
        this.Listen<BattlePassSeasonChangedSignal>(_ => Refresh());
        this.Listen<OfferAddedSignal>(_ => Refresh());
        this.Listen<OfferDeactivatedSignal>(_ => Refresh());
        this.Listen<OfferRemovedSignal>(_ => Refresh());
        // Unlike the signals above, this is a plain event on the service, so OnDestroyed must
        // unsubscribe; otherwise the service would keep the widget in memory and call it after its
        // end.
        _InappService.InappsInitialized += Refresh;
    }

    protected override void OnEnabled() => Refresh();

    protected override void OnDestroyed() => _InappService.InappsInitialized -= Refresh;

    private void Refresh()
    {
        // Without a season, with the pass owned or with no offer, the result is null and the
        // ribbon gets an empty text. A discount of 30 reads −30%.
        int? discount = _BattlePassService is { HasSeason: true, HasPremium: false, PassOffer: { } offer } pass
            ? pass.GetDiscount(offer.PurchaseId)
            : null;
        _VisualRoot.Value = discount == null ? "" : $"−{discount}%";
    }
}
