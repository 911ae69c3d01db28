/*
 * Measures the flat card table with a made-up room instead of a server. OpenScreen stores the
 * player and the room message first, and only then creates the fight manager and the screen. Rest
 * takes a plain step, and Sweep moves the pressed pointer before the same step, with `step`
 * carrying its position from call to call.
 */
using BenchmarkDotNet.Attributes;
using Game;
using Game.Fight;
using Ginkgo;
using Google.Protobuf;

namespace Benchmarks;

/// <summary>What a frame of the flat card table costs on the player's turn, with thirteen cards in the hand.</summary>
public class TableFrames : ScreenFrames
{
    const string Own = "own";

    /// <summary>From the first card to the last and back, so that always some are on their way.</summary>
    const int StepsOfSweep = 40;

    static readonly string[] others = ["one", "two", "three"];

    int step;

    protected override void OpenScreen()
    {
        LocalPlayerData.player = new() { Id = Own, Name = "銀杏茶客" };
        LocalPlayerData.isLogin = true;
        LocalPlayerData.Set(LocalPlayerData.Entry, new GameEngineMessage.EngineIntoGameResp_100002
        {
            PlayType = (int)PlayType.Gold,
            MsgDataPlayerIntoRoom = Room().ToByteString(),
        });
        new SceneObject("Fight").AddComponent<FightManager>().IsSimpleMode = true;
        AssetManage.Instance.LoadSceneObject("UIFight");
    }

    [Benchmark(Description = "the clock runs")]
    public void Rest() => Step();

    [Benchmark(Description = "the player sweeps over the cards")]
    public void Sweep()
    {
        var input = Scene.Current.Input;
        // Pressed once and never released, so that all later calls continue the same drag.
        if (!input.IsPressed)
            input.Press(new(200, 80));
        // Runs from 0 to 79 and is folded at 40, each step being 21.5 wide: 0 gives x = 200, 40
        // gives 1060, and 41 gives 1038.5 on the way back.
        var way = ++step % (2 * StepsOfSweep);
        input.Move(new(200 + 860f / StepsOfSweep * Math.Min(way, 2 * StepsOfSweep - way), 80));
        Rest();
    }

    /// <summary>
    /// It is the player's own turn, with an end an hour ahead so that it outlasts the measurement.
    /// The hand is 3, 7, 11 and so on up to 51, which includes 19, one of the wild cards.
    /// </summary>
    static PlayerIntoRoomMessage.PlayerIntoRoomResp Room() => new()
    {
        MyMsgPlayerInfo = new() { PlayerId = Own, Weizhi = 0, Money = 12_860_000 },
        OtherMsgPlayerInfo = { others.Select(Neighbour) },
        RoomInfo = new()
        {
            MsgPaiJuInfo = new()
            {
                State = 3,
                Difen = 100,
                WildCards = { 6, 19, 32, 45 },
                NowDaPaiPlayerId = Own,
                LastDaPaiPlayerId = others[0],
                EndTimestamp = DateTimeOffset.UtcNow.AddHours(1).ToUnixTimeMilliseconds(),
                MsgMyMahjongInfo = new() { MJ = { Enumerable.Range(1, 13).Select(i => i * 4 - 1) } },
                MsgOtherMahjongInfo = { others.Select(HandOf) },
            },
        },
    };

    /// <summary>
    /// Select passes the index as `place`, so the others take seats 1 to 3 beside the player's 0.
    /// HandOf must count alike, or hands and players would disagree about seats.
    /// </summary>
    static MsgDataMessage.MsgPlayerInfo Neighbour(string id, int place) =>
        new() { PlayerId = id, PlayerName = "旺角美姐", Weizhi = place + 1, Money = 560_000 };

    static MsgDataMessage.MsgOtherMahjongInfo HandOf(string id, int place) =>
        new() { PlayerId = id, WeiZhi = place + 1, MJNum = 13 };
}
