using System.Diagnostics;
using Game;
using Ginkgo;

namespace Benchmarks;

/// <summary>
/// Opens every window of the game for the first time, as the player sees it, then all of them again:
/// does any frame jerk, and does memory come to rest?
/// </summary>
public sealed class Windows : ScreenFrames
{
    const int Tours = 5;

    protected override void OpenScreen()
    {
    }

    public void Tour()
    {
        Open();
        // Their classes would ask for a server.
        var windows = ArchiveTable.All.SelectMany(archive => archive.Entries)
            .Where(entry => entry.Kind == AssetKind.Template).Select(entry => ArchiveTable.Find<Template>(entry.Path)!)
            .Where(template => template.Source.GetComponent<UIBase>() is { LV: not UILV.Local, ILClassName: not "" }).ToArray();
        foreach (var mark in windows.SelectMany(window => window.Source.GetComponentsBelow<UIBase>(withHidden: true)))
            mark.ILClassName = "";

        // Where players open the others.
        Show(windows.Single(window => window.Name == UIPath.UI_MainInterface));
        // As the game does once the lobby is there.
        Device.GiveBackMemory();
        Console.WriteLine($"The lobby has {RoomOfPictures >> 20} MB of pictures on the card.");
        Console.WriteLine($"{"window",-32} first two   longest   on the card");
        foreach (var window in windows)
        {
            var frames = Show(window);
            Console.WriteLine(FormattableString.Invariant(
                $"{window.Name,-32} {frames[0] + frames[1],6:f1} ms {frames.Max(),6:f1} ms {RoomOfPictures >> 20,6} MB"));
        }
        for (var tour = 1; tour <= Tours; tour++)
        {
            foreach (var window in windows)
                Show(window);
            Console.WriteLine($"tour {tour}: {Environment.WorkingSet >> 20} MB");
        }
        Close();
    }

    /// <summary>Gives the milliseconds of each frame, until the window is there and at rest.</summary>
    List<double> Show(Template window)
    {
        var begin = Stopwatch.GetTimestamp();
        var shown = window.Create(UIRoot.Instance.LV1);
        var curtain = shown.AddComponent<Curtain>();
        var frames = new List<double>();
        for (var rest = 10; rest > 0; rest -= curtain.IsAlive() ? 0 : 1)
        {
            Step();
            Present();
            frames.Add(Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
            // At sixty frames a second there is time for the workers between two of them.
            Thread.Sleep(TimeSpan.FromMilliseconds(Math.Max(0, 1000 / 60.0 - frames[^1])));
            begin = Stopwatch.GetTimestamp();
        }
        shown.Destroy();
        return frames;
    }
}
