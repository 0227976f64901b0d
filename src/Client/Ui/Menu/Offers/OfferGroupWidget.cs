using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The offers of one group. It is hidden while it has none.</summary>
public sealed class OfferGroupWidget : OfferGroupBase
{
    private readonly Dictionary<string, OfferWidget> _GroupOffersWidgets = [];

    public OfferGroupWidget(string groupId) : base(
        LocalizationKeys.GetOfferGroupDescriptionTitle(groupId), LocalizationKeys.GetOfferGroupDescriptionText(groupId),
        showSeparator: true) =>
        IsActive = false;

    public bool GroupIsEmpty => _GroupOffersWidgets.Count == 0;

    /// <summary>Replaces the card of an earlier run of the same offer.</summary>
    public void AddOffer(OfferWidgetSetupData offer)
    {
        RemoveOffer(offer.OfferDef.Id);
        IsActive = true;
        var card = _OffersContainer.SceneObject.AddChild(new OfferWidget());
        card.Setup(offer);
        _GroupOffersWidgets.Add(offer.OfferDef.Id, card);
    }

    public void RemoveOffer(string offerId)
    {
        if (!_GroupOffersWidgets.Remove(offerId, out var card))
            return;

        card.IsActive = false;
        card.Destroy();
        IsActive = !GroupIsEmpty;
    }

    public void Clear()
    {
        foreach (string offerId in _GroupOffersWidgets.Keys.ToList())
            RemoveOffer(offerId);
    }
}
