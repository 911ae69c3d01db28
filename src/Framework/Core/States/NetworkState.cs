namespace Quorvel.Core.States;

public enum NetworkState
{
    Disconnected,
    Disconnecting,
    Connected,
    Connecting,
    Error,
}
