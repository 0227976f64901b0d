/*
 * Sells the premium products of the product table through a demo sheet, and answers a frame later
 * through Listener or the given callback. Load has to run first, as it fills the products and the
 * unconfirmed orders, and the fetches fail until Connect has succeeded. An accepted purchase is
 * saved before the listener hears of it, and stays listed until Confirm removes it. Fault switches
 * single failures on.
 */
using System.Globalization;
using System.Text.Json;
using Brakmoor.Client.Backend;
using Brakmoor.Client.Ui.Framework;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient.Common.Core.Features.Inapps;

namespace Brakmoor.Client.App;

/// <summary>Stands in for a real-money store, and takes no money. Paid orders stay in a file until they are confirmed.</summary>
public sealed class DemoStore : IStoreController, ILoadableService
{
    public const string FileName = "store-orders.json";

    /// <summary>
    /// Turns a null or missing field of a saved order into a JsonException, which ReadOrders
    /// handles, instead of an order without an id.
    /// </summary>
    private static readonly JsonSerializerOptions Json = new()
    {
        RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true,
    };

    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly List<ProductDef> _ProductDefs = null!;

    private Dictionary<string, StoreProduct> _products = [];
    private List<SavedOrder> _unconfirmed = [];

    /// <summary>The ways in which tests can make the store fail.</summary>
    [Flags]
    public enum Faults { None = 0, Unreachable = 1, Declined = 2, Deferred = 4, ConfirmationFails = 8 }

    public Faults Fault
    {
        get;
        set
        {
            field = value;
            // Only an open connection that becomes unreachable raises the event. IsConnected falls
            // at once, so a fetch that is already queued fails as well. Clearing the fault does
            // not reconnect; that takes another Connect.
            if (!IsConnected || !value.HasFlag(Faults.Unreachable))
                return;

            IsConnected = false;
            InNextFrame(() => Listener?.OnDisconnected("The store is unreachable."));
        }
    }

    public IStoreListener? Listener { get; set; }

    public bool DeliversFetchedOrders { get; set; }

    public bool IsConnected { get; private set; }

    public IReadOnlyList<StoreProductDefinition> DefaultCatalog =>
        [.. _products.Keys.Select(id => new StoreProductDefinition(id, StoreProductType.Consumable))];

    private static string? FilePath => ServicesConnection.PathOf(FileName);

    public void Load()
    {
        // A product can have several rows, one for each item in it. ToDictionary would throw on a
        // repeated id, so the first row stays and sets the price.
        _products = _ProductDefs.Where(row => row.PremiumProduct).DistinctBy(row => row.ProductId)
            .ToDictionary(row => row.ProductId, row => new StoreProduct(row.ProductId, PriceOf(row)));
        _unconfirmed = ReadOrders();
    }

    public void Connect(Action<Exception?> onFinished) => InNextFrame(() =>
    {
        IsConnected = !Fault.HasFlag(Faults.Unreachable);
        onFinished(IsConnected ? null : new IOException("The store is unreachable."));
    });

    public void FetchProducts(IReadOnlyList<StoreProductDefinition> products) => InNextFrame(() =>
    {
        if (!IsConnected)
        {
            Listener?.OnProductsFetchFailed($"{StoreFailureReason.StoreNotConnected}", products);
            return;
        }

        // One request can bring two answers: asked for a, b and c with b unknown, the listener
        // gets a and c as fetched, and then b as failed.
        Listener?.OnProductsFetched([.. products.Select(product => GetProduct(product.Id)).OfType<StoreProduct>()]);
        if (products.Where(product => GetProduct(product.Id) == null).ToList() is [_, ..] missing)
            Listener?.OnProductsFetchFailed("ProductsUnavailable", missing);
    });

    public void FetchPurchases() => InNextFrame(() =>
    {
        if (!IsConnected)
        {
            Listener?.OnPurchasesFetchFailed($"{StoreFailureReason.StoreNotConnected}", "The store is unreachable.");
            return;
        }

        // A list of its own, so a listener that changes the orders does not disturb the loop
        // below. The product is null if a saved id is no longer in the table.
        var pending = _unconfirmed.ConvertAll(order => CreateOrder(order.TransactionId, GetProduct(order.ProductId)));
        Listener?.OnPurchasesFetched(pending, deferred: []);
        if (DeliversFetchedOrders)
            pending.ForEach(order => Listener?.OnPurchasePending(order));
    });

