/*
 * Connects the season road to the hall: a request shows a player's progress or first takes a
 * level's rewards, and paid orders add score and open the card's rewards. Progress and the rule of
 * what is still open live in SeasonRoad, while this class checks requests and describes the
 * result. It also offers the current season's cards for sale and has old seasons closed through
 * the hall's Met event.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Seasons;

/// <summary>Shows the road of the season, gives its rewards and sells its cards.</summary>
sealed class SeasonPass : IFeature
{
    public void Listen(HallLoop hall)
    {
        var road = hall.SeasonRoad;

        hall.On<PlayerMessage.GetQsjqInfoReq_1521>((session, request) =>
        {
            var player = session.Player!;
            if (request.ReqType == SeasonRequest.Take)
            {
                // One request takes one level at most: the first in the season's list whose id was
                // sent.
                var level = road.Current.Levels.FirstOrDefault(level => request.Id.Contains(level.id));
                if (level == null || level.order > road.Current.LevelOf(road.StepsOf(player).Score)!.order)
                {
                    session.Refuse(Texts.NotReached);
                    return;
                }
                // Null means that nothing was left to take. Somebody who took the free part of a
                // level and bought the card later gets the paid part here, since the two are noted
                // in separate lists.
                if (road.Take(player, level) == null)
                {
                    session.Refuse(Texts.AlreadyTaken);
                    return;
                }
            }
            // A successful take ends here as well, so the answer already has the level among those
            // taken.
            session.Send(Describe(hall, player));
        });

        // Four seasons a year: each has a name and a tab of its own.
        hall.Calendar.Add(ActivityType.FinchReam, (_, run) => run.Row.ext1 == road.Current.Quarter);
        hall.Met += road.CloseOld;

        // A card is on sale until its season ends; null means that this seller doesn't offer the
        // goods.
        hall.Orders.AddSeller((_, goods) =>
            goods.score > 0 && road.Current.Cards.Contains(goods.id) ? hall.MomentOf(road.Current.End) : null);
        hall.Orders.Delivered += (player, goods) =>
        {
            // Goods without a score are no season cards and must not set HasCard.
            if (goods.score == 0)
                return;
            // StepsOf closes an older season first, so card and score count for the current one.
            road.StepsOf(player).HasCard = true;
            road.Add(player, goods.score);
        };
    }

    static PlayerMessage.GetQsjqInfoResp_1521 Describe(HallLoop hall, Player player)
    {
        var (steps, season) = (hall.SeasonRoad.StepsOf(player), hall.SeasonRoad.Current);
        return new()
        {
            Score = steps.Score, GotList = { steps.Taken }, JkGotList = { steps.PaidTaken },
            // The page writes the last day, not the midnight after it.
            StartTime = (int)hall.MomentOf(season.Begin).ToUnixTimeSeconds(),
            EndTime = (int)hall.MomentOf(season.End).ToUnixTimeSeconds() - 1,
        };
    }
}
