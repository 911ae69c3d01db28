/*
 * Answers a request for an activity type with the pack ids of its table rows, and registers a
 * seller that lets the order book sell each player the one for their role.
 */
using Game.Data;
using Practice.Hall;

namespace Practice.Shop;

/// <summary>Tells which pack newcomers are offered on their first evening, one for him and one for her.</summary>
sealed class FlashSale : IFeature
{
    public void Listen(HallLoop hall)
    {
        hall.On<ActivityMessage.xsmsInfoReq_10822>((session, request) => session.Send(new ActivityMessage.xsmsInfoResp_10822
        {
            ActTypeId = request.ActTypeId,
            ConfigData =
            {
                hall.Tables.Read<ActXsmsData>().Where(row => row.actTypeId == request.ActTypeId)
                    .Select(row => new TablesMessage.ConfigXsMsData { LbId = row.lbId, GirlLbId = row.girlLbId }),
            },
        }));
        // MaxValue stands for no end: where no weekly or daily limit applies, the purchase count
        // is stored with reset time 0 and stays. Null leaves the goods to other sellers.
        hall.Orders.AddSeller((player, goods) => hall.Tables.Read<ActXsmsData>()
            .Any(row => goods.id == (player.Record.CreateRoleId == Gender.Man ? row.lbId : row.girlLbId)) ? DateTimeOffset.MaxValue : null);
    }
}
