/*
 * Shows a player's day cards, pays out a card's reward once for each GiftsOfDay state, and puts
 * the cards on sale. A claim needs a card of the requested type that is still running, from
 * HeldDayCards, and no entry for that type in GiftsOfDay.
 */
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
            session.Send(HeldDayCards.Describe(session.Player!, hall)));
        hall.On<ActivityMessage.ReceiveDailyGiftRewardReq_10804>((session, request) =>
        {
            var (player, now) = (session.Player!, hall.Clock.GetUtcNow());
            // A card that ends at this very moment counts as over.
            if (!player.State<HeldDayCards>().TryGetValue(request.Type, out var card) || card.End <= now)
            {
                session.Refuse(Texts.NotReached);
            }
            else if (!GiftsOfDay.Of(player, hall).Cards.TryAdd(request.Type, now))
            {
                session.Refuse(Texts.AlreadyTaken);
            }
            else
            {
                // TryAdd has both checked and noted the claim by now, so a repeated request can't
                // reach this line on the same entry.
                hall.Ledger.Give(player, Reward.ReadAll(hall.Tables.Row<DailyGiftRewardData>(request.Type).rewardJson));
                session.Send(new ActivityMessage.ReceiveDailyGiftRewardResp_10804
                {
                    MsgDailyGift = HeldDayCards.Describe(player, hall, request.Type),
                });
            }
        });

        hall.Calendar.Add(ActivityType.MonthCard);
        // Goods that belong to a card row are sold without an end; for others this seller returns
        // null.
        hall.Orders.AddSeller((_, goods) =>
            hall.Tables.Rows<DailyGiftRewardData>().Values.Any(card => card.goodsId == goods.id) ? DateTimeOffset.MaxValue : null);
    }
}
