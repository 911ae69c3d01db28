namespace Game;

/// <summary>How a request has ended.</summary>
public enum PendingEnd
{
    Answer,

    /// <summary>The server has refused something; it doesn't say which request that was.</summary>
    Error,

    /// <summary>The line was lost, and the request perhaps with it.</summary>
    Reconnect,
    Timeout,
}
