using System.Collections;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using Common.Core.Features.Purchasing;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;
using MorvelLib.SharedLogicClient.Common.Core.Features.Inapps;

namespace Brakmoor.Client.Features;

// Selling the premium pass and single levels.
public sealed partial class BattlePassService
{
    private const float UnlockDamping = 8;

    /// <summary>In seconds. Without a network, a machine that has just woken up gets it back sooner.</summary>
    private const float MaxWaitForTime = 10;

    [Dependency] private readonly InappService _InappService = null!;
    [Dependency] private readonly PurchaseService _PurchaseService = null!;
    [Dependency] private readonly OffersService _OffersService = null!;

    /// <summary>The text keys of what the pass grants.</summary>
    public static IReadOnlyList<string> GetPurchasePerkKeys { get; } =
        ["UI/BattlePass/Perk1", "UI/BattlePass/Perk2", "UI/BattlePass/Perk3"];

    /// <summary>0 without the premium pass and 1 with it. It rises over a moment when the pass is received.</summary>
    public float BattlePassAgeFraction { get; private set; }

    /// <summary>The active offer that sells the pass at a discount, if any.</summary>
    public OfferDef? PassOffer => _OffersService.CurrentActiveOffers
        .Select(offer => _OffersService.GetOfferDef(offer.Id))
        .FirstOrDefault(offer => _PurchaseService.ProductHasType(offer.ProductId, ItemType.BattlePass));

    public string? GetPassPurchasePrice(bool onSeasonEnd) => _InappService.GetTextPrice(PassProductId(onSeasonEnd));

    /// <summary>How much cheaper a store product is than the regular pass, in percent; null while the prices are unknown.</summary>
    public int? GetDiscount(string productId) => _InappService.GetPrice(ItemsConstants.BattlePassId) is > 0 and var regular
        ? 100 - (int)Math.Round(_InappService.GetPrice(productId) / regular * 100)
        : null;

    /// <summary>Empty at the last level.</summary>
    public List<InventoryItemData> NextLevelPrice() => _BattlePassModule.GetNextLevelPrice();

    public bool CanPurchaseLevel() => HasPremium && NextLevelPrice() is { Count: > 0 } price && _PurchaseService.CheckCurrencies(price);

    /// <summary>
    /// Calls back when it is certain whether the season is over: at once, or, if the machine has just slept, when the backend has sent its
    /// time. The button is disabled meanwhile. If the backend does not answer, the player is told instead.
    /// </summary>
    public void WhenTimeIsKnown(Button buyButton, Action buy) => buyButton.StartRoutine(AwaitTime(buyButton, buy));

    public void InitiateBattleBassPurchase(bool onSeasonEnd)
    {
        _PurchaseService.PurchaseInappProduct(PassProductId(onSeasonEnd), CartType.BattlePass, transactionData: null);
        _SignalBus.FireSignal(new BattlePassPurchaseInitiatedSignal());
    }

    public void InitiateOfferPurchase(OfferDef offer)
    {
        _PurchaseService.PurchaseOfferProduct(offer.Id, offer.AnalyticsId, offer.ProductId, offer.PurchaseId, CartType.BattlePass, null);
        _SignalBus.FireSignal(new BattlePassPurchaseInitiatedSignal());
    }

    /// <summary>Asks for confirmation, then buys the next level. If the player cannot pay, the store opens.</summary>
    public void PurchaseLevel()
    {
        var dialog = new DialogWindowSetupData
        {
            TitleLocalizationKey = LocalizationKeys.Confirm, MessageLocalizationKey = "Menu/UI/BattlePass/Warning",
            AcceptLocalizationKey = "Menu/UI/BattlePass/BuyLevel",
            AcceptPrice = NextLevelPrice() is [var price, ..] ? (MenuIcons.OfGoods(price.ItemId), price.Count) : null,
            ButtonLayoutType = DialogWindowButtonLayoutType.DeclineAcceptLayout,
        };
        _UIWindowsService.OpenDialog(WindowParameters.DefaultCachedModal, dialog, result =>
        {
            if (result == DialogWindowResult.Accept)
                BuyLevel();
        });
    }

    /// <summary>Sells no pass for a season that is over, but starts its end flow.</summary>
    public void OpenBuyPassWindow()
    {
        if (!CheckSeasonEnd())
            _UIWindowsService.ScheduleWindowOpening<BPBuyPassWindow, bool>(_BattlePassWindowParameters with { OverHeader = true }, new());
    }

    public void ShowBattlePassPuchasedWindow() =>
        _UIWindowsService.ScheduleWindowOpening<BPParchaseThankYouWindow, bool>(_BattlePassWindowParameters, new SetupDataContainer());

    private static string PassProductId(bool onSeasonEnd) =>
        onSeasonEnd ? ItemsConstants.BattlePassOnSeasonEndId : ItemsConstants.BattlePassId;

    private IEnumerator AwaitTime(Button buyButton, Action buy)
    {
        double end = buyButton.World.Clock.RealNow + MaxWaitForTime;
        while (_SharedTimeService.IsOutdated && buyButton.World.Clock.RealNow < end)
        {
            buyButton.IsDisabled = true;
            yield return null;
        }

        buyButton.IsDisabled = false;
        if (_SharedTimeService.IsOutdated)
            _UIWindowsService.OpenCriticalNotice("Error/ConnectionProblem", LocalizationKeys.Ok, () => { });
        else
            buy();
    }

    private void BuyLevel()
    {
        var price = NextLevelPrice().FirstOrDefault();
        if (SharedLogicCommand.BattlePassModule.PurchaseNextLevel())
            _SignalBus.FireSignal(new BattlePassLevelPurchasedSignal(price));
        else
            _UIWindowsService.OpenInAppPurchasesWindow();
    }

    private void OnPremiumReceived()
    {
        _SignalBus.FireSignal(new BattlePassPremiumReceivedSignal());
        _EngineEventProvider.StartRoutine(UnlockRewards());
    }

    private IEnumerator UnlockRewards()
    {
        BattlePassAgeFraction = .05f;
        yield return null;

        // A new season sets the fraction to 0, which ends this.
        while (BattlePassAgeFraction is > .04f and < .99f)
        {
            BattlePassAgeFraction += (1 - BattlePassAgeFraction) * MathX.Clamp01(UnlockDamping * _EngineEventProvider.World.Clock.Delta);
            yield return null;
        }

        if (BattlePassAgeFraction >= .99f)
            BattlePassAgeFraction = 1;
    }

    private void ShowFeatureWindow(BattlePassRewardDef claimed, Action onClosed)
    {
        var missed = GetPengingRewards().FindAll(reward => reward.IsPremium);
        var examples = (missed.Count > 0 ? missed : BestRewardExamples()).ConvertAll(MakeWidgetData);
        var data = new SetupDataContainer().Set(new BattlePassFeatureWindow.SetupData(MakeWidgetData(claimed), examples));
        string? id = _UIWindowsService.ScheduleWindowOpening<BattlePassFeatureWindow, BattlePassFeatureWindow.WindowResult>(
            _BattlePassWindowParameters,
            data,
            result =>
            {
                if (result == BattlePassFeatureWindow.WindowResult.BuyBattlePass)
                    OpenBuyPassWindow();
                onClosed();
            });

        // It is still open, or waits, for another reward.
        if (id == null)
            onClosed();
    }
}
