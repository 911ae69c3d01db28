/*
 * Opens the auction when the hall starts and answers requests to see the lots or to bid on one.
 */
using Game.Data;
using Practice.Hall;

namespace Practice.Shop;

/// <summary>Shows the lots of the auction and takes bids.</summary>
sealed class AuctionRoom : IFeature
{
    public void Listen(HallLoop hall)
    {
        var auction = new Auction(hall);
        auction.Open();
        hall.On<ActivityMessage.getAuctionInfoReq_10805>((session, request) =>
        {
            // A failed bid gets no list, as Bid has already refused it. Other requests skip Bid.
            if (request.ReqType != AuctionRequest.Bid || auction.Bid(session, request.Id, request.Times, request.IsCostJewel))
                session.Send(new ActivityMessage.getAuctionInfoResp_10805 { ReqType = request.ReqType, Data = { auction.Show() } });
        });
    }
}
