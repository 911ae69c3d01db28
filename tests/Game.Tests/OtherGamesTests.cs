using System.Numerics;
using Game;
using Game.Fight;

namespace GameTests;

/// <summary>Games of another server: without a winner, with pets that do harm, and with a new table for each.</summary>
public sealed class OtherGamesTests
{
    [Fact]
    public void A_game_that_nobody_has_won_names_no_winner() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Id = "1" };
        foreach (var hasWinner in (bool[])[true, false])
        {
            var game = new PlayerMessage.MsgPaiJuAllData { PlayType = (int)PlayType.Gold, HuPlayerId = hasWinner ? "2" : "" };
            game.MsgPaiJuPlayerAllInfo.AddRange(Enumerable.Range(1, 4).Select(seat => new PlayerMessage.MsgPaiJuPlayerAllInfo { PlayerId = $"{seat}", Weizhi = seat - 1, MJ = { seat } }));
            ViewPaiJuDetail.Open(new() { PaiJuId = "game" });
            await hear(new PlayerMessage.GetPaiJuAllInfoResp_1402 { PaiJuId = "game", MsgPaiJuAllData = game });
            var window = ScreenManager.Instance.FindMenu<ViewPaiJuDetail>()!;
            var record = window.SceneObject.Find("Panel/PaiJuInfo")!;
            Assert.Equal((hasWinner, !hasWinner), (record.Find("Winner")!.IsActive, record.Find("Miss")!.IsActive));
            Assert.Equal(3, record.Find("OtherPlayer")!.Transform.Children.ToArray().Count(row => row.SceneObject.IsActive));
            window.Close();
        }
    });

    [Theory]
    [InlineData(0, false)]
    [InlineData(-500, true)]
    public void A_pet_that_lowers_the_result_is_among_its_reasons(int bonus, bool isReason) => HeadlessGame.RunAtLogin(async _ =>
    {
        var player = LocalPlayerData.player = new() { Id = "1", CreateRoleId = 1 };
        var result = ScreenManager.Instance.CreateMenu<ViewResultNew>("UIResultNew")!;
        result.InitData(PlayType.Gold, new()
        {
            XiaoJieSuanPlayerInfo =
            {
                new MsgDataMessage.MsgJieSuanPlayerInfo { MsgPlayerInfo = new() { PlayerId = "1" }, FinalLoseWin = 100, PetAdd = bonus },
                new MsgDataMessage.MsgJieSuanPlayerInfo { MsgPlayerInfo = new() { PlayerId = "2" }, FinalLoseWin = -100, MJ = { 3 } },
            },
        }, new() { Difen = 200 }, player, record: null);
        await Task.Yield();
        Assert.Equal(isReason, result.SceneObject.Find("Panel/SkillDetail")!.IsActive);
    });

    [Fact]
    public void The_way_to_the_next_game_of_the_cup_is_no_window() => HeadlessGame.RunAtLogin(async _ =>
    {
        LocalPlayerData.player = new() { Id = "1" };
        var hours = DataManager.Instance.CompetitionTemplate!;
        var (weekday, weekend) = (hours.gameTime, hours.weekendGameTime);
        hours.gameTime = hours.weekendGameTime = """[{"sTimeStr":"00:00","eTimeStr":"23:59:59.9"}]""";
        var cup = ScreenManager.Instance.CreateMenu<ViewWorldGame>(UIPath.UI_CupGame)!;
        cup.isnext = true;
        for (var frame = 0; frame < 30; frame++)
            await Task.Yield();
        Assert.Equal(Vector3.Zero, cup.Transform.LocalScale);
        (hours.gameTime, hours.weekendGameTime) = (weekday, weekend);
    });
}
