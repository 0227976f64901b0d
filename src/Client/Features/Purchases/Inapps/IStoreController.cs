namespace MorvelLib.SharedLogicClient.Common.Core.Features.Inapps;

/// <summary>A store that sells products for real money. Every call is answered in a later frame.</summary>
public interface IStoreController
{
    /// <summary>Receives the store's notifications; null stops them.</summary>
    IStoreListener? Listener { get; set; }

    /// <summary>Whether <see cref="FetchPurchases"/> delivers each unconfirmed order again as a pending purchase.</summary>
    bool DeliversFetchedOrders { get; set; }

    bool IsConnected { get; }

    /// <summary>The products that the game is configured to sell.</summary>
    IReadOnlyList<StoreProductDefinition> DefaultCatalog { get; }

    /// <param name="onFinished">Receives the exception that ended the attempt, or null.</param>
    void Connect(Action<Exception?> onFinished);

    void FetchProducts(IReadOnlyList<StoreProductDefinition> products);

    void FetchPurchases();

    /// <summary>Returns a fetched product, or null.</summary>
    StoreProduct? GetProduct(string id);

    void Purchase(StoreProduct product);

    /// <summary>Reports that the goods were delivered. Until then the store keeps the order, also across restarts.</summary>
    void Confirm(StoreOrder order);
}

/// <summary>The notifications of an <see cref="IStoreController"/>.</summary>
public interface IStoreListener
{
    void OnDisconnected(string message);

    void OnProductsFetched(IReadOnlyList<StoreProduct> products);

    void OnProductsFetchFailed(string reason, IReadOnlyList<StoreProductDefinition> failed);

    void OnPurchasesFetched(IReadOnlyList<StoreOrder> pending, IReadOnlyList<StoreOrder> deferred);

    void OnPurchasesFetchFailed(string reason, string message);

    /// <summary>An order is paid and waits for its confirmation.</summary>
    void OnPurchasePending(StoreOrder order);

    /// <param name="failure">Null if the confirmation succeeded.</param>
    void OnPurchaseConfirmed(StoreOrder order, StoreFailure? failure);

    void OnPurchaseFailed(StoreOrder order, StoreFailure failure);

    /// <summary>The payment waits for somebody's approval, and may arrive later as a pending purchase.</summary>
    void OnPurchaseDeferred(StoreOrder order);
}
