using Game.Data;
using Game.Fight;

namespace Game.Hall;

/// <summary>
/// The boards of the house, on which the player stands among the regulars. The same class shows the single board of the
/// games in which skills decide, beside the warning of them.
/// </summary>
public sealed class ViewBoardSystem : PopWindowBase
{
    const int OnPodium = 3;

    BoardView board = null!;

    /// <summary>The board that is shown, or on its way.</summary>
    BoardType m_SelectID = BoardType.FastGames;

    Tabs? Lables => SceneObject.Find("Panel/Tabs")?.GetComponent<Tabs>();

    /// <summary>Says which of the two modes the warning is about.</summary>
    public void ShowMode(PlayType mode)
    {
        var model = new GameModel(mode, 1, "");
        SetText("Panel/Mode/Name", model.Name);
        SetText("Panel/Mode/Stake", model.Stake);
    }

    /// <param name="content">The warning.</param>
    /// <param name="tip">What keeps the player from the mode now.</param>
    public void SetSuperFight(bool isDisplay, string content, string tip)
    {
        SetText("Panel/Warning/Tip", content);
        SetText("Panel/Why/Message", tip);
        SetActive(SceneObject, "Panel/Why", isDisplay && tip != "");
    }

    protected override void Started()
    {
        base.Started();
        RegistButtonAction("Panel/Explain", () => PWTool.ShowTips(ExplanationOf(m_SelectID), Alignment.MiddleCenter));
        board = new(SceneObject.Find("Panel/Board")!, firstPlace: Lables == null ? 1 : OnPodium + 1);
        if (Lables is not { } tabs)
        {
            board.Ask(m_SelectID, _ => { });
            return;
        }
        // A board may have been shown elsewhere that has no tab here.
        if (SceneObject.Find($"Panel/Tabs/{RankingManager.selectRank:D}") != null)
            tabs.Choose($"{RankingManager.selectRank:D}");
        tabs.Open(name => OnClickLable((BoardType)int.Parse(name)));
    }

    void OnClickLable(BoardType type)
    {
        m_SelectID = type;
        SetText("Panel/Board/Heading", HeadingOf(type));
        SetActive(SceneObject, "Panel/Podium", false);
        SetActive(SceneObject, "Panel/Prizes", false);
        board.Ask(type, ranking =>
        {
            if (ranking == null)
                Lables!.AskAgain();
            else
                ShowPodium(ranking);
        });
    }

    void ShowPodium(MainPage.RankingData ranking)
    {
        SetActive(SceneObject, "Panel/Podium", true);
        for (var place = 1; place <= OnPodium; place++)
        {
            var person = SceneObject.Find($"Panel/Podium/{place}")!;
            person.IsActive = place <= ranking.MsgRankingEntry.Count;
            if (person.IsActive)
                BoardKit.Show(person, m_SelectID, ranking.MsgRankingEntry[place - 1], place);
        }
        SetActive(SceneObject, "Panel/Prizes", BoardKit.PrizeOf(m_SelectID, 1).Count > 0);
        RewardRow.Show(SceneObject.Find("Panel/Prizes/First")!, BoardKit.PrizeOf(m_SelectID, 1));
        RewardRow.Show(SceneObject.Find("Panel/Prizes/Second")!, BoardKit.PrizeOf(m_SelectID, 2));
    }

    static string HeadingOf(BoardType type) => type switch
    {
        BoardType.Gold => Tool.GetFont("金幣"),
        BoardType.Trophies => Tool.GetFont("獎盃"),
        BoardType.Honour => Tool.GetFont("榮譽"),
        BoardType.WinsOfMonth => Tool.GetFont("勝局"),
        _ => Tool.GetFont("成就"),
    };

    static string ExplanationOf(BoardType type) => type switch
    {
        BoardType.Trophies => "賭神榜結束後，總獎盃數超過3000以上的玩家都將重置為3000盃！獎勵將於每月15日，通過郵件的方式發放",
        BoardType.WinsOfMonth => "獎勵將於每月，通過郵件的方式發放",
        _ => "排行榜名單於每週一下午6點更新，通過郵件的方式發放",
    };
}
