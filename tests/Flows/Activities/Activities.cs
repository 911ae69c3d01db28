/*
 * Brings a player to one page of the activities, in a state that has something to show. The page's
 * name picks a kind and a day; EnterAfterThreeDays lives through that evening and the two before
 * it, TakeSome marks rewards as taken on the server, and the client is refreshed before the page
 * opens. The page "question" goes another way and needs none of this. LostClaims uses the three
 * evenings as well.
 */
using Game;
using Game.Data;
using Ginkgo;
using Practice.Accounts;
using Practice.Activities;

namespace Flows;

/// <summary>Shows one page of the activities as somebody finds it who has used it a little.</summary>
/// <param name="page">The end of its picture's name.</param>
public sealed class Activities(string page) : Flow
{
    /// <summary>What to open, on which day of December.</summary>
    static readonly Dictionary<string, (ActivityType Kind, int Day)> pages = new()
    {
        ["seven-days"] = (ActivityType.QiRiRenWu, 3),
        ["chapter"] = (ActivityType.ZhangJieHuoDong, 3),
        ["bags"] = (ActivityType.Fukubukuro, 9),
        ["festival"] = (ActivityType.XianDingFuLi, 16),
        ["two-gifts"] = (ActivityType.XianDingFuLi, 16),
        ["top-up-days"] = (ActivityType.LeiJiChongZhi, 9),
        ["top-up-sum"] = (ActivityType.LeiJiXiaoFei, 9),
        ["tea-bill"] = (ActivityType.XiaoFeiHaoLi, 9),
        ["growth"] = (ActivityType.ChengZhangJiJin, 9),
        ["cup-of-tea"] = (ActivityType.YiYuanLiBao, 11),
        ["tray"] = (ActivityType.YiJianLiBao, 9),
        ["telephone"] = (ActivityType.BindingCellPhone, 9),
        ["news"] = (ActivityType.AnnounceStation, 9),
    };

    /// <summary>
    /// The cast holds only while the program runs on a clock that can be moved by hand.
    /// </summary>
    static SteppedClock Clock => (SteppedClock)Application.Clock;

    public override async Task Play(Player player)
    {
        if (page == "question")
        {
            await player.EnterLobby("銀杏茶客");
            ScreenManager.Instance.CreateMenu<ViewBaiWan>("UIActionBaiWan")!.ReckonTime();
            await player.Wait(6);
            return;
        }

        if (!pages.TryGetValue(page, out var wanted))
            throw new ArgumentException($"there is no page \"{page}\"");
        await EnterAfterThreeDays(player, wanted.Day);
        // The player has to be logged in by now, as TakeSome looks for their session by this id.
        await player.Server.Hall.Ask(() => TakeSome(player.Server.Hall, LocalPlayerData.id));
        ActivityManager.Refresh();
        await player.Wait(1);

        ViewGameActivitys.OpenPage((int)wanted.Kind, null);
        await player.Wait(2);
        if (wanted.Kind == ActivityType.XianDingFuLi)
        {
            // Two pages share this kind and day, and differ only in the tab that is clicked.
            var tab = page == "festival" ? "QiRiRenWu_3" : "TwoGift_1";
            await player.Click($"UIGameActivitys(Clone)/Pages/UILimitActivitys_1/Lable/{tab}");
        }
        await player.Wait(1);
    }

    /// <summary>Some rewards are taken already, by the numbers of their rows.</summary>
    static bool TakeSome(Practice.Hall.HallLoop hall, string id)
    {
        var somebody = hall.SessionOf(id)!.Player!;
        foreach (var (kind, instance, rows) in new (ActivityType, int, int[])[]
        {
            (ActivityType.QiRiRenWu, 1, [.. Enumerable.Range(612, 17), 601]),
            (ActivityType.QiRiRenWu, 3, [711, 712, 713, 714, 715, 721, 722, 701]),
            (ActivityType.ZhangJieHuoDong, 1, [801, 802, 811, 812, 813, 814, 815, 821]),
            (ActivityType.Fukubukuro, 1, [1, 2]),
            (ActivityType.LeiJiChongZhi, 1, [1, 2]),
            (ActivityType.LeiJiXiaoFei, 1, [1, 2]),
            (ActivityType.XiaoFeiHaoLi, 1, [1, 2]),
        })
        {
            // An activity that isn't running on the chosen day is passed over, so one table serves
            // all pages.
            if (hall.Calendar.Find(somebody, kind, instance) is { } run)
                hall.Calendar.Taken(somebody, run).UnionWith(rows);
        }
        return true;
    }

    /// <summary>Comes to the lobby on the evening of a day of December, and the two evenings before.</summary>
    public static async Task EnterAfterThreeDays(Player player, int day)
    {
        // Advance wants a span, not a date. Day 9 begins on the 7th at 19:30 UTC; a day below 3
        // would make the date invalid and throw.
        Clock.Advance(new DateTimeOffset(2026, 12, day - 2, 19, 30, 0, TimeSpan.Zero) - Clock.GetUtcNow());
        await player.EnterLobby("銀杏茶客");
        var id = LocalPlayerData.id;
        for (var evening = 0; evening < 3; evening++)
        {
            await player.Server.Hall.Ask(() => Live(player.Server.Hall, id));
            // Three evenings need two steps of the clock, so the last one is the wanted day
            // itself.
            if (evening < 2)
                Clock.Advance(TimeSpan.FromDays(1));
            await player.Wait(2);
        }
        ActivityManager.Refresh();
        await player.Wait(1);
    }

    /// <summary>A day of somebody who plays, pays, and takes a few things.</summary>
    static bool Live(Practice.Hall.HallLoop hall, string id)
    {
        var somebody = hall.SessionOf(id)!.Player!;
        // Only the first evening sets this, and the later ones keep it; otherwise the count of
        // days would begin anew each time.
        somebody.State<FirstDay>().Midnight ??= hall.Today;
        // From the second evening on the level is reached already, and the loop does nothing.
        while (somebody.Record.Lv < 21)
            hall.Ledger.Teach(somebody, 200);
        // The deeds add up over the evenings: 11400 paid, 1200 jewels spent, 15 games and 6 wins.
        hall.Deeds.Note(somebody, Deed.Paid, 3800);
        hall.Deeds.Note(somebody, Deed.JewelsSpent, 400);
        hall.Deeds.Note(somebody, Deed.Games, 5);
        hall.Deeds.Note(somebody, Deed.Wins, 2);
        hall.Deeds.Note(somebody, Deed.SignIns);
        hall.Deeds.Note(somebody, Deed.Gifts, 2);
        return true;
    }
}
