/*
 * Gives the shared page of daily tasks the titles, rules and points track of the first week; the
 * tasks themselves are left to DayTaskPage.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>七日茶約: what newcomers do in their first week.</summary>
public sealed class SevenDayTaskPage : DayTaskPage
{
    const float TrackLength = 484;

    const string Rules = "七天裏每天開三頁茶約，做完就能領獎。每件茶約帶來十分，分數夠了，上面的禮物就是你的。七天過後，沒領的就收走了。";

    static readonly string[][] subTitles =
    [
        ["成長之路", "進階征途", "新手福利"], ["聖誕慶典", "聖誕之夜", "聖誕福利"], ["鴻運無限", "得心應手", "旗開得勝"],
        ["華燈初現", "良宵美景", "如月之恆"], ["感恩有你", "一路同行", "特別放送"],
    ];

    /// <summary>
    /// Instances count from 1. The clamp gives an instance of 0 the first set and one of 9 the
    /// fifth.
    /// </summary>
    protected override IReadOnlyList<string> Titles => subTitles[Math.Clamp(ActTypeId, 1, subTitles.Length) - 1];

    protected override string TimeLabel => TextLanguage.Choose("【活动时间】", "【活動時間】");

    protected override void Started()
    {
        RegistButtonAction("ExplainButton", () => PWTool.ShowTips(Rules, Alignment.MiddleLeft));
        base.Started();
    }

    protected override void ShowPoints(int points)
    {
        var gifts = Gifts;
        // The points shown stop at the dearest gift: 130 points read as 100 if that gift needs
        // 100. Without gifts they read 0.
        SetText("Points/Value", $"{Math.Min(points, gifts.Select(gift => gift.active).DefaultIfEmpty(0).Max())}");
        ShowGifts(points, TrackLength / Math.Max(1, gifts.Count), TrackLength / Math.Max(1, gifts.Count));
    }
}
