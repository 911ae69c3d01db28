using Game.Data;

namespace Game.Hall;

/// <summary>
/// Asks for boards. An answer doesn't say which board it is: so all questions go through here, one after the other, and each
/// answer finds back to whoever has asked.
/// </summary>
public sealed class RankingManager : ManagerBase<RankingManager>
{
    /// <summary>The first question is under way.</summary>
    static readonly Queue<Question> questions = [];

    /// <summary>The last answer for each board, by its type.</summary>
    public static Dictionary<BoardType, MainPage.RankingData> m_RankingDataDic { get; } = [];

    /// <summary>The board on which the next window of boards opens; 0 for its first one.</summary>
    public static BoardType selectRank { get; set; }

    /// <summary>Asks for a board; everybody who listens hears of it.</summary>
    public static void GetRankData(BoardType rankType) => Ask(rankType, _ => { });

    /// <param name="show">Gets the board, or null if it doesn't come.</param>
    public static void Ask(BoardType rankType, Action<MainPage.RankingData?> show)
    {
        questions.Enqueue(new(rankType, show));
        if (questions.Count == 1)
            SendNext();
    }

    /// <summary>How servers call a day of donations.</summary>
    public static string KeyOf(DateTime day) => day.ToString("yyyy-MM-dd");

    public static string Yesterday => KeyOf(ServerTimeManager.GetServerTime().AddDays(-1));

    /// <summary>Asks who has given most for the house yesterday.</summary>
    public static void GetDonateMoneyReq() => NetControl.Request(new RankingMessage.GetDonateMoneyRankingsReq_4302 { Date = Yesterday });

    protected internal override void Forget()
    {
        questions.Clear();
        m_RankingDataDic.Clear();
        DataManager.Instance.DonateRankingsDic.Clear();
        selectRank = default;
    }

    protected override void Started()
    {
        base.Started();
        Receive<RankingMessage.GetRankingsResp_4301>(answer =>
        {
            if (!questions.TryDequeue(out var question))
                return;
            SendNext();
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

    static void SendNext()
    {
        if (!questions.TryPeek(out var question))
            return;
        Watch(question);
        NetControl.Request(new RankingMessage.GetRankingsReq_4301 { Type = (int)question.Type });
    }

    static void Watch(Question question) => Pending.Watch<RankingMessage.GetRankingsResp_4301>().EvenIfLate().Ended += end =>
    {
        if (end == PendingEnd.Answer || !questions.TryPeek(out var first) || first != question)
            return;
        if (end == PendingEnd.Error)
        {
            // A refusal doesn't name its question. If it was this one, nothing else will come.
            Watch(question);
            return;
        }
        // No question of the old line is answered on a new one.
        var lost = Enumerable.Range(0, end == PendingEnd.Reconnect ? questions.Count : 1).Select(_ => questions.Dequeue()).ToArray();
        SendNext();
        foreach (var old in lost)
            old.Show(null);
    };

    sealed record Question(BoardType Type, Action<MainPage.RankingData?> Show);
}
