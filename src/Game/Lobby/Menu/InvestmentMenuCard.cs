/*
 * Shows yesterday's first giver, the player's own place and a countdown to noon. Created sets up
 * the receiver and then asks for the ranking; Show draws the answer. ShowTime runs apart from
 * that, once a second from Started on.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>街坊集資: who has given most yesterday, and when the letters go out.</summary>
public sealed class InvestmentMenuCard : MenuCard
{
    protected override string Screen => UIPath.UI_DonateEditor;

    protected override void Created()
    {
        base.Created();
        Receive<RankingMessage.GetDonateMoneyRankingsResp_4302>(day =>
        {
            // An answer about another day is dropped, so it can't replace yesterday's on the card.
            if (day.Date == RankingManager.Yesterday)
                Show(day);
        }, RankingManager.GetDonateMoneyReq);
        RankingManager.GetDonateMoneyReq();
    }

    protected override void Started()
    {
        base.Started();
        ILInvokeRepeating(ShowTime, 0, 1);
    }

    void Show(RankingMessage.GetDonateMoneyRankingsResp_4302 day)
    {
        var first = day.MsgRankingEntry.FirstOrDefault();
        // An empty ranking hides all of ShowData, the countdown within it too, and shows NotRecord
        // in its place.
        SceneObject.SetActive("ShowData", first != null);
        SceneObject.SetActive("NotRecord", first == null);
        if (first == null)
            return;
        PlayerKit.SetHead(SceneObject.Find("ShowData/Head")!, first.Ioc, first.RoleId, first.UseHeadBoxId);
        SceneObject.SetPlainText("ShowData/PlayerName", first.PlayerName);
        SceneObject.SetText("ShowData/InvestNum", $"{first.Var}");
        SceneObject.SetText("ShowData/Ranking", day.Index < 1 ? "未上榜" : $"{day.Index}");
    }

    /// <summary>The letters for yesterday go out at noon.</summary>
    void ShowTime()
    {
        var left = TimeSpan.FromMilliseconds(Moments.Next(TimeSpan.FromHours(12)) - ServerTimeManager.GetServerUnixTime());
        // Only the largest unit that is full is shown, cut down: 90 minutes give one hour, 59.5
        // minutes give 59. The order matters, since hours are also many minutes. Below one second
        // the text is empty.
        SceneObject.SetText("ShowData/LotteryTime",
            left.TotalHours >= 1 ? TextLanguage.Choose($"{(int)left.TotalHours}小时", $"{(int)left.TotalHours}小時")
            : left.TotalMinutes >= 1 ? TextLanguage.Choose($"{(int)left.TotalMinutes}分钟", $"{(int)left.TotalMinutes}分鐘")
            : left.TotalSeconds >= 1 ? $"{(int)left.TotalSeconds}秒" : "");
    }
}
