using Game.Fight;

namespace Practice.CardTable;

/// <summary>The five cards that others see on somebody's card: the best ones with which they have won.</summary>
public static class BestHand
{
    /// <summary>The message has a place of its own for the last card.</summary>
    public static PlayerMessage.MsgDaHuPaiData Of(CardCategory kind, IReadOnlyList<int> cards) =>
        new() { HisType = (int)kind, MJ = { cards.SkipLast(1) }, HuPai = cards[^1] };

    /// <summary>Keeps the best group of a won game, if no kind as good is there yet. A wild card is what it has counted as.</summary>
    public static void Note(PlayerMessage.MsgPlayer record, Finish won)
    {
        if (won.BestGroup < CardCategory.Straight || (int)won.BestGroup <= (record.MsgDaHuPaiData?.HisType ?? 0))
            return;
        var group = won.Plays.Last(play => TableMessages.KindOf(play) == won.BestGroup);
        record.MsgDaHuPaiData = Of(won.BestGroup, [.. group.UseCardData.Select(used => used.AsCard)]);
    }
}
