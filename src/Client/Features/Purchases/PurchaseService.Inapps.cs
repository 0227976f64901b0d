using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Common.Core.Features.Inapps;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient.Common.Core.Features.Inapps;

namespace Common.Core.Features.Purchasing;

// Starting real-money purchases. Callers learn the outcome from the payment signals.
public sealed partial class PurchaseService
{
    [Dependency] private readonly InappService _InappService = null!;

    /// <summary>Returns the product rows that are sold for real money, in definition order.</summary>
    public List<ProductDef> GetInapps(Func<ProductDef, bool>? filter) =>
        _ProductsDefs.FindAll(row => row.PremiumProduct && (filter?.Invoke(row) ?? true));

    /// <summary>Does nothing while another purchase is in progress.</summary>
    public void PurchaseInappProduct(string productId, CartType cartType, TransactionDataContainer? transactionData) =>
        StartStorePurchase(new InappPurchaseIntent(productId, null, null, null, cartType, []), Source.InAppShop, transactionData);

    /// <summary>Does nothing while another purchase is in progress.</summary>
    /// <param name="offerProductId">The product whose items the offer grants.</param>
    /// <param name="offerPurchaseId">The store product that is paid for.</param>
    public void PurchaseOfferProduct(
        string offerId, string? analyticsId, string offerProductId, string offerPurchaseId, CartType cartType,
        TransactionDataContainer? transactionData) =>
        StartStorePurchase(
            new InappPurchaseIntent(offerPurchaseId, offerId, offerProductId, analyticsId, cartType, []), Source.Offers, transactionData);

    private void StartStorePurchase(InappPurchaseIntent intent, Source source, TransactionDataContainer? transactionData)
    {
        if (_InappService.PurchaseInProgress)
        {
            EngineLog.Info($"Purchase of {intent.ProductId} ignored: another purchase is in progress");
            return;
        }

        string goodsId = GoodsOf(intent);
        transactionData = TagItems(goodsId, source, transactionData);

        // The rules would refuse the goods only after the payment: a pass that is owned, or that has no season.
        if (!GetProductContents(goodsId).All(item => _ItemRoutingModule.ItemCanBeAdded(item, transactionData)))
        {
            _SignalBus.FireSignal(new IapServiceFailedSignal());
            _UIWindowsService.OpenProductPurchaseFailedWindow(PurchaseErrors.CantAddItems, null);
            return;
        }

        intent = intent with { SerializedTransactionData = RecordSerializer.Serialize(transactionData) };
        _SignalBus.FireSignal(new PaymentStartedSignal(intent.ProductId, intent.OfferId, intent.CartType));
        _InappService.BuyProduct(
            intent.ProductId, () => _InappJournal.SaveIntent(intent), (error, reason) => ProcessPurchaseFailed(error, intent, reason));
    }

    private void ProcessPurchaseFailed(InappErrorCode error, InappPurchaseIntent intent, string? storeReason)
    {
        if (error == InappErrorCode.OtherPurchaseInProgress)
            return;

        _SignalBus.FireSignal(new PaymentFailedSignal(intent.ProductId, intent.OfferId, intent.CartType, error, storeReason));
        ProcessPurchaseFailed(error);
    }

    private void ProcessPurchaseFailed(InappErrorCode error)
    {
        _SignalBus.FireSignal(new IapServiceFailedSignal());
        if (error is InappErrorCode.UserCancelled or InappErrorCode.Deferred)
            return;

        EngineLog.Warning($"The purchase failed: {error}");
        _SignalBus.FireSignal(new ErrorShownSignal("purchase", $"{error}"));
        string errorId = error == InappErrorCode.PurchasingNotInitialized ? "Error/ConnectionProblem" : "Error/Inapps/PurchaseFailed";
        _UIWindowsService.OpenProductPurchaseFailedWindow(errorId, null);
    }
}
