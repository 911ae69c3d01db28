/*
 * Shows the leaders of two boards and the time until the vote ends or begins. Created listens,
 * starts a timer and asks for the data. Refresh reads everything from ActivityManager; before the
 * data come, it hides leaders, note and time.
 */
namespace Game.Hall;

/// <summary>人氣投票: who leads both boards, and when the vote opens or closes.</summary>
public sealed class VoteMenuCard : MenuCard
{
    protected override string Screen => "UIActivityVote";

    protected override void Created()
    {
        base.Created();
        ActivityManager.Listen(this, RefreshAt);
        // The time left shrinks without any event, and a minute is the smallest unit shown.
        Every(60, Refresh);
        ActivityManager.GetPopularityVoteData();
    }

    protected override void Refresh()
    {
        var vote = ActivityManager.m_PopularityVoteData;
        ShowFirst("BoyInfo", vote?.BoyRank.FirstOrDefault());
        ShowFirst("GirlInfo", vote?.GirlRank.FirstOrDefault());
        SceneObject.SetActive("NotVoteData", vote is { BoyRank.Count: 0, GirlRank.Count: 0 });
        var isOpen = ActivityManager.IsHasPopularityVote;
        // The subtraction binds more tightly than ??, so a missing time makes the whole difference
        // null and then 0, which hides the time below.
        var left = TimeSpan.FromMilliseconds((isOpen ? vote?.EndTime : vote?.StartTime) - ServerTimeManager.GetServerUnixTime() ?? 0);
        // After a vote nobody says when the next one begins.
        SceneObject.SetActive("Time", left > TimeSpan.Zero);
        // Only the largest unit is shown: 26 hours give one day, 90 minutes one hour. Less than a
        // minute still reads as 1.
        var text = left.TotalDays >= 1 ? $"{left.Days}天"
            : left.TotalHours >= 1 ? $"{left.Hours}{Tool.GetFont("小時")}"
            : $"{Math.Max(1, left.Minutes)}{Tool.GetFont("分鐘")}";
        SceneObject.SetText("Time/Text", $"{Tool.GetFont(isOpen ? "距離結束" : "距離開始")} <color=#FFD866>{text}</color>");
    }

    void ShowFirst(string place, RankingMessage.MsgRankingEntry? entry)
    {
        SceneObject.SetActive(place, entry != null);
        if (entry == null || SceneObject.Find(place) is not { } row)
            return;
        row.SetPlainText("PlayerName", Companions.NameOf(entry.PlayerId, entry.RoleId) ?? entry.PlayerName);
        PlayerKit.SetHead(row.Find("HeadImage")!, entry.Ioc, entry.RoleId, entry.UseHeadBoxId);
    }
}
