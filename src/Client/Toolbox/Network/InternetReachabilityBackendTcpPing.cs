/*
 * A routine started on the main thread pings the backend and records the outcome in an event,
 * which HasInternet reads and WaitInternet blocks on. The event starts unset, so the host counts
 * as unreachable until a first ping succeeds, and for good if there is no services connection at
 * the start.
 */
using System.Collections;
using Brakmoor.Client.Backend;

namespace MorvelLib.NetworkUtils;

/// <summary>Pings the services' HTTP server every ten seconds. Any response counts as reachable, and no response in time as not.</summary>
public sealed class InternetReachabilityBackendTcpPing : Component, IInternetReachability
{
    private const float CheckPeriod = 10, Timeout = 3;

    private readonly ManualResetEventSlim _isReachable = new();
    private int _mainThreadId;

    public bool HasInternet => _isReachable.IsSet;

    public bool WaitInternet(int timeout)
    {
        // Blocking the main thread would also hold up the routine that sets the event.
        if (Environment.CurrentManagedThreadId != _mainThreadId)
            return _isReachable.Wait(timeout);

        EngineLog.Error("Can't wait on main thread");
        return false;
    }

    protected override void OnCreated() => _mainThreadId = Environment.CurrentManagedThreadId;

    protected override void OnStart()
    {
        if (ServicesConnection.Current is { } connection)
            StartRoutine(Ping(connection));
    }

    private IEnumerator Ping(ServicesConnection connection)
    {
        while (true)
        {
            var ping = connection.Get(connection.Address.Root);
            yield return ping.WaitFor(Timeout);
            if (ping is { IsDone: true, Error: null })
                _isReachable.Set();
            else
                _isReachable.Reset();

            yield return Wait.RealSeconds(CheckPeriod);
        }
    }
}
