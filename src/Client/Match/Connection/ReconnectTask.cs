/*
 * Uses two routines that share the _Reconnecting flag. Check waits for the first connection, then
 * tests it every frame and starts Reconnect after a loss. Reconnect polls the client's state until
 * it is Joined. Stopping the check does not stop a reconnection in progress.
 */
using System.Collections;
using Brakmoor.Client.Match;

namespace Common.Network;

/// <summary>Watches the connection, and after a loss keeps reconnecting until the client is back in its room or gives up.</summary>
public sealed class ReconnectTask(Action reconnectCompleteCallback, Action reconnectStartedCallback)
{
    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;
    [Dependency] private readonly RealtimeClient _RealtimeClient = null!;

    private Routine? _ReconnectionCheckRoutine, _ReconnectionRoutine;
    private bool _Reconnecting;

    public void StartReconnectionCheck() => _EngineEventProvider.StartRoutineSafe(Check(), ref _ReconnectionCheckRoutine);

    public void StopReconnectionCheck() => _EngineEventProvider.StopRoutineSafe(ref _ReconnectionCheckRoutine);

    public void StopReconnection()
    {
        _EngineEventProvider.StopRoutineSafe(ref _ReconnectionRoutine);
        // A stopped routine cannot reset the flag itself. If Check is still running without a
        // connection, it will start a new reconnection, so giving up means stopping the check as
        // well.
        _Reconnecting = false;
    }

    private IEnumerator Check()
    {
        // Without this wait, the initial connecting would be taken for a loss.
        while (!_RealtimeClient.IsConnected)
            yield return null;

        while (true)
        {
            if (!_Reconnecting && !_RealtimeClient.IsConnected)
            {
                _Reconnecting = true;
                _EngineEventProvider.StartRoutineSafe(Reconnect(), ref _ReconnectionRoutine);
            }

            yield return null;
        }
    }

    private IEnumerator Reconnect()
    {
        reconnectStartedCallback();
        while (_RealtimeClient.State != RealtimeState.Joined)
        {
            // In other states the loop only waits; an attempt that falls back to PeerCreated is
            // repeated.
            if (_RealtimeClient.State == RealtimeState.PeerCreated)
                _RealtimeClient.ReconnectAndRejoin();
            yield return null;
        }

        EngineLog.Info("reconnect completed");
        _Reconnecting = false;
        reconnectCompleteCallback();
    }
}
