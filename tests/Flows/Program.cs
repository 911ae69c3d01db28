using System.Numerics;
using Flows;
using Ginkgo;

if (args is not [var name, .. var rest] || name == "look" && rest.Length < 2)
{
    Console.Error.WriteLine("usage: Flows <flow> [--data DIR] | Flows look <template or flow> <file.png> [--size 2560x1440] [--data DIR]");
    return 2;
}

var size = Option("--size") is { } wanted ? wanted.Split('x').Select(int.Parse).ToArray() : [1280, 720];
if (Option("--data") is { } folder)
    Folders.UseData(folder);
else
    Folders.UseData(Directory.CreateTempSubdirectory("ginkgo").FullName);

ComponentType.Register(typeof(Game.Main).Assembly);
using var game = new GameWindow(Application.Name, size[0], size[1], new SteppedClock(new(2026, 10, 24, 19, 30, 0, TimeSpan.Zero)));
using var player = new Player(game);
if (name != "look")
    return player.Play(Flow.Find(name) ?? throw new ArgumentException($"there is no flow \"{name}\"")) ? 0 : 1;

if (!player.Play(Flow.Find(rest[0]) ?? new TemplateView(rest[0])))
    return 1;
File.WriteAllBytes(rest[1], player.TakePicture().ToPng());
return 0;

string? Option(string option) => Array.IndexOf(args, option) is var place and >= 0 && place + 1 < args.Length ? args[place + 1] : null;
