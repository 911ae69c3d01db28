using Ginkgo;
using Practice;
using Practice.Hall;

namespace Flows;

/// <summary>The practice server of a flow. It can be pulled away at any moment, and comes back at the same address.</summary>
public sealed class Server
{
    PracticeServer? running;
    Door? door;
    int port;

    public string Address => $"http://{door?.Place ?? $"127.0.0.1:{port}"}/res";

    public HallLoop Hall => running!.Hall;

    public bool IsRunning => running != null;

    /// <summary>Lets the game believe that the server stands elsewhere.</summary>
    public void MoveAway() => door = new(() => port);

    public async Task Start()
    {
        // Off the main thread, whose frames would otherwise carry every step of the server.
        running = await Task.Run(() => PracticeServer.Start(new()
        {
            DataFolder = Path.Combine(Folders.Data, "practice"),
            AccountFile = Path.Combine(AppContext.BaseDirectory, "accounts.txt"),
            AssetFolder = Folders.Packed,
            ProgramVersion = Application.Version,
            Port = port,
            Clock = Application.Clock,
            Seed = 1,
            Log = Note,
        }));
        port = running.Address.Port;
    }

    public async Task Stop()
    {
        if (running is not { } server)
            return;
        running = null;
        await Task.Run(async () => await server.DisposeAsync()).ConfigureAwait(false);
    }

    /// <summary>What the server can't do is a fault of the game: somebody waits for the answer.</summary>
    static void Note(string line)
    {
        if (line.Contains("nobody answers message") || line.Contains("Exception: "))
            Log.Error(line);
        else
            Log.Info(line);
    }
}
