using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Marks an offer that the player has not seen yet.</summary>
public sealed class OfferBadgeNotificationWidget : DynamicBadgeNotificationWidget
{
    public OfferBadgeNotificationWidget(OfferWidget offerWidget) => SetPath(BadgePaths.Offer(offerWidget.CurrentOfferId));
}
