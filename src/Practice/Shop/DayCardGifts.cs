using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Shop;

/// <summary>Sells cards that last a month, a season or a year, and pays what they bring each day.</summary>
sealed class DayCardGifts : IFeature
{
    public void Listen(HallLoop hall)
    {
        hall.On<ActivityMessage.GetDailyGiftDataReq_10803>((session, _) =>
            session.Send(session.Player!.State<HeldDayCards>().ToMessage(hall.Clock.GetUtcNow())));
        hall.On<ActivityMessage.ReceiveDailyGiftRewardReq_10804>((session, request) =>
        {
            var cards = session.Player!.State<HeldDayCards>();
            var now = hall.Clock.GetUtcNow();
            if (!cards.TryGetValue(request.Type, out var card) || card.End <= now)
            {
                session.Refuse(Texts.NotReached);
            }
            else if (card.Received is { } last && hall.MidnightOf(last).StandsFor(hall.Today))
            {
                session.Refuse(Texts.AlreadyTaken);
            }
            else
            {
                cards[request.Type] = card = card with { Received = now };
                hall.Ledger.Give(session.Player!, Reward.ReadAll(hall.Tables.Row<DailyGiftRewardData>(request.Type).rewardJson));
                session.Send(new ActivityMessage.ReceiveDailyGiftRewardResp_10804 { MsgDailyGift = HeldDayCards.Describe(request.Type, card) });
            }
        });
        hall.Calendar.Add(ActivityType.MonthCard);
        hall.Orders.AddSeller((_, goods) => hall.Tables.Rows<DailyGiftRewardData>().Values.Any(card => card.goodsId == goods.id) ? DateTimeOffset.MaxValue : null);
    }
}
