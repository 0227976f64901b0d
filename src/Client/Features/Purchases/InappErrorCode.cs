namespace Brakmoor.Client.Features;

/// <summary>Why a real-money purchase failed. The names are used in localization keys and analytics.</summary>
public enum InappErrorCode
{
    PurchasingNotInitialized,
    OtherPurchaseInProgress,
    ProductNotFound,
    CriticalFailure,
    UserCancelled,
    Deferred,
}
