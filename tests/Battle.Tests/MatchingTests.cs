/*
 * Drives the search for a table by feeding the client the server's answers by hand. Each outgoing
 * message is also read here, to count the searches and note the level asked for with each seat.
 * RunUntil is not used, so the practice table never answers, and time passes only through Step.
 */
using Game;
using Game.Fight;
using Ginkgo;
using Google.Protobuf;
using Practice.Gateway;
using Protocol;

namespace Battle.Tests;

public sealed class MatchingTests : BattleTest
{
    readonly List<int> levels = [];
    int matches;

    public MatchingTests() => WebNetWork.Instance.OnSend += Note;

    /// <summary>The hall finds nobody: the search grows wider each second, and ends when the player would have given up.</summary>
    [Fact]
    public void A_search_without_players_grows_wider_and_ends()
    {
        const int LongestWait = 300;
        FastGame.playType = PlayType.Gold;
        Search();
        // Each round takes about 1.2 seconds, two messages and a pause, so the rounds outlast the
        // longest wait.
        for (var second = 0; second < LongestWait + 10; second++)
        {
            Hear(new PlayerMessage.StartMatchingResp_1002 { GsServerId = 1 });
            Hear(new ClientMessage.ErrorResp_2 { Info = new() { Id = 10005 } });
            // A refusal may not bring a new search in the same round: after the first round at
            // most one has been sent.
            Assert.True(matches <= second + 1, "it asks again at once");
            Step(1);
        }
        // The range grows by 5 up to 20, then -1 takes any level, and after that comes 4.
        Assert.Equal([5, 10, 15, 20, -1, 4], levels.Take(6));
        // The lower bound shows that the search kept asking, the upper one that it stopped.
        Assert.InRange(matches, LongestWait / 2, LongestWait + 1);
    }

    [Theory]
    [InlineData(PlayType.FriendFight)]
    [InlineData(PlayType.UnionWar)]
    public void A_team_takes_players_of_any_level(PlayType mode)
    {
        FastGame.playType = mode;
        LocalPlayerData.Set("Partner", "2");
        Search();
        Hear(new PlayerMessage.StartMatchingResp_1002 { GsServerId = 1 });
        // The entry is static, so it goes before the check; a failure would otherwise leave it to
        // other tests.
        LocalPlayerData.Remove("Partner");
        // A team asks for any level at once instead of beginning with 5.
        Assert.Equal([-1], levels);
    }

    [Fact]
    public void A_seat_that_comes_after_the_cancel_is_left_empty()
    {
        Search();
        FastGame.Cancel();
        Hear(new PlayerMessage.StartMatchingResp_1002 { GsServerId = 1 });
        Hear(new GameEngineMessage.EngineIntoGameResp_100002 { PlayType = (int)PlayType.Gold });
        // No seat was asked for, although the matching answer still came.
        Assert.Empty(levels);
        Assert.Null(LocalPlayerData.Get(LocalPlayerData.Entry));
    }

    /// <summary>
    /// The parent object is built by the base constructor, so the search needs a set-up test.
    /// </summary>
    static void Search() => new SceneObject("Search", Scene.Current.Find("Root/3DRoot")!.Transform).AddComponent<FastGame>();

    void Hear(IMessage message)
    {
        MessageManager.Instance.AddMessage(Frame.Write(message, FrameFormat.CardTable));
        // One step of .1 is one frame, and the client takes one message a frame.
        Step(.1f);
    }

    void Note(byte[] bytes)
    {
        Assert.True(Frame.TryRead(bytes, out var frame));
        if (frame.Id == 1002)
            matches++;
        if (frame.Id == 100002)
        {
            // The level lies in a second message, packed as bytes within the first.
            var request = GameEngineMessage.EngineIntoGameReq_100002.Parser.ParseFrom(frame.Payload.Span);
            levels.Add(PlayerIntoRoomMessage.PlayerIntoRoomReq.Parser.ParseFrom(request.MsgDataPlayerIntoRoom).TrophyLv);
        }
    }
}
