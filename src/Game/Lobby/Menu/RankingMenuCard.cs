/*
 * Shows three boards in turn, with their leaders and the player's own place. Created hides the
 * block, listens and asks for every board in rankType. A timer moves rankingIndex on, and Refresh
 * draws the board that it points to from RankingManager's dictionary.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>排行榜: who leads the boards, one after the other.</summary>
public sealed class RankingMenuCard : MenuCard
{
    const float Pause = 5;

    static readonly BoardType[] rankType = [BoardType.Gold, BoardType.Trophies, BoardType.Honour];

    int rankingIndex;

    protected override string Screen => UIPath.UI_BoardSystem;

    protected override void Created()
    {
        base.Created();
        SceneObject.SetActive("Ranking", false);
        RankingManager.Listen(this, (change, _) =>
        {
            if (change == DataEvent.OnRankingData)
                Refresh();
        });
        foreach (var board in rankType)
            RankingManager.GetRankData(board);
    }

    protected override void Started()
    {
        base.Started();
        // The base has just drawn the first board, so the timer waits one Pause before its first
        // step; the index then runs 0, 1, 2, 0.
        ILInvokeRepeating(() =>
        {
            rankingIndex = (rankingIndex + 1) % rankType.Length;
            Refresh();
        }, Pause, Pause);
    }

    protected override void Refresh()
    {
        var type = rankType[rankingIndex];
        // While a board hasn't come, the one before stays in view, and selectRank stays with it,
        // so that a press still opens what is seen.
        if (!RankingManager.m_RankingDataDic.TryGetValue(type, out var board))
            return;
        // A press opens the board that is shown.
        RankingManager.selectRank = type;
        SceneObject.SetActive("Ranking", true);
        SceneObject.SetText("Ranking/Board", type switch { BoardType.Gold => "財富", BoardType.Trophies => "獎盃", _ => "榮譽" });
        FillCells("Ranking/First", board.MsgRankingEntry, (entry, row) =>
        {
            PlayerKit.SetHead(row.Find("Head")!, entry.Ioc, entry.RoleId, entry.UseHeadBoxId);
            row.SetPlainText("Name", entry.PlayerName);
            row.SetText("Value", Tool.NumberToUint(entry.Var));
        });
        SceneObject.SetText("Ranking/Num", board.Index < 1 ? "未上榜" : $"第 {board.Index} 名");
    }
}
