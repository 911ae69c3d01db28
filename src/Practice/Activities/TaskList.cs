using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Activities;

/// <summary>The tasks of one kind of activities, and how far a player is with them.</summary>
sealed class TaskList(HallLoop hall, ActivityType kind)
{
    readonly Lazy<ILookup<int, ActQrrwTaskData>> tasks =
        new(() => hall.Tables.Read<ActQrrwTaskData>().Where(row => row.actType == (int)kind).ToLookup(row => row.actTypeId));
    readonly Lazy<ILookup<int, ActQrrwAwardData>> gifts =
        new(() => hall.Tables.Read<ActQrrwAwardData>().Where(row => row.actType == (int)kind).ToLookup(row => row.actTypeId));

    public IEnumerable<ActQrrwTaskData> TasksOf(Run run) => tasks.Value[run.Instance];

    public IEnumerable<ActQrrwAwardData> GiftsOf(Run run) => gifts.Value[run.Instance];

    /// <summary>Each task with its number, which stops at what is asked for: more is nothing new.</summary>
    public IEnumerable<ActivityMessage.QrrwTaskPro> ProgressOf(Player player, Run run)
    {
        var taken = hall.Calendar.Taken(player, run);
        return TasksOf(run).Select(task =>
            new ActivityMessage.QrrwTaskPro { Id = task.id, Num = Count(player, run, task), GotAward = taken.Contains(task.id) });
    }

    public bool IsDone(Player player, Run run, ActQrrwTaskData task) => Count(player, run, task) >= task.targetNum;

    /// <summary>Counts from the first day of the run, or ever where it has none.</summary>
    int Count(Player player, Run run, ActQrrwTaskData task) =>
        (int)Math.Min(task.targetNum,
            hall.Deeds.Count(player, (Deed)task.funType, run.Begin, task.condition == "" ? 0 : int.Parse(task.condition)));
}
