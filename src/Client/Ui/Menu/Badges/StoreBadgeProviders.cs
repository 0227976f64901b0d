/*
 * Covers the badges for chests, the daily reward and offers. The first two are fixed providers
 * that ask their service again on each relevant signal. Offers get one dynamic provider each, held
 * by offer id in the constructor, which creates it when the offer appears and removes it when the
 * offer is seen, deactivated or removed.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Shows that the mega chest can be opened.</summary>
public sealed class ChestAvailabilityNotificationProvider() : SignalBadgeProvider(BadgePaths.Chests)
{
    [Dependency] private readonly ChestsService _ChestsService = null!;

    public bool AnyChestAvailable => _ChestsService.IsMegaChestAvailable();

    public override void OnRegistered()
    {
        // Opening a chest or buying a product can change the answer, so both ask the service
        // again.
        On<ChestOpenedSignal>(_ => SetupInitialValue());
        On<ProductPurchasedSignal>(_ => SetupInitialValue());
    }

    public override void SetupInitialValue() => Show(AnyChestAvailable);
}

/// <summary>Shows that the daily reward is ready, until it has been in view.</summary>
public sealed class DailyBonusAvailableNotificationProvider() : SignalBadgeProvider(BadgePaths.DailyBonus)
{
    [Dependency] private readonly DailyRewardsService _DailyRewardsService = null!;

    /// <summary>
    /// Stays set for the life of the provider: once the reward has been seen, later visits to the
    /// home screen do not bring the badge back.
    /// </summary>
    private bool _AlreadySeen;

    public override void OnRegistered()
    {
        OnHomeShown(SetupInitialValue);
        On<DailyRewardIsVisibleSignal>(signal =>
        {
            // Combined with OR, so that the signal for leaving the view does not undo an earlier
            // sighting.
            _AlreadySeen |= signal.Visible;
            SetupInitialValue();
        });
    }

    public override void SetupInitialValue() => Show(!_AlreadySeen && _DailyRewardsService.RewardAvailable);
}

/// <summary>Gives a badge to each new offer, and to those active at the first menu of a run, until its card has been in view.</summary>
public sealed class OfferNotificationsProviderConstructor : NotificationProvidersConstructor
{
    [Dependency] private readonly OffersService _OffersService = null!;

    private readonly Dictionary<string, OfferDynamicNotificationProvider> _providers = [];

    public override void Initialize()
    {
        On<OfferAddedSignal>(signal => CreateProvider(signal.OfferState.Id));
        On<MenuFirstTimeLoadedSignal>(_ => _OffersService.CurrentActiveOffers.ForEach(offer => CreateProvider(offer.Id)));
        // Leaving the view passes an empty id in place of the offer's, so the offer's own badge is
        // untouched.
        On<OfferIsVisibleSignal>(signal => RemoveProvider(signal.Visible ? signal.OfferId : ""));
        On<OfferDeactivatedSignal>(signal => RemoveProvider(signal.OfferId));
        On<OfferRemovedSignal>(signal => RemoveProvider(signal.OfferId));
    }

    private void CreateProvider(string offerId)
    {
        var provider = new OfferDynamicNotificationProvider(offerId);
        // An offer can be announced by both signals. TryAdd fails for the second, and the spare
        // provider is dropped without being registered.
        if (_providers.TryAdd(offerId, provider))
            _BadgeNotificationsService.RegisterDynamicProvider(provider);
    }

    private void RemoveProvider(string offerId)
    {
        // Being seen, deactivated and removed can all follow for one offer; the first removes the
        // provider and the rest find nothing.
        if (_providers.Remove(offerId, out var provider))
            _BadgeNotificationsService.UnregisterDynamicProvider(provider);
    }

    private sealed class OfferDynamicNotificationProvider(string offerId) : DynamicNotificationProvider(BadgePaths.Offer(offerId))
    {
        public override void SetupInitialValue() => Show(true);
    }
}
