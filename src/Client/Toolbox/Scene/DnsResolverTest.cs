/*
 * Polls a pooled DNS lookup from OnUpdate, so that the callback runs in the update loop and not on
 * a pool thread, and destroys itself once the task has ended, whether it succeeded or not.
 */
using System.Net;

namespace MorvelLib.Utils;

/// <summary>Resolves a host name in the background and reports the result on the main thread.</summary>
public sealed class DnsResolverTest : Component
{
    private readonly string _hostName;
    private readonly Action<bool> _onResult;
    private System.Threading.Tasks.Task? _resolution;

    private DnsResolverTest(string hostName, Action<bool> onResult)
    {
        _hostName = hostName;
        _onResult = onResult;
    }

    public static void TestHost(string hostName, Action<bool> onResult) =>
        ContainerHolder.World.Scenes.Lasting.Add(new DnsResolverTest(hostName, onResult));

    protected override void OnStart() => _resolution = System.Threading.Tasks.Task.Run(() => Dns.GetHostAddressesAsync(_hostName));

    protected override void OnUpdate()
    {
        if (_resolution is not { IsCompleted: true })
            return;

        Destroy();
        // A cancelled task carries no exception, so it logs nothing here but still reports false.
        if (_resolution.Exception?.InnerException is { } exception)
            EngineLog.Exception(exception, _hostName);

        _onResult(_resolution.IsCompletedSuccessfully);
    }
}
