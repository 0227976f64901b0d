namespace MorvelLib.ServerClientUtils;

/// <summary>How the machine is connected to a network.</summary>
public enum NetworkReachability
{
    NotReachable,
    ReachableViaCarrierDataNetwork,
    ReachableViaLocalAreaNetwork,
}
