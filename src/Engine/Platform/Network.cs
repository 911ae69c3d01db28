using System.Net.NetworkInformation;

namespace Ginkgo;

/// <summary>Whether this machine is connected to anything.</summary>
public static class Network
{
    static Network() => NetworkChange.NetworkAvailabilityChanged += (_, change) => IsConnected = change.IsAvailable;

    /// <summary>Kept up to date by the system, so asking costs nothing. A test may take the network away.</summary>
    public static bool IsConnected { get; set; } = NetworkInterface.GetIsNetworkAvailable();

    /// <summary>Says whether a server could be reached now; one on this machine always can.</summary>
    public static bool Reaches(Uri server) => IsConnected || server.IsLoopback;
}
