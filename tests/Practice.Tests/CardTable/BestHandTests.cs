/*
 * Feeds one player record a row of wins, and checks after which of them BestHand.Note puts in new
 * cards.
 */
using Game.Fight;
using Practice.CardTable;

namespace Practice.Tests.CardTable;

public class BestHandTests
{
    [Fact]
    public void The_best_kind_of_five_cards_stays_as_it_lay_on_the_table()
    {
        var record = new PlayerMessage.MsgPlayer();
        Win(CardCategory.Pair, 5, 18);
        Assert.Null(record.MsgDaHuPaiData);

        // A wild card may count as one that lies there already.
        int[] first = [7, 20, 33, 9, 9];
        Win(CardCategory.FullHouse, first);
        Win(CardCategory.FullHouse, 1, 14, 27, 2, 15);
        Win(CardCategory.Flush, 1, 3, 5, 7, 9);
        // Another full house and a flush have left the first one alone: the fifth card is in
        // HuPai, the four before it in MJ.
        Assert.Equal([6, .. first], [record.MsgDaHuPaiData!.HisType, .. record.MsgDaHuPaiData.MJ, record.MsgDaHuPaiData.HuPai]);
        Win(CardCategory.FourOfAKind, 1, 14, 27, 40, 2);
        Assert.Equal((7, 2), (record.MsgDaHuPaiData.HisType, record.MsgDaHuPaiData.HuPai));

        // The five cards are the first of three groups, the other two being fillers.
        void Win(CardCategory kind, params int[] cards) => BestHand.Note(record, new(new(new(), 0), CardSet.Empty, [])
        {
            BestGroup = kind,
            Plays = [Group(cards), Group(3), Group()],
        });

        // Card and AsCard differ, so the test notices which of them is kept.
        static MsgDataMessage.CardsGroup Group(params int[] cards) =>
            new() { UseCardData = { cards.Select(card => new MsgDataMessage.UseCardData { Card = 4, AsCard = card }) } };
    }
}
