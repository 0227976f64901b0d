using MorvelLib.NetworkUtils;

namespace Brakmoor.Client.Toolbox;

/// <summary>Chooses what answers <see cref="IInternetReachability"/>: the ping of the backend, or a stub that is always online.</summary>
public sealed class InternetReachabilityInit : Component
{
    public bool UseStub { get; init; }

    protected override void OnStart()
    {
        var container = ContainerHolder.Container;
        if (UseStub)
        {
            container.RegisterSingleton<InternetReachabilityStub>();
            container.RegisterCustom<IInternetReachability>(() => container.Resolve<InternetReachabilityStub>());
        }
        else
        {
            container.RegisterEngineSingleton<InternetReachabilityBackendTcpPing>(persistent: true);
            container.RegisterCustom<IInternetReachability>(() => container.Resolve<InternetReachabilityBackendTcpPing>());
        }
    }
}
