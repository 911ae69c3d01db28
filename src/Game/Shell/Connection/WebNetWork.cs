using Quorvel.Core.Tasks;

namespace Game;

/// <summary>The line to the gateway. What an earlier connection still reports counts for nothing.</summary>
public sealed class WebNetWork
{
    GatewayConnection? current;
    bool isOpen;

    public static WebNetWork Instance { get; } = new();

    /// <summary>Gives each frame as it comes, on a worker thread.</summary>
    public event Action<byte[]>? OnRecevie;

    /// <summary>Gives each frame that is to be sent, before the line takes it.</summary>
    public event Action<byte[]>? OnSend;

    /// <summary>The line is open, or has failed. Both are told on the main thread.</summary>
    public Action? onOpen { get; set; }

    public Action? onError { get; set; }

    /// <summary>Gives up the present connection and begins a new one.</summary>
    public void Connect(string url)
    {
        Close();
        current = new();
        Keep(current, url).Begin();
    }

    /// <summary>Sends a frame; without an open line it is dropped.</summary>
    public void Send(byte[] frame)
    {
        OnSend?.Invoke(frame);
        if (isOpen)
            current?.Send(frame);
    }

    public void Close()
    {
        if (current == null)
            return;
        Helper.Info("网络关闭:");
        current.Close();
        (current, isOpen) = (null, false);
    }

    async Task Keep(GatewayConnection connection, string url)
    {
        try
        {
            await connection.Open(new(url));
            if (connection != current)
                return;
            isOpen = true;
            onOpen?.Invoke();
            await connection.Run(frame =>
            {
                if (connection == current)
                    OnRecevie?.Invoke(frame);
            });
        }
        catch (Exception failure)
        {
            if (connection != current)
                return;
            Log.Warning($"连接失败: {failure.Message}");
            onError?.Invoke();
        }
    }
}
