/*
 * Opens the result window with invented figures, without a game being played. Play has Enter bring
 * the player in, waits for their figure, sets money and trophies, and builds one line for each of
 * the four players. Derived flows change the outcome, the kind of play, the ids or the way in by
 * overriding members, and can go on with the open window after the base Play.
 */
using Game;
using Game.Fight;
using Ginkgo;

namespace Flows;

/// <summary>A game that the player has won, with a better cup, when all has been counted.</summary>
public class Result : Flow
{
    protected virtual bool IsWon => true;

    protected virtual PlayType PlayType => PlayType.Gold;

    /// <summary>The beads from which a pet learns.</summary>
    protected virtual int Beads => 0;

    /// <summary>The players above, opposite and below.</summary>
    protected virtual string[] Others => ["1", "2", "3"];

    protected static string Pictures => Path.Combine(Folders.Data, "pictures");

    protected virtual Task Enter(Player player) => player.EnterLobby("銀杏茶客");

    public override async Task Play(Player player)
    {
        Main.Host = new PracticeHost { Pictures = Pictures };
        await Enter(player);
        RoleManager.Refresh();
        await player.Until(() => RoleManager.myRoleList.Count > 0, "the player's figure is known");

        var own = LocalPlayerData.player!;
        // The local player keeps the standing from before the game, while the line holds the one
        // after it. A win goes from 196 to 206 trophies and past 200, where Line gives level 7; a
        // loss ends at 195 and level 6.
        own.Money = 12_860_000;
        own.TrophyLv = 6;
        own.TotalTrophyNum = 196;
        var line = Line(own.Id, own.Name, 0, seat: 0, IsWon ? 11_600 : -3600, IsWon ? 25 : -9,
            times: IsWon ? 0 : 2, money: own.Money, trophies: IsWon ? 206 : 195);
        (line.PetCoin, line.MsgPlayerInfo.CompetitionIntegral) = (Beads, 21_600);

        // Amounts and scores add up to zero either way: 11,600 - 7200 - 3600 - 800 and 25 - 12 - 9
        // - 4. A loss only swaps the player's amount and score with those of Others[1].
        ScreenManager.Instance.CreateMenu<ViewResultNew>("UIResultNew")!.InitData(PlayType, new()
        {
            XiaoJieSuanPlayerInfo =
            {
                line,
                Line(Others[0], "旺角美姐", 12, seat: 1, -7200, -12, times: 3, money: 1200),
                Line(Others[1], "茶樓陳伯", 17, seat: 2, IsWon ? -3600 : 11_600, IsWon ? -9 : 25, times: IsWon ? 2 : 0),
                Line(Others[2], "小樂", 16, seat: 3, -800, -4),
            },
        }, new() { Difen = 200 }, own, record: null);
        await player.Wait(6);
    }

    /// <summary>
    /// The sign of the amount decides who has won: a winner holds no cards and has three wins in a
    /// row, anybody else is left with cards 1 to 4.
    /// </summary>
    static MsgDataMessage.MsgJieSuanPlayerInfo Line(
        string id, string name, int role, int seat, long amount, int score, int times = 0, long money = 800_000, int trophies = 0) => new()
        {
            MsgPlayerInfo = new()
            {
                PlayerId = id, PlayerName = name, Weizhi = seat, Money = money, MsgRoleInfo = new() { Id = role },
                TotalTrophyNum = trophies, TrophyLv = trophies >= 200 ? 7 : 6,
            },
            MJ = { Enumerable.Range(1, amount > 0 ? 0 : 4) },
            OldLoseWin = amount, LoseWin = amount, FinalLoseWin = amount, Score = score, Mul = times, ConWinCount = amount > 0 ? 3 : 0,
        };
}
