/*
 * Turns seats, cards and results into protocol messages. Reply and Broadcast each pack a finished
 * message as bytes into an envelope, one for a player's own command and one for the whole table.
 * The other methods supply the parts that go into such messages, and Line builds on Player and
 * Ids.
 */
using Game.Fight;
using Google.Protobuf;
using Practice.Gateway;

namespace Practice.CardTable;

/// <summary>Puts what happens at a table into the words of the protocol.</summary>
static class TableMessages
{
    /// <summary>An answer to a player's own command, in its envelope.</summary>
    public static IMessage Reply(IMessage message) => new GameEngineMessage.EngineRoomOperateResp_100004
    {
        Command = Frame.IdOf(message.GetType()),
        MsgDataPlayerOperateCommand = Unread.LeaveOut(message).ToByteString(),
    };

    /// <summary>
    /// The command number comes from the runtime type of the inner message, because the bytes alone
    /// don't tell which type to parse them as.
    /// </summary>
    public static IMessage Broadcast(IMessage message) => new GameEngineMessage.EngineRoomBroadcastResp_100005
    {
        Command = Frame.IdOf(message.GetType()),
        MsgDataBroadcast = Unread.LeaveOut(message).ToByteString(),
    };

    /// <summary>Tells that a seat is free; the player who had it goes back to the lobby.</summary>
    public static IMessage Left(string playerId) =>
        Broadcast(new PlayerBroadMessage.BroadPlayerOutRoomResp_2 { PlayerId = playerId, Bor = true });

    public static IEnumerable<int> Ids(CardSet cards) => cards.ToList().Select(card => card.ID);

    public static IEnumerable<MsgDataMessage.UseCardData> Cards(CardGroup group) =>
        group.UsedCards.Select(used => new MsgDataMessage.UseCardData { Card = used.Card.ID, AsCard = used.AsCard.ID });

    /// <summary>
    /// Goes by what each card is played as, so a wild card counts as the card it stands for.
    /// </summary>
    public static CardCategory KindOf(MsgDataMessage.CardsGroup group) =>
        CardFaces.KindOf([.. group.UseCardData.Select(used => used.AsCard)]);

    public static int Category(CardGroup group) => ServerCategory.ToNumber(group.CardCategory);

    /// <summary>
    /// The constructor copies the guest's info, so seat number, readiness and pet bonus never get
    /// into the guest itself.
    /// </summary>
    public static MsgDataMessage.MsgPlayerInfo Player(Seat seat) =>
        new(seat.Guest.Info) { Weizhi = seat.Number, Ready = seat.IsReady, PetAdd = seat.PetBonus };

    /// <summary>
    /// Leaves are shown apart and added only to the final sum: an amount of 900 with 50 leaves
    /// gives 900, 50 and 950. The tax goes out as a rate; neither it nor the house's fee is taken
    /// off these sums.
    /// </summary>
    public static MsgDataMessage.MsgJieSuanPlayerInfo Line(Seat seat, GameResult result, TableSettings settings) => new()
    {
        MsgPlayerInfo = Player(seat),
        MJ = { Ids(result.CardsLeft) },
        OldLoseWin = result.PlainAmount,
        LoseWin = result.Amount,
        FinalLoseWin = result.Amount + result.Leaves,
        LifeTreeMoney = result.Leaves,
        TaxRate = Settlement.TaxRateOf(seat.Guest, settings),
        Score = result.Score,
        Mul = result.Multiplier,
        ConWinCount = result.Guest.WinsInARow,
        PetAdd = result.PetBonus,
        PetCoin = result.Beads,
        SkillId = { result.Skills.Select(skill => skill.Id) },
    };
}
