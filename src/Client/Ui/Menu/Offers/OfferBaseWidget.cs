using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Purchasing;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient.Common.Core.Features.Inapps;
using QV.UI;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>What an offer's card in the panel and in its window have in common. Subclasses arrange the parts.</summary>
public abstract class OfferBaseWidget : Element
{
    /// <summary>Timers run this much longer, so that the rules agree that the time is up.</summary>
    public const float SafetySeconds = .49f;

    [Dependency] protected readonly OffersService OffersService = null!;
    [Dependency] protected readonly InappService InappService = null!;
    [Dependency] protected readonly PurchaseService PurchaseService = null!;
    [Dependency] protected readonly BattlePassService BattlePassService = null!;
    [Dependency] protected readonly OfferColorThemesProvider OfferColorThemesProvider = null!;

    protected readonly Text _NameText;
    protected readonly Countdown _Timer;
    protected readonly Ribbon _DiscountText;
    protected readonly FormerPrice _LastPriceText = new();
    protected readonly Button _BuyButton = new();
    protected readonly HolidayPointsBadge _holidayPoints = new();

    protected OfferBaseWidget(TextStyle nameStyle, TextStyle discountStyle, TextStyle timerStyle)
    {
        _NameText = new Text(nameStyle) { Colour = Hue.Bone, ForceCase = CapsMode.Upper };
        _DiscountText = new Ribbon(discountStyle);
        _Timer = new Countdown(timerStyle);
        _BuyButton.Clicked = () => PurchaseOffer(CurrentOfferDef);
    }

    public string CurrentOfferId => CurrentOfferDef.Id;

    public string CurrentOfferProductId => CurrentOfferDef.ProductId;

    public OfferDef CurrentOfferDef { get; private set; } = null!;

    protected OfferWidgetTheme Theme => OfferColorThemesProvider.Themes[CurrentOfferDef.Theme];

    protected List<InventoryItemDescriptor> Items => PurchaseService.GetProductItemsDescriptor(CurrentOfferProductId);

    /// <summary>Formats a discount for a ribbon.</summary>
    public static string Signed(string discount) => discount == "" ? "" : $"−{discount}";

    public virtual void Setup(OfferWidgetSetupData data)
    {
        if (CurrentOfferDef == null)
        {
            this.Inject();
            InappService.InappsInitialized += ShowPrices;
        }

        CurrentOfferDef = data.OfferDef;
        _holidayPoints.ProductId = CurrentOfferProductId;
        _NameText.SetLocalized(LocalizationKeys.GetOfferNameKey(data.OfferDef.LocalizationKey));
        _DiscountText.Colour = _Timer.Colour = Theme.BaseColor;
        ShowPrices();
        if (data.Active)
            _Timer.StartUntil(data.EndTimeUTC.AddSeconds(SafetySeconds), () => OffersService.OfferLifetimeTimerExpired(CurrentOfferId));
    }

    public void PurchaseOffer(OfferDef def)
    {
        if (PurchaseService.ProductHasType(def.ProductId, ItemType.BattlePass))
            BattlePassService.WhenTimeIsKnown(_BuyButton, BuyPass);
        else
            Buy();

        // A pass for a season that is over would be lost at once.
        void BuyPass()
        {
            if (!BattlePassService.CheckSeasonEnd())
                Buy();
        }

        void Buy() =>
            PurchaseService.PurchaseOfferProduct(def.Id, def.AnalyticsId, def.ProductId, def.PurchaseId, CartType.OfferShop, null);
    }

    protected virtual void ShowPrice(string price) => _BuyButton.ShowStorePrice(price);

    protected override void OnDestroyed() => InappService?.InappsInitialized -= ShowPrices;

    private void ShowPrices()
    {
        var texts = OfferPrice.Of(CurrentOfferDef, InappService, PurchaseService);
        _DiscountText.Value = Signed(texts.Discount);
        _LastPriceText.Value = texts.FormerPrice;
        ShowPrice(texts.Price);
    }
}
