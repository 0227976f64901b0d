using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Purchasing;
using Common.Core.Features.Shards;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient.Common.Core.Features.Inapps;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Hangs below the home screen's link to the offers and advertises the featured one, if there is any.</summary>
public sealed class OfferButtonWidget : Column
{
    /// <summary>The card reaches up behind the link, so that the two look like one plate.</summary>
    private const float Overlap = 32;

    private const float PictureHeight = 168;

    /// <summary>Up to the discount.</summary>
    private const float TimerWidth = 136;

    [Dependency] private readonly OffersService _OffersService = null!;
    [Dependency] private readonly PurchaseService _PurchaseService = null!;
    [Dependency] private readonly ShardsService _ShardsService = null!;
    [Dependency] private readonly InappService? _InappService = null;

    private readonly Element _FeaturedOfferRoot;
    private readonly MoorGround _ground;
    private readonly ItemPreviewWidget _FeaturedItemPreview;
    private readonly Countdown _FeaturedOfferTimer;
    private readonly Ribbon _DiscountText;
    private readonly HolidayPointsBadge _holidayPoints;

    /// <param name="link">The button that opens the offers; a click on the featured offer presses it.</param>
    public OfferButtonWidget(Button link)
    {
        link.IsFree = true;
        link.Left = link.Right = link.Top = 0;
        Button = link;
        Children =
        [
            new Element { Height = link.Height },
            _FeaturedOfferRoot = new Pressable
            {
                Height = PictureHeight + 2 * Space.Inner, IsActive = false, Clicked = link.Click,
                Children =
                [
                    new Plate(Hue.Slate) { Inset = new Edges(0, -Overlap, 0, 0), Cut = 24, CatchesPointer = false },
                    new Element
                    {
                        Inset = Space.Inner, Clips = true,
                        Children =
                        [
                            _ground = new MoorGround(new Vector2(256, PictureHeight), new Vector2(128, 76), 56, 104, round: 0),
                            _FeaturedItemPreview = new ItemPreviewWidget { Inset = new Edges(0, -Space.Part, 0, Space.Inner) },
                            new Shade(Hue.Slate.Fade(0), Hue.Slate) { Bottom = 0, Height = 64 },
                        ],
                    },
                    _FeaturedOfferTimer = new Countdown { Left = Space.Part, Bottom = 14, Width = TimerWidth, Text = { Grow = 1 } },
                    _DiscountText = new Ribbon(TextStyles.Callout) { Right = Space.Part, Bottom = 12 },
                    _holidayPoints = new HolidayPointsBadge { Left = 12, Top = 12 },
                ],
            },
            link,
        ];
    }

    public Button Button { get; }

    protected override void OnStart()
    {
        this.Inject();
        this.ListenWhileEnabled<OfferAddedSignal>(_ => ShowFeaturedOffer());
        this.ListenWhileEnabled<OfferRemovedSignal>(_ => ShowFeaturedOffer());
        this.ListenWhileEnabled<OfferDeactivatedSignal>(_ => ShowFeaturedOffer());
        _InappService?.InappsInitialized += UpdateWidget;
        UpdateWidget();
    }

    protected override void OnEnabled() => UpdateWidget();

    protected override void OnDestroyed() => _InappService?.InappsInitialized -= UpdateWidget;

    private void UpdateWidget()
    {
        if (_InappService == null)
            return;

        _OffersService.RefreshOffers();
        ShowFeaturedOffer();
    }

    private void ShowFeaturedOffer()
    {
        var featured = _OffersService.FeaturedOffer;
        _FeaturedOfferRoot.IsActive = featured != null;
        if (featured != null)
            SetupFeaturedStuff(featured);
    }

    private void SetupFeaturedStuff(OfferState offer)
    {
        var def = _OffersService.GetOfferDef(offer.Id);
        var item = _ShardsService.ResolveShard(_PurchaseService.GetProductItemsDescriptor(def.ProductId)[0]);
        _ground.Colours = ItemColours.Of(item.ItemDef);
        _FeaturedItemPreview.Setup(item);
        _holidayPoints.ProductId = def.ProductId;
        _DiscountText.Value = OfferBaseWidget.Signed(OfferPrice.Of(def, _InappService!, _PurchaseService).Discount);
        _FeaturedOfferTimer.StartUntil(
            (offer.LastOfferStartTime + def.LifetimeParsed).AddSeconds(OfferBaseWidget.SafetySeconds), UpdateWidget);
    }
}
