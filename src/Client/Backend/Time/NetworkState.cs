using System.Net.NetworkInformation;
using Brakmoor.Client.Backend;
using MorvelLib.ClientConfig;
using S;

namespace MorvelLib.ServerClientUtils;

/// <summary>Whether the game is offline: in local-state mode, without a network, or from a connection problem to the next answer.</summary>
public sealed class NetworkState : Component
{
    private const float SecondsBetweenChecks = 2;

    [Dependency] private readonly Config _config = null!;
    [Dependency] private readonly RequestQueue _requestQueue = null!;

    private bool _isBackendAnswering, _isBackendOnThisMachine;
    private float _sinceLastCheck;
    private NetworkReachability? _reachabilityInThisFrame;

    /// <summary>The connection is back.</summary>
    public event Action OnTimeToReplaceStateOnServer = delegate { };

    /// <summary>The game has resumed after a pause and is online.</summary>
    public event Action OnTimeToSaveStateOnServer = delegate { };

    public event Action OnOffline = delegate { };

    public bool OfflineMode => _config.UseLocalState || !_isBackendAnswering || NetworkReachability == NetworkReachability.NotReachable;

    /// <summary>Cached for the rest of the frame.</summary>
    public NetworkReachability NetworkReachability => _reachabilityInThisFrame ??= GetNetworkReachability();

    /// <summary>Queries the system. A desktop cannot distinguish a carrier from a local network.</summary>
    public Func<bool> IsNetworkAvailable { get; set; } = NetworkInterface.GetIsNetworkAvailable;

    /// <summary>A backend on this machine needs no network.</summary>
    public NetworkReachability GetNetworkReachability() => _isBackendOnThisMachine || IsNetworkAvailable()
        ? NetworkReachability.ReachableViaLocalAreaNetwork
        : NetworkReachability.NotReachable;

    /// <summary>The backend has answered a request.</summary>
    public void OnConnectionRestored()
    {
        if (_isBackendAnswering)
            return;

        _isBackendAnswering = true;
        OnTimeToReplaceStateOnServer();
    }

    public void OnConnectionProblem()
    {
        if (!_isBackendAnswering)
            return;

        _isBackendAnswering = false;
        OnOffline();
    }

    protected override void OnCreated()
    {
        this.Inject();
        _isBackendOnThisMachine = ServicesConnection.Current is { Address.IsLoopback: true };
        _requestQueue.OnComplete += OnResponse;
        _requestQueue.OnConnectionProblem += OnFailedAttempt;
        _requestQueue.OnConnectionWarning += OnFailedAttempt;
        World.Application.PauseChanged += OnPauseChanged;
    }

    protected override void OnUpdate()
    {
        _sinceLastCheck += Clock.Delta;
        if (_sinceLastCheck < SecondsBetweenChecks)
            return;

        _sinceLastCheck = 0;
        if (_isBackendAnswering && NetworkReachability == NetworkReachability.NotReachable)
            OnConnectionProblem();
    }

    protected override void OnLateUpdate() => _reachabilityInThisFrame = null;

    protected override void OnDestroyed()
    {
        _requestQueue.OnComplete -= OnResponse;
        _requestQueue.OnConnectionProblem -= OnFailedAttempt;
        _requestQueue.OnConnectionWarning -= OnFailedAttempt;
        World.Application.PauseChanged -= OnPauseChanged;
    }

    private void OnResponse(Response response, DataCollection envelope) => OnConnectionRestored();

    private void OnFailedAttempt(Response? response, Exception exception) => OnConnectionProblem();

    private void OnPauseChanged(bool isPaused)
    {
        if (!isPaused && !OfflineMode)
            OnTimeToSaveStateOnServer();
    }
}
