/*
 * Turns a stored game and its summary into a settlement and checks where each value is taken from.
 * The own player is set first, because the result includes that player's state before the game.
 */
using Game;
using Game.Fight;

namespace Battle.Tests;

public class GameResultDataKitTests
{
    [Fact]
    public void A_stored_game_reads_like_its_settlement()
    {
        LocalPlayerData.player = new() { Id = "own" };
        var game = new PlayerMessage.MsgPaiJuAllData
        {
            Difen = 100,
            MsgPaiJuPlayerAllInfo =
            {
                new PlayerMessage.MsgPaiJuPlayerAllInfo { PlayerId = "other", MJ = { 3, 17 }, FinalLoseWin = -200 },
                new PlayerMessage.MsgPaiJuPlayerAllInfo { PlayerId = "own", OldMoney = 1000, NewMoney = 1190, FinalLoseWin = 200 },
            },
        };
        var summary = new PlayerMessage.MsgPaiJuData
        {
            MsgPaiJuPlayerInfo = { new PlayerMessage.MsgPaiJuPlayerInfo { PlayerId = "own", Ioc = "12" } },
        };
        // The summary has no row for the other player yet, and the game can't be shown without it.
        Assert.False(GameResultDataKit.Transform2ResultFormat(game, summary, out _, out _, out _));

        summary.MsgPaiJuPlayerInfo.Add(new PlayerMessage.MsgPaiJuPlayerInfo { PlayerId = "other" });
        Assert.True(GameResultDataKit.Transform2ResultFormat(game, summary, out var settlement, out var table, out var player));

        // The player's money is the old sum, from before the game.
        Assert.Equal((100, 1000), (table.Difen, player.Money));
        // The lines follow the game's order, not the summary's, which begins with the own player.
        Assert.Equal(["other", "own"], settlement.XiaoJieSuanPlayerInfo.Select(line => line.MsgPlayerInfo.PlayerId));
        Assert.Equal([3, 17], settlement.XiaoJieSuanPlayerInfo[0].MJ);
        var own = settlement.XiaoJieSuanPlayerInfo[1].MsgPlayerInfo;
        // Money is the stored new sum, not a calculation: 1000 + 200 would be 1200. Ioc comes from
        // the summary.
        Assert.Equal((1190, "12"), (own.Money, own.Ioc));
    }
}
