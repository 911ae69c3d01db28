using BenchmarkDotNet.Attributes;
using Game;
using Game.Fight;
using Ginkgo;
using Google.Protobuf;

namespace Benchmarks;

/// <summary>What a frame of the flat card table costs on the player's turn, with thirteen cards in the hand.</summary>
[MemoryDiagnoser]
public class TableFrames
{
    const string Own = "own";

    /// <summary>From the first card to the last and back, so that always some are on their way.</summary>
    const int StepsOfSweep = 40;

    static readonly string[] others = ["one", "two", "three"];

    Window window = null!;
    GraphicsDevice device = null!;
    FramePainter painter = null!;
    FrameLoop loop = null!;
    int step;

    [GlobalSetup]
    public void Open()
    {
        window = new("benchmark", 1280, 720);
        device = new(window);
        painter = new(device);
        loop = new();
        ComponentType.Register(typeof(Gallery).Assembly);
        Gallery.OpenArchives();
        OpenLayers();
        LocalPlayerData.player = new() { Id = Own, Name = "銀杏茶客" };
        LocalPlayerData.isLogin = true;
        LocalPlayerData.Set("join", new GameEngineMessage.EngineIntoGameResp_100002 { PlayType = (int)PlayType.Gold, MsgDataPlayerIntoRoom = Room().ToByteString() });
        new SceneObject("Fight").AddComponent<FightManager>().IsSimpleMode = true;
        AssetManage.Instance.LoadSceneObject("UIFight");
        // Until the hand is worked out and everything has come to rest.
        for (var i = 0; i < 300; i++)
            Rest();
    }

    [GlobalCleanup]
    public void Close()
    {
        loop.End();
        painter.Dispose();
        device.Dispose();
        window.Dispose();
        foreach (var archive in ArchiveTable.All.ToArray())
            ArchiveTable.Close(archive);
    }

    [Benchmark(Description = "the clock runs")]
    public void Rest()
    {
        loop.Step(1 / 60f);
        painter.Draw(Scene.Current);
    }

    [Benchmark(Description = "the player sweeps over the cards")]
    public void Sweep()
    {
        var input = Scene.Current.Input;
        if (!input.IsPressed)
            input.Press(new(200, 80));
        var way = ++step % (2 * StepsOfSweep);
        input.Move(new(200 + 860f / StepsOfSweep * Math.Min(way, 2 * StepsOfSweep - way), 80));
        Rest();
    }

    /// <summary>The game's root stays switched off, or it would go on to look for its server.</summary>
    static void OpenLayers()
    {
        var root = new SceneObject("Root") { IsActive = false };
        _ = new SceneObject("3DRoot", root.Transform);
        root.AddComponent<Main>();
        new SceneObject("[Static]").AddComponent<NetControl>();
        var layers = new SceneObject("2DRoot");
        foreach (var name in (string[])["LV1", "LV2", "LV3"])
            new SceneObject(name, layers.Transform, hasRect: true).AddComponent<Canvas>();
        layers.AddComponent<UIRoot>();
    }

    static PlayerIntoRoomMessage.PlayerIntoRoomResp Room() => new()
    {
        MyMsgPlayerInfo = new() { PlayerId = Own, Weizhi = 0, Money = 12_860_000 },
        OtherMsgPlayerInfo = { others.Select((id, i) => new MsgDataMessage.MsgPlayerInfo { PlayerId = id, PlayerName = "旺角美姐", Weizhi = i + 1, Money = 560_000 }) },
        RoomInfo = new()
        {
            MsgPaiJuInfo = new()
            {
                State = 3,
                Difen = 100,
                WildCards = { 6, 19, 32, 45 },
                NowDaPaiPlayerId = Own,
                LastDaPaiPlayerId = others[0],
                StartTimestamp = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds(),
                EndTimestamp = DateTimeOffset.UtcNow.AddHours(1).ToUnixTimeMilliseconds(),
                MsgMyMahjongInfo = new() { MJ = { Enumerable.Range(1, 13).Select(i => i * 4 - 1) } },
                MsgOtherMahjongInfo = { others.Select((id, i) => new MsgDataMessage.MsgOtherMahjongInfo { PlayerId = id, WeiZhi = i + 1, MJNum = 13 }) },
            },
        },
    };
}
