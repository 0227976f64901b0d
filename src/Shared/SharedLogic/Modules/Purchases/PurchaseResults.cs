namespace MorvelLib.SharedLogic.Modules;

/// <summary>The outcome of buying a product. <see cref="ItemId"/> is the product's id.</summary>
public readonly record struct PurchaseResult(
    string ItemId,
    int Count,
    bool Success,
    TransactionDataContainer? TransactionData,
    string ErrorId);

/// <summary>The outcome of paying for a service. <see cref="ErrorId"/> means something only without <see cref="Success"/>.</summary>
public readonly record struct ServicePurchaseResult(
    string ServiceId,
    int Count,
    bool Success,
    IReadOnlyList<InventoryItemData>? Price,
    string ErrorId);

/// <summary>Why a purchase was refused; each is also the key of the text that tells the player.</summary>
public static class PurchaseErrors
{
    public const string None = "";
    public const string NotEnoughCurrency = "Error/NotEnoughCurrency";
    public const string CantAddItems = "Error/CantAddItems";
    public const string ServiceError = "Error/ServiceError";
}
