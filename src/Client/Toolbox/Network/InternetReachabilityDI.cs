using System.Collections;
using Brakmoor.Client.Backend;
using MorvelLib.NetworkUtils;

namespace Brakmoor.Client.Toolbox;

/// <summary>
/// A stricter <see cref="IInternetReachability"/> that registers itself. It fetches a known file from the services, and counts only
/// the right content as verified, since a captive portal answers every request with its own page.
/// </summary>
public sealed class InternetReachabilityDI : Component, IInternetReachability
{
    private const float CheckPeriod = 10, Timeout = 3;

    private readonly ManualResetEventSlim _manualResetEvent = new();
    private int _mainThreadId;

    public bool HasInternet => _manualResetEvent.IsSet;

    public bool WaitInternet(int timeout)
    {
        if (Environment.CurrentManagedThreadId != _mainThreadId)
            return _manualResetEvent.Wait(timeout);

        EngineLog.Error("Can't wait on main thread");
        return false;
    }

    protected override void OnCreated() => _mainThreadId = Environment.CurrentManagedThreadId;

    protected override void OnStart()
    {
        ContainerHolder.Container.RegisterInstance<IInternetReachability>(this);
        if (ServicesConnection.Current is { } connection)
            StartRoutine(Verify(connection));
    }

    private IEnumerator Verify(ServicesConnection connection)
    {
        while (true)
        {
            var probe = connection.Get($"{connection.Address.Root}/values.json");
            yield return probe.WaitFor(Timeout);
            if (probe is { IsOk: true, Body: [(byte)'{', ..] })
                _manualResetEvent.Set();
            else
                _manualResetEvent.Reset();

            yield return Wait.RealSeconds(CheckPeriod);
        }
    }
}
