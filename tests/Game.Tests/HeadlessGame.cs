using System.Diagnostics;
using Game;
using Ginkgo;
using Google.Protobuf;
using Practice;
using Practice.Gateway;
using Quorvel;

// There is one client in a process: its line, its player and its files are static.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace GameTests;

/// <summary>The client without a window, on a main thread of its own and with a fresh data folder.</summary>
static class HeadlessGame
{
    static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(4), Patience = TimeSpan.FromSeconds(60);

    /// <summary>A client that hangs makes frames all the same; one that makes few of them only has to share its machine.</summary>
    const int LeastFrames = 5_000;

    /// <summary>Runs frames until the work is done, then ends the client.</summary>
    public static void Run(Func<FrameLoop, Task> work)
    {
        var data = Directory.CreateTempSubdirectory("game").FullName;
        Folders.UseData(data);
        VersionManager.ClearInstance();
        (Config.AssetBaseUrl, Config.GatewayUrl) = ("", "");
        Exception? failure = null;
        var thread = new Thread(() => failure = Record.Exception(() => RunFrames(work))) { IsBackground = true };
        thread.Start();
        thread.Join();
        Assert.Null(failure);
        foreach (var archive in ArchiveTable.All.ToArray())
            ArchiveTable.Close(archive);
        Directory.Delete(data, recursive: true);
    }

    /// <summary>Begins the game as the program does, with a server of its own.</summary>
    public static async Task<PracticeServer> Start(FrameLoop loop)
    {
        var server = await Task.Run(() => PracticeServer.Start(new()
        {
            DataFolder = Path.Combine(Folders.Data, "practice"),
            AssetFolder = Folders.Packed,
            ProgramVersion = Application.Version,
            Log = _ => { },
        }));
        Config.UatVersionBaseUrl = server.Address.ToString();
        Client.Start(loop);
        return server;
    }

    /// <summary>Brings the game to its login, where nobody answers, and lets it hear messages.</summary>
    public static void RunAtLogin(Func<Func<IMessage, Task>, Task> work) => Run(async loop =>
    {
        await using var server = await Start(loop);
        // The new line ends all requests that are under way.
        await Until(() => Scene.Current.Find("UILogin(Clone)") != null && NetControl.IsConnect);
        await work(async message =>
        {
            MessageManager.Instance.AddMessage(ProtobuffMerge.GetBytes(message));
            for (var frame = 0; frame < 3; frame++)
                await Task.Yield();
        });
        LocalPlayerData.Reset();
        Application.Clock = TimeProvider.System;
    });

    /// <summary>What the client sends of one kind meanwhile, as if somebody were logged in.</summary>
    public static async Task<List<Frame>> Sent(int id, Func<Task> work)
    {
        var sent = new List<Frame>();
        WebNetWork.Instance.OnSend += Note;
        LocalPlayerData.isLogin = true;
        await work();
        LocalPlayerData.isLogin = false;
        WebNetWork.Instance.OnSend -= Note;
        return sent;

        void Note(byte[] bytes)
        {
            if (Frame.TryRead(bytes, out var frame) && frame.Id == id)
                sent.Add(frame);
        }
    }

    /// <summary>Lets time stand still until the test moves it on: on a busy machine seconds pass between two frames.</summary>
    public static SteppedClock StopTime()
    {
        var clock = new SteppedClock(Application.Clock.GetUtcNow());
        Application.Clock = clock;
        return clock;
    }

    public static async Task Until(Func<bool> condition)
    {
        while (!condition())
            await Task.Yield();
    }

    static void RunFrames(Func<FrameLoop, Task> work)
    {
        var loop = new FrameLoop();
        using var heartbeat = new HeartbeatWait();
        var task = work(loop);
        var end = Stopwatch.StartNew();
        for (var frames = 0; !task.IsCompleted && (frames < LeastFrames || end.Elapsed < Patience); frames++)
        {
            loop.Step(1f / 30);
            heartbeat.Await();
            Thread.Sleep(Pause);
        }
        // A client that has failed is ended, too, or the next one would find it running.
        loop.End();
        Assert.True(task.IsCompleted, $"the game waits for something that doesn't come within {Patience.TotalSeconds} s");
        task.GetAwaiter().GetResult();
    }
}
