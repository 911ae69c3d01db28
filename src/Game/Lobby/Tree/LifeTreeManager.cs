using Game.Data;

namespace Game.Hall;

/// <summary>Keeps what lies below the player's old ginkgo, and asks again whenever new leaves should have fallen.</summary>
public sealed class LifeTreeManager : ManagerBase<LifeTreeManager>
{
    const int NoticeOfFullTree = 6;

    /// <summary>The last record; none before the first answer.</summary>
    public static PlayerMessage.MsgLifeTree? treeData { get; private set; }

    public static int TopLevel => DataManager.Instance.lifeTreeTable.Values.LastOrDefault()?.level ?? 0;

    /// <summary>The row of the present level; one before the table counts as the first, one beyond it as the last.</summary>
    public static LifeTreeData? Row => treeData is { } tree
        ? DataManager.Instance.lifeTreeTable.GetValueOrDefault(Math.Clamp(tree.Level, 0, TopLevel))
            ?? DataManager.Instance.lifeTreeTable.Values.FirstOrDefault()
        : null;

    public static LifeTreeData? NextRow =>
        Row is { } row && row.level < TopLevel ? DataManager.Instance.lifeTreeTable.GetValueOrDefault(row.level + 1) : null;

    public static void OnGetLifeTreeData() => NetControl.Request(new PlayerMessage.GetLifeTreeReq_1501());

    /// <param name="useJewel">Whether jewels make up for missing gold.</param>
    public static Pending OnUpgradeLifeTreeData(bool useJewel, params Button?[] buttons) =>
        Pending.Send<PlayerMessage.UpgradeLifeTreeResp_1502>(new PlayerMessage.UpgradeLifeTreeReq_1502 { IsCostJewel = useJewel }, buttons);

    protected internal override void Forget() => treeData = null;

    protected override void Started()
    {
        base.Started();
        Receive<PlayerMessage.GetLifeTreeResp_1501>(answer => Take(answer.MsgLifeTree, DataEvent.OnGetLifeTreeData),
            OnGetLifeTreeData, _ => NextLeaves());
        Receive<PlayerMessage.UpgradeLifeTreeResp_1502>(answer => Take(answer.MsgLifeTree, DataEvent.OnUpgradeLifeTreeData),
            OnGetLifeTreeData, _ => NextLeaves());
        SDKMessager.Remind(NoticeOfFullTree, SecondsToFull);
    }

    /// <summary>The seconds until no more leaves fit, a minute at least; none when nothing is known.</summary>
    static IEnumerable<int> SecondsToFull()
    {
        const int Least = 60;
        if (treeData is not { } tree || Row is not { } row)
            return [];
        if (tree.LastRecoverTime == 0 || row.recoverMoneyIncome == 0)
            return [Least];
        var falls = (row.moneyIncome - tree.MoneyIncome) / row.recoverMoneyIncome;
        return [(int)Math.Max(Least, falls * row.recoverTime - (ServerTimeManager.GetServerUnixTime() - tree.LastRecoverTime) / 1000)];
    }

    static void Take(PlayerMessage.MsgLifeTree? tree, DataEvent change)
    {
        if (tree == null)
            return;
        if (tree.LastRecoverTime == 0 && treeData is not { LastRecoverTime: 0 })
            SDKMessager.SendNotifiEvent(NoticeOfFullTree);
        treeData = tree;
        Tell(change, tree);
    }

    /// <summary>
    /// No leaves fall while no more fit. For those that should have fallen the server is asked each second,
    /// however long ago that was.
    /// </summary>
    static IEnumerable<long> NextLeaves() => treeData is { LastRecoverTime: > 0 } tree && Row is { } row
        ? [Math.Max(tree.LastRecoverTime + row.recoverTime * 1000L, ServerTimeManager.GetServerUnixTime())]
        : [];
}
