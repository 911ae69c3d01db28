using System.Text;
using Flows;
using Ginkgo;

// What flows see and say is Chinese, and the console of Windows knows only the letters of its own country unless it is told.
Console.OutputEncoding = Encoding.UTF8;
if (args is not [var name, .. var rest] || name == "look" && rest.Length < 2)
{
    Console.Error.WriteLine("usage: Flows <flow> [--data DIR] [--games 200]"
        + " | Flows look <template or flow> <file.png> [--size 2560x1440] [--film .1] [--thrifty] [--simplified] [--data DIR]");
    return 2;
}

var isLook = name == "look";
var flow = Flow.Find(isLook ? rest[0] : name)
    ?? (isLook ? new TemplateView(rest[0]) : throw new ArgumentException($"there is no flow \"{name}\""));
if (flow is Games games && Option("--games") is { } count)
    games.Count = int.Parse(count);
var size = Option("--size") is { } wanted && wanted.Split('x') is [var width, var height]
    ? (int.Parse(width), int.Parse(height))
    : flow.Size;
using var folder = new DataFolder(Option("--data"));

ComponentType.Register(typeof(Game.Main).Assembly);
using var game = new GameWindow(Application.Name, size.Item1, size.Item2, new SteppedClock(new(2026, 10, 24, 19, 30, 0, TimeSpan.Zero)));
// As whoever has no graphics card sees it.
Device.IsThrifty = args.Contains("--thrifty");
using var player = new Player(game);
if (args.Contains("--simplified"))
    Game.Config.TextLanguage = Game.Data.TextLanguage.Simplified;
var film = Option("--film") is { } interval ? new Film(float.Parse(interval)) : null;
var isDone = player.Play(flow, film);
// Where a flow has failed, the picture shows how far it came.
if (isLook && args.Contains("--simplified"))
    Console.Error.WriteLine(string.Join('\n', OtherScript.Seen()));
if (isLook)
    File.WriteAllBytes(rest[1], (film?.ToSheet() ?? player.TakePicture()).ToPng());
return isDone ? 0 : 1;

string? Option(string option) => Array.IndexOf(args, option) is var place and >= 0 && place + 1 < args.Length ? args[place + 1] : null;
