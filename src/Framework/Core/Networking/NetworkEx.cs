using System.Net.NetworkInformation;
using Quorvel.Core.Extensions;

namespace Quorvel.Core.Networking;

public static class NetworkEx
{
    /// <summary>The address of the first cable or radio network that is up, as twelve hexadecimal digits.</summary>
    public static string? GetMacAddress() => NetworkInterface.GetAllNetworkInterfaces()
        .FirstOrDefault(network =>
            network.NetworkInterfaceType.Is(NetworkInterfaceType.Ethernet, NetworkInterfaceType.Wireless80211)
            && network.OperationalStatus == OperationalStatus.Up)
        ?.GetPhysicalAddress().ToString();
}
