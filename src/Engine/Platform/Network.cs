using System.Net.NetworkInformation;

namespace Ginkgo;

/// <summary>Whether this machine is connected to anything. Kept up to date by the system, so asking costs nothing.</summary>
public static class Network
{
    static volatile bool connected = NetworkInterface.GetIsNetworkAvailable();

    static Network() => NetworkChange.NetworkAddressChanged += (_, _) => LookAgain();

    /// <summary>Raised on a worker thread.</summary>
    public static event Action? Changed;

    /// <summary>Says whether a server could be reached now; one on this machine always can.</summary>
    public static bool Reaches(Uri server) => connected || server.IsLoopback;

    static void LookAgain()
    {
        var now = NetworkInterface.GetIsNetworkAvailable();
        if (now == connected)
            return;
        connected = now;
        Changed?.Invoke();
    }
}
