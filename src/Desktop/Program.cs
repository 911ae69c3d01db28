using System.Runtime.InteropServices;
using System.Text;
using Desktop;
using Game;
using Game.Hall;
using Ginkgo;
using Practice;
using Quorvel.Core.Tasks;

// The log is Chinese, and the console of Windows knows only the letters of its own country unless it is told.
Console.OutputEncoding = Encoding.UTF8;
if (Options.Read(args) is not { } options)
{
    Console.WriteLine(Options.Help);
    return args is ["--help"] ? 0 : 2;
}
if (options.DataFolder is { } folder)
    Folders.UseData(folder);

Application.IsDevelopment = options.IsDevelopment;
if (options.IsGallery)
{
    using var gallery = OpenWindow(options.Size);
    if (gallery == null)
        return 1;
    if (options.IsGalleryOfAssets)
        GalleryAssets.Open().Begin();
    else
        Gallery.Open();
    gallery.Run();
    return 0;
}

// Whoever ends the program from outside ends it as the player does: everything is saved.
using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Quit);
using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Quit);
using var hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Quit);

// Server and first pictures get ready while the window opens.
Task.Run(Client.Prepare).Begin();
var practice = options.Server == null ? Task.Run(StartPracticeServer) : null;
var window = OpenWindow(options.Size);
if (window != null)
    Play(window, options, practice);
// The client has hung up by now, so that its end is no error to anybody. Nothing runs on this thread any more but waiting.
if (practice != null)
    Task.Run(() => End(practice)).Wait();
Preferences.Player.Save();
return window == null ? 1 : 0;

// Null on a machine without display or graphics; a line says what it lacks.
static GameWindow? OpenWindow((int Width, int Height) size)
{
    try
    {
        return new(Application.Name, size.Width, size.Height);
    }
    catch (PlatformNotSupportedException lack)
    {
        Console.Error.WriteLine(lack.Message);
        return null;
    }
}

static void Play(GameWindow window, Options options, Task<SharedServer>? practice)
{
    using var game = window;
    Config.IsServerNamed = options.Server != null;
    Config.UatVersionBaseUrl = $"{options.Server}";
    if (practice != null)
        Config.ServerStart = TakeAddress(practice);
    // Only a server on this machine takes the word of a host that moves no money.
    if (options.Server?.IsLoopback != false)
        Main.Host = new PracticeHost();
    Client.Start(game.Loop);
    game.Run();
}

static void Quit(PosixSignalContext signal)
{
    signal.Cancel = true;
    Application.Quit();
}

static async Task TakeAddress(Task<SharedServer> practice)
{
    var server = await practice;
    Config.UatVersionBaseUrl = server.Address.ToString();
    Config.RunsServer = () => server.IsHere;
    Config.DamagedAccounts = server.DamagedAccounts;
}

// A server that could not start has nothing to end, and the game has told why.
static async Task End(Task<SharedServer> practice)
{
    await Task.WhenAny(practice);
    if (practice.IsCompletedSuccessfully)
        await practice.Result.DisposeAsync();
}

static Task<SharedServer> StartPracticeServer() => SharedServer.Join(new()
{
    DataFolder = Path.Combine(Folders.Data, "practice"),
    AssetFolder = Folders.Packed,
    ProgramVersion = Application.Version,
    // The game sends a heartbeat a second. Others at the table shouldn't wait for a program that stands still.
    LongestSilence = TimeSpan.FromSeconds(30),
});
