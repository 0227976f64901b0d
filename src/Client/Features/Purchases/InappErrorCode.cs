namespace Brakmoor.Client.Features;

/// <summary>Why a purchase for real money failed. The names reach text keys and analytics.</summary>
public enum InappErrorCode
{
    PurchasingNotInitialized,
    OtherPurchaseInProgress,
    ProductNotFound,
    CriticalFailure,
    UserCancelled,
    Deferred,
}
