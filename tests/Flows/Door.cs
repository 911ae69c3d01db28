using System.Net;
using System.Net.Sockets;

namespace Flows;

/// <summary>Leads to a server under the name of this machine. A game that comes through it believes that it needs a network.</summary>
sealed class Door
{
    readonly TcpListener listener = TcpListener.Create(0);
    readonly Func<int> server;

    public Door(Func<int> server)
    {
        this.server = server;
        listener.Start();
        Task.Run(Open);
    }

    public string Place => $"{Dns.GetHostName()}:{((IPEndPoint)listener.LocalEndpoint).Port}";

    async Task Open()
    {
        while (true)
            _ = Lead(await listener.AcceptTcpClientAsync());
    }

    async Task Lead(TcpClient guest)
    {
        using var host = new TcpClient();
        try
        {
            await host.ConnectAsync(IPAddress.Loopback, server());
            await Task.WhenAll(Carry(guest, host), Carry(host, guest));
        }
        catch (SocketException)
        {
            // Nobody is at home.
            guest.Close();
        }
    }

    /// <summary>Where one side ends, the other does, too.</summary>
    static async Task Carry(TcpClient from, TcpClient to)
    {
        try
        {
            await from.GetStream().CopyToAsync(to.GetStream());
        }
        catch (IOException)
        {
        }
        from.Close();
        to.Close();
    }
}
