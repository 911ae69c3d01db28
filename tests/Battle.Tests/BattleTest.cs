using Game;
using Game.Fight;
using Ginkgo;
using Google.Protobuf;
using Practice.CardTable;
using Practice.ComputerPlayers;
using Practice.Gateway;
using Protocol;

// There is one client in a process: its line, its player and its table are static.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace Battle.Tests;

/// <summary>
/// A client without a window at a real card table. All that goes between them goes as frames, on a clock that stands still
/// until both have nothing left to say.
/// </summary>
public abstract class BattleTest : ITableHost, IDisposable
{
    protected const string Id = "G1";

    readonly SynchronizationContext? contextBefore = SynchronizationContext.Current;
    readonly SteppedClock clock = new(new(2026, 10, 24, 19, 30, 0, TimeSpan.Zero));
    readonly Queue<Frame> requests = [];
    readonly FrameLoop loop;
    readonly CardRoom room;
    readonly List<string> failures = [];
    int framesUnderWay;
    GameEngineMessage.EngineIntoGameResp_100002? entry;

    protected BattleTest()
    {
        Application.Clock = clock;
        Log.Written += NoteFailure;
        Scene.Reset();
        loop = new();
        // Hidden, so that it hands on messages but doesn't begin to update the game.
        var root = new SceneObject("Root") { IsActive = false };
        _ = new SceneObject("3DRoot", root.Transform);
        root.AddComponent<Main>();
        new SceneObject("[Static]").AddComponent<NetControl>();
        // Asked for three cards, the player has no window to choose them in: the table takes the lowest.
        new SceneObject("Windows").AddComponent<ScreenManager>();
        loop.Receive.Add(MessageManager.Instance.HandOut);
        WebNetWork.Instance.OnSend += TakeRequest;

        LocalPlayerData.player = new() { Id = Id, Money = Money };
        LocalPlayerData.isLogin = true;
        var random = new Random(1);
        room = new(Settings, RegularsBook.Of(["One", "Two", "Three"], random), this, random);
    }

    protected static TableSettings Settings { get; } = new();

    /// <summary>The player's gold as the server knows it.</summary>
    protected long Money { get; set; } = 1_000_000;

    protected static FightManager Controller => FightManager.Instance;

    /// <summary>Plays for the player.</summary>
    private protected Hand Hand { get; } = new();

    protected DateTimeOffset Now => clock.GetUtcNow();

    /// <summary>Matches the player and opens the battle scene, as the lobby does, with somebody who handles the cards.</summary>
    protected void SitDown(PlayType playType = PlayType.Gold)
    {
        room.Open(playType, [Id], Now);
        OpenScene();
    }

    /// <summary>Begins the battle scene with what the server tells about the table.</summary>
    protected void OpenScene() => OpenScene(AskForSeat());

    protected void OpenScene(GameEngineMessage.EngineIntoGameResp_100002 seat)
    {
        if (Controller is { IsDestroyed: false } old)
            old.SceneObject.DestroyNow();
        LocalPlayerData.Set(LocalPlayerData.Entry, seat);
        new SceneObject("Fight").AddComponent<FightManager>();
        Controller.OnGameEvent += OnGameEvent;
        Controller.OnGameEvent += Hand.OnGameEvent;
        if (!Controller.IsGamePlaying)
            GetReady();
    }

    protected static void GetReady() =>
        NetControl.Request(new GameEngineMessage.EngineRoomOperateReq_100004 { Command = 1 }, FrameFormat.CardTable);

    /// <summary>The game as the server would tell it to a player who comes back now.</summary>
    protected MsgDataMessage.MsgPaiJuInfo AskForGame() =>
        PlayerIntoRoomMessage.PlayerIntoRoomResp.Parser.ParseFrom(AskForSeat().MsgDataPlayerIntoRoom).RoomInfo.MsgPaiJuInfo;

    /// <summary>Nothing arrives any more, and the table goes on alone.</summary>
    protected void LoseLine(TimeSpan time)
    {
        room.LoseSight(Id, Now);
        framesUnderWay = 0;
        NetControl.instance.Clean();
        for (var end = Now + time; room.NextMoment <= end;)
            GoOn();
    }

    /// <summary>Hears of everything before the hand does.</summary>
    protected virtual void OnGameEvent(GameEventType type, object? news)
    {
    }

    protected void RunUntil(Func<bool> isDone)
    {
        for (var steps = 0; !isDone(); steps++)
        {
            Assert.True(steps < 1_000_000, "The game has come to a standstill.");
            // Whatever fails in a handler only reaches the log.
            Assert.Empty(failures);
            if (requests.TryDequeue(out var request))
                Answer(request);
            else if (framesUnderWay > 0)
                TakeFrame();
            else
                GoOn();
        }
    }

    protected void Step(float seconds)
    {
        for (; seconds > 0; seconds -= .1f)
            loop.Step(.1f);
    }

    /// <summary>The client takes one message a frame.</summary>
    void TakeFrame()
    {
        framesUnderWay--;
        loop.Step(.01f);
    }

    void GoOn()
    {
        if (room.NextMoment > Now)
            clock.Advance(room.NextMoment.Value - Now);
        room.Continue(Now);
    }

    void Answer(Frame request)
    {
        Assert.Equal(100004, request.Id);
        var operation = GameEngineMessage.EngineRoomOperateReq_100004.Parser.ParseFrom(request.Payload.Span);
        room.Operate(Id, operation.Command, operation.MsgDataPlayerOperateCommand, Now);
    }

    GameEngineMessage.EngineIntoGameResp_100002 AskForSeat()
    {
        room.Enter(Id, Now);
        return entry!;
    }

    void TakeRequest(byte[] bytes)
    {
        Assert.True(Frame.TryRead(bytes, out var frame));
        requests.Enqueue(frame);
    }

    void NoteFailure(LogEntry entry)
    {
        if (entry.Kind is LogKind.Error or LogKind.Exception)
            failures.Add($"{entry.Message}\n{entry.Stack}");
    }

    /// <summary>Lets the client hear a broadcast that the table has no reason for.</summary>
    protected void Broadcast(IMessage message)
    {
        ((ITableHost)this).Send(Id, new GameEngineMessage.EngineRoomBroadcastResp_100005
        {
            Command = Frame.IdOf(message.GetType()),
            MsgDataBroadcast = message.ToByteString(),
        });
        RunUntil(() => framesUnderWay == 0);
    }

    /// <summary>The player as they come to the table.</summary>
    protected virtual Guest Guest => new(new() { PlayerId = Id, PlayerName = "阿明", Lv = 1, Money = Money });

    Guest ITableHost.Find(string playerId) => Guest;

    protected virtual Badge? BadgeOf(string id) => null;

    Badge? ITableHost.BadgeOf(string id) => BadgeOf(id);

    void ITableHost.Send(string playerId, IMessage message)
    {
        if (message is GameEngineMessage.EngineIntoGameResp_100002 reply)
        {
            entry = reply;
            return;
        }
        framesUnderWay++;
        MessageManager.Instance.AddMessage(Frame.Write(message, FrameFormat.CardTable));
    }

    protected virtual void Book(PlayedGame game) => Money = game.Results.First(result => result.Guest.Id == Id).Guest.Info.Money;

    void ITableHost.Book(PlayedGame game) => Book(game);

    public void Dispose()
    {
        WebNetWork.Instance.OnSend -= TakeRequest;
        Log.Written -= NoteFailure;
        Scene.Reset();
        SynchronizationContext.SetSynchronizationContext(contextBefore);
        Application.Clock = TimeProvider.System;
        GC.SuppressFinalize(this);
    }
}
