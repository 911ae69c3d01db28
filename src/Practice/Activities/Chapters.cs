/*
 * Leads players through tasks grouped by chapter, where a task's actCon and a gift's condition
 * name the chapter. The current chapter isn't stored: ChapterOf derives it from the gifts taken in
 * the calendar, and claims, listing and answers go by it. Task and gift ids share that one set of
 * taken numbers, so they must not overlap.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Activities;

/// <summary>The tasks that lead a guest through the house, chapter by chapter. What was done ever counts.</summary>
sealed class Chapters : IFeature
{
    HallLoop hall = null!;
    TaskList list = null!;

    public void Listen(HallLoop hall)
    {
        (this.hall, list) = (hall, new(hall, ActivityType.ZhangJieHuoDong));
        // Listed until the last chapter's gifts are taken: with three chapters, ChapterOf then
        // gives 4.
        hall.Calendar.Add(ActivityType.ZhangJieHuoDong, (player, run) =>
            ChapterOf(player, run) <= list.GiftsOf(run).Max(gift => gift.condition));
        hall.Calendar.Answer<ActivityMessage.ChapterQrrwReq_10814>(ActivityType.ZhangJieHuoDong,
            request => (request.ActTypeId, request.ReqType is TaskRequest.TakeTask or TaskRequest.TakeGift), (session, run, request) =>
        {
            var isToBeTold = request.ReqType switch
            {
                TaskRequest.TakeTask => ClaimTask(session, run, request.Id),
                TaskRequest.TakeGift => ClaimChapter(session, run),
                _ => true,
            };
            if (isToBeTold)
                session.Send(Describe(session.Player!, run));
        });
    }

    bool ClaimTask(Session session, Run run, int id)
    {
        var task = list.TasksOf(run).FirstOrDefault(task => task.id == id);
        // Only tasks of the current chapter can be earned; one already taken is told again, since
        // Claim looks at that first.
        var isEarned = task != null && task.actCon == ChapterOf(session.Player!, run) && list.IsDone(session.Player!, run, task);
        return hall.Calendar.Claim(session, run, id, isEarned, Reward.ReadAll(task?.items ?? ""));
    }

    /// <summary>All gifts of a chapter come together.</summary>
    bool ClaimChapter(Session session, Run run)
    {
        var chapter = ChapterOf(session.Player!, run);
        var taken = hall.Calendar.Taken(session.Player!, run);
        var gifts = list.GiftsOf(run).Where(gift => gift.condition == chapter).ToArray();
        // A gift needs its chapter's tasks claimed, not merely done.
        var isEarned = gifts.Length > 0 && list.TasksOf(run).Where(task => task.actCon == chapter).All(task => taken.Contains(task.id));
        // Stops at the first refusal, so the client hears just one.
        var isToBeTold = Array.TrueForAll(gifts, gift => hall.Calendar.Claim(session, run, gift.id, isEarned, Reward.ReadAll(gift.items)));
        return isToBeTold && isEarned;
    }

    /// <summary>The first chapter whose gifts aren't taken; one more than there are after the last.</summary>
    int ChapterOf(Player player, Run run)
    {
        var taken = hall.Calendar.Taken(player, run);
        // Gifts taken from chapters 1 and 2 give 3; none taken gives 1.
        return list.GiftsOf(run).Where(gift => taken.Contains(gift.id)).Select(gift => gift.condition).DefaultIfEmpty(0).Max() + 1;
    }

    ActivityMessage.ChapterQrrwResp_10814 Describe(Player player, Run run) => new()
    {
        ActTypeId = run.Instance, CurChapter = ChapterOf(player, run), TaskPro = { list.ProgressOf(player, run) },
    };
}
