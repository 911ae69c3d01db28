namespace Game.Fight;

/// <summary>
/// The player's play of the present turn. It is on the table before the server has seen it, and taken back when the
/// server tells another one.
/// </summary>
sealed class OwnPlay
{
    IReadOnlyList<MsgDataMessage.UseCardData>? shown;
    int[] handBefore = [];
    MsgDataMessage.CardsGroup[] historyBefore = [];
    bool isAnswered;

    public void BeginTurn() => (shown, isAnswered) = (null, false);

    /// <summary>Plays ahead of the server; false when its answer for this turn is there already.</summary>
    public bool Show(MsgDataMessage.MsgMyMahjongInfo hand, IReadOnlyList<MsgDataMessage.UseCardData> cards)
    {
        if (isAnswered)
            return false;
        shown = cards;
        handBefore = [.. hand.MJ];
        historyBefore = [.. hand.DaPaiHistory];
        Apply(hand, cards);
        return true;
    }

    /// <summary>Takes the server's account of the play; true when it is the one that was shown.</summary>
    public bool Confirm(MsgDataMessage.MsgMyMahjongInfo hand, PlayerOperateCommandMessage.PlayerDapaiResp_2 answer)
    {
        isAnswered = true;
        var expected = shown?.Select(used => used.Card);
        var played = answer.Var.Select(used => used.Card);
        if (expected is not null && expected.Order().SequenceEqual(played.Order()))
            return true;
        if (shown is not null)
        {
            hand.MJ.Clear();
            hand.MJ.Add(handBefore);
            hand.DaPaiHistory.Clear();
            hand.DaPaiHistory.Add(historyBefore);
        }
        Apply(hand, answer.Var);
        return false;
    }

    static void Apply(MsgDataMessage.MsgMyMahjongInfo hand, IEnumerable<MsgDataMessage.UseCardData> cards)
    {
        hand.DaPaiHistory.Add(new MsgDataMessage.CardsGroup { UseCardData = { cards } });
        foreach (var used in cards)
            hand.MJ.Remove(used.Card);
    }
}