    public StoreProduct? GetProduct(string id) => _products.GetValueOrDefault(id);

    public void Purchase(StoreProduct product) =>
        _UIWindowsService.OpenStandIn<DemoStoreSheet>(new SetupDataContainer().Set(product), isAccepted =>
            InNextFrame(() => Settle(product, isAccepted)));

    /// <summary>
    /// Without a listener Finish does not run either, and the order stays unconfirmed.
    /// </summary>
    public void Confirm(StoreOrder order) => InNextFrame(() => Listener?.OnPurchaseConfirmed(order, Finish(order)));

    private static StorePrice PriceOf(ProductDef row)
    {
        // An amount of 5 reads $5.00, with a point in every system language.
        decimal amount = decimal.Round((decimal)row.RealPoints, 2);
        return new StorePrice(amount, amount.ToString("$0.00", CultureInfo.InvariantCulture), "USD");
    }

    private static StoreOrder CreateOrder(string transactionId, StoreProduct? product) =>
        new(transactionId, product, IsTest: LaunchOptions.Current.IsDeveloper);

    /// <summary>
    /// The first match decides: the player's refusal outranks the faults, and Declined outranks
    /// Deferred. The last condition writes the order, so it is reported as pending only once it is
    /// saved, and a failed write becomes a failed purchase. A deferred order is not saved.
    /// </summary>
    private void Settle(StoreProduct product, bool isAccepted)
    {
        var order = CreateOrder($"{Guid.NewGuid():N}", product);
        if (!isAccepted)
            Listener?.OnPurchaseFailed(order, new StoreFailure(StoreFailureReason.UserCancelled));
        else if (Fault.HasFlag(Faults.Declined))
            Listener?.OnPurchaseFailed(order, new StoreFailure(StoreFailureReason.PaymentDeclined));
        else if (Fault.HasFlag(Faults.Deferred))
            Listener?.OnPurchaseDeferred(order);
        else if (WriteOrders([.. _unconfirmed, new SavedOrder(order.TransactionId, product.Id)]) is { } failure)
            Listener?.OnPurchaseFailed(order, failure);
        else
            Listener?.OnPurchasePending(order);
    }

    private StoreFailure? Finish(StoreOrder order)
    {
        if (Fault.HasFlag(Faults.ConfirmationFails))
            return new StoreFailure(StoreFailureReason.StoreNotConnected);

        // An equal count means that no saved order has this id, as on a second confirmation;
        // nothing is written then.
        var others = _unconfirmed.FindAll(saved => saved.TransactionId != order.TransactionId);
        return others.Count == _unconfirmed.Count ? new StoreFailure(StoreFailureReason.DuplicateTransaction) : WriteOrders(others);
    }

    private List<SavedOrder> ReadOrders()
    {
        if (FilePath is not { } path || !File.Exists(path))
            return [];

        try
        {
            return [.. (JsonSerializer.Deserialize<List<SavedOrder?>>(File.ReadAllBytes(path), Json) ?? []).OfType<SavedOrder>()];
        }
        catch (Exception exception) when (exception is JsonException || WholeFile.IsIoError(exception))
        {
            WholeFile.SetAside(path, exception);
            return [];
        }
    }

    private StoreFailure? WriteOrders(List<SavedOrder> orders)
    {
        try
        {
            if (FilePath is { } path)
                WholeFile.Write(path, JsonSerializer.SerializeToUtf8Bytes(orders));
            // Replaced only after the write, so a failure leaves the old list in memory. Without a
            // path the orders last for this run only.
            _unconfirmed = orders;
            return null;
        }
        catch (Exception exception) when (WholeFile.IsIoError(exception))
        {
            return new StoreFailure(StoreFailureReason.Unknown, exception.Message);
        }
    }

    private void InNextFrame(Action action) => _EngineEventProvider.InNextFrame(action);

    private sealed record SavedOrder(string TransactionId, string ProductId);
}
