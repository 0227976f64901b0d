/*
 * Asks the realtime client to connect and calls back when the master server is reached. Start
 * subscribes to that event; a caller that gives up has to call Stop, or a later connection would
 * still run the callback. The dependencies must be injected before Start.
 */
using Brakmoor.Client.Backend;
using Brakmoor.Client.Match;

namespace Common.Network;

/// <summary>One attempt to connect to the room server. A failure is reported by <see cref="PhotonEventsProvider"/>.</summary>
public sealed class ConnectTask(Action completeCallback)
{
    [Dependency] private readonly RealtimeClient _RealtimeClient = null!;
    [Dependency] private readonly PhotonEventsProvider _PhotonEventsProvider = null!;
    [Dependency] private readonly PhotonConnectionSettings _PhotonConnectionSettings = null!;

    /// <summary>Replaces any connection or attempt that exists.</summary>
    public void Start()
    {
        if (_RealtimeClient.IsConnected)
            EngineLog.Info("photon already connected, disconnecting");
        else if (_RealtimeClient.State == RealtimeState.Connecting)
            EngineLog.Error("photon connection already in progress");

        // Subscribed before Connect, so that even an immediate success is noticed.
        _PhotonEventsProvider.OnConnectedToMasterEvent += ConnectionComplete;
        EngineLog.Info($"connect to photon: {_RealtimeClient.State}");
        _RealtimeClient.Connect(_PhotonConnectionSettings.PhotonAddress);
    }

    public void Stop() => _PhotonEventsProvider.OnConnectedToMasterEvent -= ConnectionComplete;

    private void ConnectionComplete()
    {
        // Comes first so that later connections do not run the callback again.
        Stop();
        completeCallback();
    }
}
