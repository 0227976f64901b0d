/*
 * Brings the store to the point where prices are known, and reconnects when the link is lost.
 * Connect opens the connection, OnConnected asks for the catalogue, and OnProductsFetched sets
 * Initialized, raises InappsInitialized and asks for open purchases. Failures on this way, and
 * later disconnections, lead to ScheduleRetry, whose timer calls Connect again; Reconnect skips
 * that wait. The two in-progress flags keep attempts from overlapping, so each answer from the
 * store has to clear its flag before another attempt can start.
 */
using Brakmoor.Client.Features;

namespace MorvelLib.SharedLogicClient.Common.Core.Features.Inapps;

// Connecting to the store and fetching its catalogue, with retries.
public sealed partial class InappService
{
    private const int FirstRetryDelaySec = 5, MaxRetryDelaySec = 120;

    private RetryTimer _retry = null!;
    private bool _ConnectInProgress, _FetchInProgress, _FailureLogged;

    /// <summary>Raised once, when the prices become known.</summary>
    public event Action InappsInitialized = delegate { };

    /// <summary>True once the catalogue has been fetched. It stays true if the connection is lost.</summary>
    public bool Initialized { get; private set; }

    /// <summary>
    /// Prices need only the catalogue, while buying also needs a live connection.
    /// </summary>
    public bool IsReady => Initialized && _StoreController.IsConnected;

    /// <summary>Connects now instead of waiting for the next retry.</summary>
    public void Reconnect()
    {
        if (IsReady)
            return;

        _retry.Cancel();
        _retry.ResetDelay();
        Connect();
    }

    void IStoreListener.OnDisconnected(string message)
    {
        LogFailure($"Billing disconnected: {message}");
        // During an attempt OnConnectFinished decides about the retry, so nothing is scheduled
        // here.
        if (!_ConnectInProgress)
            ScheduleRetry("the store disconnected");
    }

    void IStoreListener.OnProductsFetched(IReadOnlyList<StoreProduct> products)
    {
        EngineLog.Info($"Billing initialized, products fetched: {products.Count}");
        _FetchInProgress = false;
        _retry.ResetDelay();
        if (Initialized)
            return;

        // Set before the event is raised, because FindProduct returns null until then and
        // listeners could read no prices.
        Initialized = true;
        InappsInitialized();
        _StoreController.FetchPurchases();
    }

    void IStoreListener.OnProductsFetchFailed(string reason, IReadOnlyList<StoreProductDefinition> failed)
    {
        _FetchInProgress = false;
        string message = $"Billing failed to fetch products: {reason}";
        if (!Initialized)
        {
            LogFailure(message);
            ScheduleRetry("products are not fetched");
            return;
        }

        // Missing clones are normal: they exist only while an experiment runs.
        var real = failed.Select(product => product.Id).Where(id => !IsClone(id)).ToList();
        // With five failed products of which three are clones, this reports 3 clones and 2 real
        // SKUs.
        message += $". Not in store: {failed.Count - real.Count} {TestPrefix}* clones, {real.Count} real SKUs";
        // Only a list made up entirely of clones is harmless. An empty list says nothing about the
        // cause and is logged as an error, like a missing real product.
        if (failed.Count > 0 && real.Count == 0)
            EngineLog.Info(message);
        else
            EngineLog.Error(real.Count == 0 ? message : $"{message}: {string.Join(", ", real)}");
    }

    private void OnAppPause(bool isPaused)
    {
        if (!isPaused)
            Reconnect();
    }

    private void Connect()
    {
        if (_ConnectInProgress || _FetchInProgress || IsReady)
            return;

        // Connected but not ready means that the catalogue is still missing, for example after a
        // failed fetch, so only that step is repeated.
        if (_StoreController.IsConnected)
        {
            OnConnected();
            return;
        }

        _ConnectInProgress = true;
        _StoreController.Connect(OnConnectFinished);
    }

    private void OnConnectFinished(Exception? exception)
    {
        if (exception != null)
            LogFailure($"Billing failed to connect: {exception.Message}");

        // Cleared before the next step, since Connect returns at once while the flag is set.
        _ConnectInProgress = false;
        // The connection state decides, not the exception: an attempt that ends without an error
        // but also without a connection is retried.
        if (_StoreController.IsConnected)
            OnConnected();
        else
            ScheduleRetry("the store is not connected");
    }

    private void OnConnected()
    {
        _retry.ResetDelay();
        // After a lost connection comes back, the catalogue is already known and is not fetched
        // again.
        if (Initialized)
            return;

        _FetchInProgress = true;
        // Asks for each product twice: "gold" is requested as "gold" and "test_gold".
        _StoreController.FetchProducts(
            [.. _StoreController.DefaultCatalog.SelectMany(product => new[] { product, product with { Id = TestPrefix + product.Id } })]);
    }

    private void ScheduleRetry(string reason)
    {
        if (!_retry.IsScheduled)
            EngineLog.Info($"Billing is not ready ({reason}), next try in {_retry.DelaySec} s");
        _retry.Schedule();
    }

    private void LogFailure(string message)
    {
        if (_FailureLogged)
            EngineLog.Info(message);
        else
            EngineLog.Warning(message);
        // The first failure is a warning and later ones are information, so repeated retries do
        // not fill the log with warnings.
        _FailureLogged = true;
    }
}
