/*
 * Sells the two packs of a festival and tells players which of them they have bought. There is
 * nothing to claim: the packs are goods, and the state comes from the player's purchase list.
 */
using Game.Data;
using Practice.Hall;

namespace Practice.Activities;

/// <summary>Offers two packs during each festival, both once.</summary>
sealed class TwoGifts : IFeature
{
    public void Listen(HallLoop hall)
    {
        hall.Calendar.Add(ActivityType.TwoGift);

        // Either pack leads to its row, and the row to the run of its instance. The answer is that
        // run's end, or null if no row or run fits.
        hall.Orders.AddSeller((player, goods) =>
            hall.Tables.Rows<ActLglbData>().Values.FirstOrDefault(row => row.lbId == goods.id || row.lb2Id == goods.id) is { } row
            && hall.Calendar.Find(player, ActivityType.TwoGift, row.actTypeId) is { } run
                ? run.End
                : null);

        // The false marks each request as a look, not a take.
        hall.Calendar.Answer<ActivityMessage.lglbInfoReq_10823>(ActivityType.TwoGift,
            request => (request.ActTypeId, false), (session, run, _) =>
        {
            // These rows also filter the purchases below, so packs of other festivals stay out of
            // GotIds.
            var rows = hall.Tables.Rows<ActLglbData>().Values.Where(row => row.actTypeId == run.Instance).ToArray();
            session.Send(new ActivityMessage.lglbInfoResp_10823
            {
                ActTypeId = run.Instance,
                ConfigData =
                {
                    rows.Select(row => new TablesMessage.ConfigLglbData
                    {
                        LbId = row.lbId,
                        LbGift = row.lbGift,
                        Lb2Id = row.lb2Id,
                        Lb2Gift = row.lb2Gift,
                    }),
                },
                GotIds =
                {
                    session.Player!.Record.MsgGoodsBuyLimit.Select(bought => bought.GoodId)
                        .Where(id => Array.Exists(rows, row => row.lbId == id || row.lb2Id == id)),
                },
            });
        });
    }
}
