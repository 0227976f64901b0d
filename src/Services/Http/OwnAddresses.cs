using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Brakmoor.Services.Http;

/// <summary>Finds the addresses by which other machines may reach this one.</summary>
internal static class OwnAddresses
{
    /// <summary>
    /// Those of networks with a router come first. IPv6 addresses are long, and listed only if there are no others. Without any network,
    /// this is the loopback address.
    /// </summary>
    public static IEnumerable<IPAddress> Find()
    {
        // Some virtual networks do not tell whether they are up.
        var addresses = (
            from network in NetworkInterface.GetAllNetworkInterfaces()
            where network.NetworkInterfaceType != NetworkInterfaceType.Loopback && network.OperationalStatus != OperationalStatus.Down
            let properties = network.GetIPProperties()
            orderby properties.GatewayAddresses.Count == 0
            from unicast in properties.UnicastAddresses
            where !unicast.Address.IsIPv6LinkLocal
            select unicast.Address).ToLookup(address => address.AddressFamily);
        var listed = addresses.Contains(AddressFamily.InterNetwork) ? AddressFamily.InterNetwork : AddressFamily.InterNetworkV6;
        return addresses[listed].DefaultIfEmpty(IPAddress.Loopback);
    }
}
