/*
 * Shows one chapter at a time, with its picture, gifts and tasks, and claims both kinds of reward.
 * The server's CurChapter drives everything: Redraw limits it to the chapters in the task table,
 * then filters gifts and tasks by it. Taking a task's reward adds to the progress, while taking
 * the gifts moves CurChapter on, which brings the next chapter into view. Both claims use the same
 * message and differ in ReqType.
 */
using Game.Data;
using Google.Protobuf.Collections;

namespace Game.Hall;

/// <summary>入樓五章: the way of a guest into the house. Who has taken all rewards of a chapter gets its gifts, and the next one.</summary>
public sealed class ChapterTask : TaskPage
{
    const string Digits = "一二三四五六七八九";

    public override ActivityType ActType => ActivityType.ZhangJieHuoDong;

    protected override RepeatedField<ActivityMessage.QrrwTaskPro>? Progress => State?.TaskPro;

    /// <summary>
    /// Without a state the comparison with null is false, so an unknown activity doesn't count as
    /// finished.
    /// </summary>
    protected override bool IsAllTaken => State?.CurChapter > LastChapter;

    ActivityMessage.ChapterQrrwResp_10814? State => ActivityManager.GetZJHDInfo(ActTypeId);

    ActQrrwTaskData[] Tasks => [.. DataManager.Instance.ActQrrwTaskTable.Values
        .Where(task => task.actType == (int)ActType && task.actTypeId == ActTypeId)];

    /// <summary>
    /// The task table sets the number of chapters; without tasks it is 0, and Redraw then hides the
    /// head and the tasks.
    /// </summary>
    int LastChapter => Tasks.Select(task => task.actCon).DefaultIfEmpty(0).Max();

    protected override void Redraw()
    {
        // After the last chapter CurChapter lies beyond the table, so the last one stays in view.
        // With five chapters and CurChapter 6 this gives 5, and the offer below becomes Taken
        // because 6 > 5.
        var chapter = Math.Min(State?.CurChapter ?? 0, LastChapter);
        SetActive(SceneObject, "Head", chapter >= 1);
        SetActive(SceneObject, "Tasks", chapter >= 1);
        if (State is not { } state || chapter < 1)
            return;
        SceneObject.SetImage("Head", $"chapter_{chapter}", neutral: "chapter_1");
        SceneObject.SetImage("Head/TitleNew", RoleKit.WordPicture($"chapterTitle_{chapter}"), resize: true);
        SetText("Head/Chapter", Tool.GetFont("第{0}章").Replace("{0}", InChinese(chapter)));

        var gifts = DataManager.Instance.ActQrrwAwardTable.Values
            .Where(gift => gift.actType == (int)ActType && gift.actTypeId == ActTypeId && gift.condition == chapter)
            .SelectMany(gift => ItemKit.TranslateItemsData(gift.items)).ToArray();
        RewardRow.Show(SceneObject.Find("Head/Gifts/Awards")!, gifts);
        // The cases are tried in order: a chapter already passed, one with open tasks, a finished
        // one with gifts to take, and a finished one beyond ChaptersWithGifts, which has nothing
        // to press for.
        var offer = state.CurChapter > chapter ? Offer.Taken
            : !ActivityGifts.IsChapterDone(ActTypeId, chapter) ? Offer.NotYet("領取", "任務未完成")
            : chapter <= ActivityGifts.ChaptersWithGifts ? Offer.Take
            : Offer.Taken;
        // The request names no chapter; success shows in CurChapter having passed the one that was
        // drawn.
        ActRow.ShowButton(SceneObject.Find("Head/Gifts/GetAwardButton")!, offer, button => Claim<ActivityMessage.ChapterQrrwResp_10814>(
            new ActivityMessage.ChapterQrrwReq_10814 { ReqType = TaskRequest.TakeGift, ActTypeId = ActTypeId },
            reply => reply.ActTypeId == ActTypeId && reply.CurChapter > chapter, gifts, button));

        ShowTasks(Tasks.Where(task => task.actCon == chapter));
    }

    protected override string InWords(int points) => $"{points}";

    /// <summary>These tasks lead nowhere, whatever window their table names.</summary>
    protected override void GoToPage(int windowId) => SayUnfinished();

    /// <summary>A number from 1 to 99.</summary>
    static string InChinese(int number)
    {
        // A single ten is written without a digit before it, and a zero at the end is left out: 5
        // gives 五, 10 gives 十, 12 gives 十二 and 23 gives 二十三.
        var (tens, ones) = Math.DivRem(number, 10);
        return $"{(tens > 1 ? Digits[tens - 1] : "")}{(tens > 0 ? "十" : "")}{(ones > 0 ? Digits[ones - 1] : "")}";
    }

    protected override void Take(ActQrrwTaskData task, Button button) => Claim<ActivityMessage.ChapterQrrwResp_10814>(
        new ActivityMessage.ChapterQrrwReq_10814 { ReqType = TaskRequest.TakeTask, ActTypeId = ActTypeId, Id = task.id },
        reply => reply.ActTypeId == ActTypeId && IsTaken(reply.TaskPro, task.id), ItemKit.TranslateItemsData(task.items), button);
}
