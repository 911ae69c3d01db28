/*
 * Registers the one request that both shows the vote's boards and casts votes, and has the ballot
 * box refresh a player at each login. A vote must pass the open hours, the candidate check and the
 * price, in that order, before it reaches the box; a failure at any of them returns without the
 * boards. The free votes used are kept in the player's own FreeVotes.
 */
using Game.Data;
using Practice.Clocks;
using Practice.Hall;

namespace Practice.Votes;

/// <summary>Shows the boards of the vote and takes votes: some are free each day, then each costs a thing.</summary>
sealed class PopularityVote : IFeature
{
    public void Listen(HallLoop hall)
    {
        var box = hall.BallotBox;
        box.CloseInTime();
        hall.LoggedIn += session => box.Refresh(session.Player!);
        hall.On<ActivityMessage.getShowInfoReq_10806>((session, request) =>
        {
            var player = session.Player!;
            var free = FreeVotes.Of(player, hall);
            if (request.ReqType == VoteRequest.Vote)
            {
                if (!box.IsOpen)
                {
                    session.Refuse(Texts.ActivityOver);
                    return;
                }
                if (!box.IsCandidate(request.VoiteId))
                {
                    session.Refuse(Texts.NoSuchPlayer);
                    return;
                }
                // Free votes go first: with a showFreeNum of 3, Used climbs from 0 to 3 and the
                // fourth vote must be paid. A failed payment returns before the box hears of the
                // vote.
                if (free.Used < box.Settings.showFreeNum)
                    free.Used++;
                else if (!hall.Ledger.Pay(session, [Reward.Item(box.Settings.showItemId)]))
                    return;
                box.Vote(player.Id, request.VoiteId);
            }

            // Looking and voting share this answer; after a vote, free.Used already includes it.
            var (begin, end) = box.OpenOrNext;
            session.Send(new ActivityMessage.getShowInfoResp_10806
            {
                ReqType = request.ReqType, UseFreeTimes = free.Used,
                BoyRank = { box.Board(men: true, player) }, GirlRank = { box.Board(men: false, player) },
                StartTime = begin.ToUnixTimeMilliseconds(), EndTime = end.ToUnixTimeMilliseconds(),
            });
        });
    }

    public sealed class FreeVotes : TodayAndBefore<FreeVotes>
    {
        public int Used { get; set; }
    }
}
