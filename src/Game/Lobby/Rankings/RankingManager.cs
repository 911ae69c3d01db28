namespace Game.Hall;

/// <summary>
/// Asks for boards. An answer doesn't say which board it is, but answers come in the order of the questions: so all
/// questions go through here, and each answer finds back to who has asked.
/// </summary>
public sealed class RankingManager : ManagerBase<RankingManager>
{
    static readonly Queue<Question> questions = [];

    /// <summary>The last answer for each board, by its type.</summary>
    public static Dictionary<int, MainPage.RankingData> m_RankingDataDic { get; } = [];

    /// <summary>The board on which the next window of boards opens; 0 for its first one.</summary>
    public static int selectRank { get; set; }

    /// <summary>Asks for a board; everybody who listens hears of it.</summary>
    public static void GetRankData(int rankType) => Ask(rankType, _ => { });

    /// <param name="show">Gets the board, unless the request ends otherwise.</param>
    public static Pending Ask(int rankType, Action<MainPage.RankingData> show, params Button?[] buttons)
    {
        var question = new Question(rankType, show);
        questions.Enqueue(question);
        var pending = Pending.Send<RankingMessage.GetRankingsResp_4301>(
            new RankingMessage.GetRankingsReq_4301 { Type = rankType }, _ => questions.TryPeek(out var next) && next == question, buttons);
        pending.Ended += end =>
        {
            // A refusal doesn't say whom it means, and a new line answers nothing old. A late answer still has its place.
            if (end is PendingEnd.Error or PendingEnd.Reconnect)
                questions.Clear();
        };
        return pending;
    }

    /// <summary>Asks who has given most for the house yesterday.</summary>
    public static void GetDonateMoneyReq() => NetControl.Request(new RankingMessage.GetDonateMoneyRankingsReq_4302
    {
        Date = ServerTimeManager.GetServerTime().AddDays(-1).ToString("yyyy-MM-dd"),
    });

    protected internal override void Forget()
    {
        questions.Clear();
        m_RankingDataDic.Clear();
        DataManager.Instance.DonateRankingsDic.Clear();
        selectRank = 0;
    }

    protected override void Started()
    {
        base.Started();
        Receive<RankingMessage.GetRankingsResp_4301>(answer =>
        {
            if (!questions.TryDequeue(out var question))
                return;
            var board = new MainPage.RankingData(answer.Index, answer.Var, answer.Ext1, answer.Ext2, answer.MsgRankingEntry);
            m_RankingDataDic[question.Type] = board;
            question.Show(board);
            Tell(DataEvent.OnRankingData, answer.MsgRankingEntry);
        });
        Receive<RankingMessage.GetDonateMoneyRankingsResp_4302>(answer =>
        {
            if (answer.MsgRankingEntry.Count > 0)
                DataManager.Instance.DonateRankingsDic[answer.Date] = answer;
            Tell(DataEvent.OnDonateMoneyRankData, answer);
        });
    }

    sealed record Question(int Type, Action<MainPage.RankingData> Show);
}
