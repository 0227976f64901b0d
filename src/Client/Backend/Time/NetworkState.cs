using System.Net.NetworkInformation;
using MorvelLib.ClientConfig;

namespace MorvelLib.ServerClientUtils;

/// <summary>Whether the game is offline: in local-state mode, without a network, or from a connection problem to the next answer.</summary>
public sealed class NetworkState : Component
{
    private const float SecondsBetweenChecks = 2;

    [Dependency] private readonly Config _config = null!;

    private bool _isBackendAnswering;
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

    public NetworkReachability GetNetworkReachability() =>
        IsNetworkAvailable() ? NetworkReachability.ReachableViaLocalAreaNetwork : NetworkReachability.NotReachable;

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

    protected override void OnDestroyed() => World.Application.PauseChanged -= OnPauseChanged;

    private void OnPauseChanged(bool isPaused)
    {
        if (!isPaused && !OfflineMode)
            OnTimeToSaveStateOnServer();
    }
}
