using Game.Data;
using Google.Protobuf.Collections;

namespace Game.Hall;

/// <summary>The base of pages whose tasks open day by day, on three tabs for each day, and whose points bring gifts.</summary>
public abstract class DayTaskPage : TaskPage
{
    /// <summary>The three tabs of a day.</summary>
    public enum QueShenZhengTuType
    {
        None,
        ActPage1,
        ActPage2,
        ActPage3,
    }

    ActQrrwTaskData[] m_TaskTable = [];
    bool hasBegun;
    int shownDays;

    public sealed override ActivityType ActType => ActivityType.QiRiRenWu;

    protected ActivityMessage.qrrwResp_10811? State => ActivityManager.GetQRRWInfo(ActTypeId);

    protected sealed override RepeatedField<ActivityMessage.QrrwTaskPro>? Progress => State?.TaskPro;

    /// <summary>What the three tabs are called.</summary>
    protected abstract IReadOnlyList<string> Titles { get; }

    Tabs Days => SceneObject.Find<Tabs>("RLables")!;

    Tabs Types => SceneObject.Find<Tabs>("TLables")!;

    /// <summary>How many days have begun; -1 as long as nobody knows when the first one was.</summary>
    int OpenDays => State is { StartTime: > 0, EndTime: > 0 } state ? ActivityGifts.DaysSince(state.StartTime) : -1;

    protected override void Started()
    {
        m_TaskTable = [.. DataManager.Instance.ActQrrwTaskTable.Values
            .Where(task => task.actType == (int)ActType && task.actTypeId == ActTypeId)];
        Days.Allows = day => IsCovered(int.Parse(day)) ? Refuse() : true;
        base.Started();
        // The next day may begin at any hour.
        Every(1, () =>
        {
            if (OpenDays != shownDays)
                RedrawAll();
        });
    }

    protected override void Redraw()
    {
        shownDays = OpenDays;
        Rows.Fill(Days.SceneObject, m_TaskTable.Select(task => task.days).Distinct().Order(), (day, tab) =>
        {
            tab.Name = $"{day}";
            Label(tab, Tool.GetFont("第{0}日").Replace("{0}", $"{day}"), m_TaskTable.Where(task => task.days == day));
            tab.SetActive("Locked", IsCovered(day));
            tab.GetComponent<CanvasGroup>()!.Alpha = IsCovered(day) ? .55f : 1;
        });
        if (!hasBegun && State != null)
            BeginWhereSomethingIsLeft();
        Days.Open(_ => ShowDay());
        ShowPoints(State?.CurActive ?? 0);
        ShowDates(TimeLabel, State?.StartTime ?? 0, State?.EndTime ?? 0);
    }

    /// <summary>The page opens where something can be taken, else where something is left to do.</summary>
    void BeginWhereSomethingIsLeft()
    {
        hasBegun = true;
        var next = m_TaskTable.FirstOrDefault(CanTake)
            ?? m_TaskTable.FirstOrDefault(task => IsUnlocked(task) && !IsTaken(State!.TaskPro, task.id));
        if (next == null)
            return;
        Days.Choose($"{next.days}");
        Types.Choose($"{(QueShenZhengTuType)next.type}");
    }

    /// <summary>The words before the days on which the activity runs.</summary>
    protected abstract string TimeLabel { get; }

    protected abstract void ShowPoints(int points);

    /// <summary>Shows all gifts for points.</summary>
    protected void ShowGifts(int points, float first, float step)
    {
        var gifts = Gifts.Select(gift => new GiftTrack.Gift(
            gift.id, gift.active,
            ItemKit.TranslateItemsData(gift.items).OfType<GameItemData>().FirstOrDefault(),
            State?.GotAward.Contains(gift.id) == true)).ToArray();
        GiftTrack.Show(SceneObject.Find("Points/Track")!, points, gifts, first, step,
            (gift, button) => OnClickIntegral(gift, points >= gift.Target, button));
    }

    protected IReadOnlyList<ActQrrwAwardData> Gifts => [.. DataManager.Instance.ActQrrwAwardTable.Values
        .Where(gift => gift.actType == (int)ActType && gift.actTypeId == ActTypeId)
        .OrderBy(gift => gift.active)];

    protected sealed override bool IsUnlocked(ActQrrwTaskData task) => OpenDays < 0 || task.days <= OpenDays;

    protected override void Take(ActQrrwTaskData task, Button button) => Claim<ActivityMessage.qrrwResp_10811>(
        new ActivityMessage.qrrwReq_10811 { ReqType = TaskRequest.TakeTask, ActTypeId = ActTypeId, Id = task.id },
        reply => reply.ActTypeId == ActTypeId && IsTaken(reply.TaskPro, task.id), ItemKit.TranslateItemsData(task.items), button);

    /// <summary>Goes to the first day on which something can be taken, if there is nothing on the present one.</summary>
    protected void LeaveEmptyDay()
    {
        var days = m_TaskTable.Where(CanTake).Select(task => $"{task.days}").ToArray();
        if (days.Length > 0 && !days.Contains(Days.Chosen))
            Days.Choose(days[0]);
    }

    /// <summary>One can look at tomorrow's tasks, not further.</summary>
    bool IsCovered(int day) => OpenDays >= 0 && day > OpenDays + 1;

    static bool Refuse()
    {
        PWTool.ShowMinTips("當前天數未解鎖", canRepeat: true);
        return false;
    }

    void ShowDay()
    {
        var tasks = m_TaskTable.Where(task => $"{task.days}" == Days.Chosen).ToArray();
        Rows.Fill(Types.SceneObject, Enum.GetValues<QueShenZhengTuType>().Skip(1), (type, tab) =>
        {
            tab.Name = $"{type}";
            Label(tab, Titles.ElementAtOrDefault((int)type - 1) ?? "", tasks.Where(task => task.type == (int)type));
        });
        Types.Open(type => ShowTasks(tasks.Where(task => $"{(QueShenZhengTuType)task.type}" == type)));
    }

    void Label(SceneObject tab, string title, IEnumerable<ActQrrwTaskData> tasks)
    {
        tab.SetText("Name", title);
        tab.SetText("Select/Name", title);
        tab.SetActive("RedPoint", tasks.Any(CanTake));
    }

    /// <summary>A gift that can't be taken shows what it holds.</summary>
    void OnClickIntegral(GiftTrack.Gift gift, bool isUnlocked, Button button)
    {
        var items = DataManager.Instance.ActQrrwAwardTable[gift.Id].items;
        if (isUnlocked && !gift.IsTaken)
        {
            Claim<ActivityMessage.qrrwResp_10811>(
                new ActivityMessage.qrrwReq_10811 { ReqType = TaskRequest.TakeGift, ActTypeId = ActTypeId, Id = gift.Id },
                reply => reply.ActTypeId == ActTypeId && reply.GotAward.Contains(gift.Id), ItemKit.TranslateItemsData(items), button);
        }
        else if (gift.Cell != null)
        {
            ViewItemData.ShowPropDetail(gift.Cell, isShowUse: false);
        }
    }
}
