using System.Net;

namespace Quorvel.Core.Networking;

/// <summary>The system's proxy for all but this machine itself: a proxy elsewhere can't reach a server here.</summary>
sealed class DirectLoopbackProxy(IWebProxy system) : IWebProxy
{
    public ICredentials? Credentials
    {
        get => system.Credentials;
        set => system.Credentials = value;
    }

    public Uri? GetProxy(Uri destination) => system.GetProxy(destination);

    public bool IsBypassed(Uri host) => host.IsLoopback || system.IsBypassed(host);
}
