using Game.Data;
using Google.Protobuf.Collections;

namespace Game.Hall;

/// <summary>The base of pages with tasks: their rows, their order, and how they are claimed.</summary>
public abstract class TaskPage : ActivityBase
{
    const int NoWindow = -1, Lobby = 1;

    /// <summary>Where the button of a task leads, by the numbers of the table.</summary>
    static readonly Dictionary<int, string> windows = new()
    {
        [2] = UIPath.UI_TrophySystem,
        [3] = UIPath.UI_Pet,
        [4] = "UISummon",
        [5] = "UIFabriMain",
        [6] = "UILifeTree",
        [7] = "UIActionEveryDaySignin",
    };

    /// <summary>How far the player is; none before the server has told.</summary>
    protected abstract RepeatedField<ActivityMessage.QrrwTaskPro>? Progress { get; }

    /// <summary>Asks for the reward of a task that is done.</summary>
    protected abstract void Take(ActQrrwTaskData task, Button button);

    /// <summary>Whether a task can be done yet.</summary>
    protected virtual bool IsUnlocked(ActQrrwTaskData task) => true;

    protected bool CanTake(ActQrrwTaskData task) =>
        IsUnlocked(task) && CheckTaskState(task.id, out var isDone, out var isTaken) && isDone && !isTaken;

    /// <summary>Shows tasks: first what can be taken, last what has been.</summary>
    protected void ShowTasks(IEnumerable<ActQrrwTaskData> tasks) =>
        Rows.Fill(SceneObject.Find("Tasks")!, tasks.OrderBy(OrderOf).ThenBy(task => task.id).ToArray(), RefreshTaskData);

    protected static bool IsTaken(RepeatedField<ActivityMessage.QrrwTaskPro> progress, int id) =>
        progress.Any(task => task.Id == id && task.GotAward);

    /// <summary>What is known of a task.</summary>
    protected bool CheckTaskState(int id, out bool isTaskComplete, out bool isGotTaskAward)
    {
        var progress = Progress?.FirstOrDefault(task => task.Id == id);
        var target = DataManager.Instance.ActQrrwTaskTable.GetValueOrDefault(id)?.targetNum;
        (isTaskComplete, isGotTaskAward) = (progress?.Num >= target, progress?.GotAward == true);
        return progress != null;
    }

    protected static void SayUnfinished() => PWTool.ShowMinTips("任務未完成", canRepeat: true);

    int OrderOf(ActQrrwTaskData task)
    {
        CheckTaskState(task.id, out var isDone, out var isTaken);
        return isTaken ? 2 : isDone ? 0 : 1;
    }

    void RefreshTaskData(ActQrrwTaskData task, SceneObject row)
    {
        CheckTaskState(task.id, out var isDone, out var isTaken);
        var offer = !IsUnlocked(task) ? Offer.NotYet("未解鎖", "當前天數未解鎖")
            : isTaken ? Offer.Taken
            : isDone ? Offer.Take
            : task.window == NoWindow ? Offer.NotYet("未完成", "任務未完成") : Offer.Go;
        row.Name = $"{task.id}";
        ActRow.Show(row, task.name, IsUnlocked(task) ? Progress?.FirstOrDefault(known => known.Id == task.id)?.Num ?? 0 : 0,
            task.targetNum, task.items, offer, button =>
            {
                if (offer == Offer.Take)
                    Take(task, button);
                else
                    GoToPage(task.window);
            });
        row.ShowIfThere("Active", task.active != 0);
        if (task.active != 0)
            row.Transform.FindChild("Active")?.SceneObject.SetText("Number", InWords(task.active));
    }

    protected virtual string InWords(int points) => $"+{points}";

    protected virtual void GoToPage(int windowId)
    {
        if (windowId == Lobby)
            ScreenManager.Instance.FindMenu<ViewGameActivitys>()?.Close();
        else if (windows.TryGetValue(windowId, out var window))
            ScreenManager.Instance.CreateMenu(window);
        else
            SayUnfinished();
    }
}
