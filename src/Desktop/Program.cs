using System.Runtime.InteropServices;
using Desktop;
using Game;
using Game.Hall;
using Ginkgo;
using Practice;
using Quorvel.Core.Tasks;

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
    using var gallery = new GameWindow(Application.Name, options.Size.Width, options.Size.Height);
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

// Server and first pictures get ready while the window opens.
Task.Run(Client.Prepare).Begin();
var practice = options.Server == null ? Task.Run(StartPracticeServer) : null;
using (var game = new GameWindow(Application.Name, options.Size.Width, options.Size.Height))
{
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
// The client has hung up by now, so that its end is no error to anybody. Nothing runs on this thread any more but waiting.
if (practice is { IsFaulted: false })
    Task.Run(async () => await (await practice).DisposeAsync()).Wait();
Preferences.Player.Save();
return 0;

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

static Task<SharedServer> StartPracticeServer() => SharedServer.Join(new()
{
    DataFolder = Path.Combine(Folders.Data, "practice"),
    AssetFolder = Folders.Packed,
    ProgramVersion = Application.Version,
    // The game sends a heartbeat a second. Others at the table shouldn't wait for a program that stands still.
    LongestSilence = TimeSpan.FromSeconds(30),
});
