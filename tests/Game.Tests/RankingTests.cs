using Game;
using Game.Data;
using Ginkgo;

namespace GameTests;

public sealed class RankingTests
{
    /// <summary>
    /// The menu asks, then two windows, and a third one later.
    /// The server refuses something else, never answers the second question, and loses the line.
    /// </summary>
    [Fact]
    public void Each_board_comes_to_who_has_asked_for_it() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new();
        await HeadlessGame.Until(() => NetControl.IsConnect);
        var heard = new List<string>();

        foreach (var type in (int[])[1, 4, 7])
            Ask(type);
        await hear(new ClientMessage.ErrorResp_2());
        await Scene.Current.Timers.Wait(10);
        await Answer(1);
        await HeadlessGame.Until(() => heard.Count == 2);
        Ask(14);
        await Answer(7);
        await Answer(14);
        // Nobody has asked for this board.
        await Answer(19);
        Assert.Equal("1: 1, 4: none, 7: 7, 14: 14", string.Join(", ", heard));
        Assert.Equal([1, 7, 14], RankingManager.m_RankingDataDic.Keys.Select(type => (int)type).Order());

        Ask(10);
        Ask(17);
        NetControl.instance.ConnectToServer();
        await HeadlessGame.Until(() => heard.Count == 6);
        Ask(1);
        await Answer(1);
        Assert.Equal(["10: none", "17: none", "1: 1"], heard[4..]);

        void Ask(int type) => RankingManager.Ask((BoardType)type, board => heard.Add($"{type}: {board?.Var.ToString() ?? "none"}"));

        Task Answer(int board) => hear(new RankingMessage.GetRankingsResp_4301 { Var = board });
    });
}
