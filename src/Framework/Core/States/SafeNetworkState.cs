using Quorvel.Core.Utils;
using static Quorvel.Core.States.NetworkState;

namespace Quorvel.Core.States;

/// <summary>The life of a connection.</summary>
public sealed class SafeNetworkState() : SafeState<NetworkState>(Disconnected, new Dictionary<NetworkState, NetworkState[]>
{
    [Connecting] = [Disconnected, Error],
    [Connected] = [Connecting, Error],
    [Disconnected] = [Disconnecting],
    [Disconnecting] = [Connected, Connecting, Error],
    [Error] = [Disconnecting, Connecting, Connected],
});
