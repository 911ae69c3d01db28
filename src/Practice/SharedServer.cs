using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Quorvel.Core.IO;
using Quorvel.Core.Tasks;
using WebClient = Quorvel.Core.Networking.WebClient;

namespace Practice;

/// <summary>
/// The one server of a folder with accounts, run by whichever program has come first. Two servers would each
/// keep players in memory, and the last to write would undo what the other has written.
/// </summary>
public sealed class SharedServer : IAsyncDisposable
{
    /// <summary>Locked for as long as a server uses the folder. The system lets go of it even if the program is killed.</summary>
    const string LockFile = "server.lock";

    /// <summary>Where the folder's server can be joined, or where the last one could.</summary>
    const string AddressFile = "server.address";

    static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(200);

    /// <summary>How long another program may take to start its server.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    readonly CancellationTokenSource ended = new();
    readonly PracticeOptions options;
    Task succession = Task.CompletedTask;
    FileStream? held;
    PracticeServer? own;

    SharedServer(PracticeOptions options) => this.options = options;

    public Uri Address { get; private set; } = null!;

    /// <summary>The port of the folder's last server, so that whoever had joined it finds the next one; another if it is taken.</summary>
    int Port => options.Port == 0 && ReadAddress() is { } last && IsFree(last.Port) ? last.Port : options.Port;

    /// <summary>Whether this program runs the server by now, for all others too.</summary>
    public bool IsHere => own != null;

    /// <summary>Where damaged accounts lie that this program has found at its start; null if there were none.</summary>
    public string? DamagedAccounts => own?.DamagedAccounts;

    /// <summary>Joins the folder's server, or starts it if there is none. When a joined one ends, another follows at its address.</summary>
    public static async Task<SharedServer> Join(PracticeOptions options)
    {
        // The folder is made here, or the lock would look as if another program held it.
        FileEx.OpenFolder(options.DataFolder);
        FileEx.ClearPlace(Path.Combine(options.DataFolder, LockFile));

        var shared = new SharedServer(options);
        var begun = Stopwatch.GetTimestamp();
        // If a copy of the folder, opened in the same moment, is faster there, any other place will do.
        while (!await shared.TryStart(shared.Port, mayMove: options.Port == 0))
        {
            if (shared.ReadAddress() is { } address && await Answers(address))
            {
                options.Log($"practice server: joined {address}");
                shared.Address = address;
                shared.succession = Task.Run(shared.Succeed);
                break;
            }
            if (Stopwatch.GetElapsedTime(begun) > Patience)
            {
                throw new DiskException(DiskFault.Locked,
                    $"Another program uses the accounts in {options.DataFolder}, and its server doesn't answer");
            }
            await Task.Delay(Pause);
        }
        return shared;
    }

    public async ValueTask DisposeAsync()
    {
        await ended.CancelAsync();
        await succession;
        if (own != null)
            await own.DisposeAsync();
        held?.Dispose();
    }

    /// <summary>Starts a server, unless another program has one.</summary>
    async Task<bool> TryStart(int port, bool mayMove = false)
    {
        FileStream mine;
        try
        {
            mine = new(Path.Combine(options.DataFolder, LockFile), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException)
        {
            return false;
        }

        PracticeServer? server = null;
        try
        {
            server = await PracticeServer.Start(options with { Port = port, MayMove = mayMove });
            await WriteAddress(server.Address);
        }
        catch
        {
            // Whoever gets the lock next opens the accounts.
            if (server != null)
                await server.DisposeAsync();
            mine.Dispose();
            throw;
        }

        held = mine;
        own = server;
        Address = server.Address;
        // The first answer takes a tenth of a second more than all others. This way nobody waits for it.
        Answers(Address).Begin();
        return true;
    }

    /// <summary>Waits for the end of the joined server, and takes its place.</summary>
    async Task Succeed()
    {
        while (!ended.IsCancellationRequested)
        {
            try
            {
                await Task.Delay(Pause, ended.Token);
                if (await TryStart(Address.Port))
                    return;
            }
            catch (OperationCanceledException)
            {
                return;
            }
            catch (IOException busy)
            {
                options.Log($"practice server: {busy.Message}");
            }
        }
    }

    static async Task<bool> Answers(Uri address)
    {
        try
        {
            using var question = new HttpRequestMessage(HttpMethod.Get, $"{address}/Windows/Version.json");
            return (await WebClient.Ask(question, TimeSpan.FromSeconds(2))).Status == HttpStatusCode.OK;
        }
        // The server is still starting, or a killed program has left its address.
        catch (Exception early) when (early is HttpRequestException or IOException or TimeoutException)
        {
            return false;
        }
    }

    /// <summary>A successor finds its address there already, and needs no room on a full disk.</summary>
    async Task WriteAddress(Uri address)
    {
        if (ReadAddress() == address)
            return;
        var file = Path.Combine(options.DataFolder, AddressFile);
        FileEx.ClearPlace(file);
        await File.WriteAllTextAsync(file, address.ToString());
    }

    /// <summary>Null without a server up to now, or while one is just writing it.</summary>
    Uri? ReadAddress()
    {
        try
        {
            return new(File.ReadAllText(Path.Combine(options.DataFolder, AddressFile)));
        }
        catch (Exception missing) when (missing is IOException or UnauthorizedAccessException or UriFormatException)
        {
            return null;
        }
    }

    static bool IsFree(int port)
    {
        try
        {
            using var trial = new TcpListener(IPAddress.Loopback, port);
            trial.Start();
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }
}
