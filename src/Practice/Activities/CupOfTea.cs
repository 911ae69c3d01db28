using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Activities;

/// <summary>Offers a small pack at the end of each week, until somebody has bought it.</summary>
sealed class CupOfTea : IFeature
{
    public void Listen(HallLoop hall)
    {
        // In the week of the purchase it stays, so that the page can say what has been bought.
        hall.Calendar.Add(ActivityType.YiYuanLiBao, (player, run) => player.State<BoughtCup>().Week is not { } week || week == run.Begin);
        hall.Orders.AddSeller((player, goods) => Find(hall, player, goods) != null ? DateTimeOffset.MaxValue : null);
        hall.Orders.Delivered += (player, goods) =>
        {
            if (Find(hall, player, goods) is { } run)
                player.State<BoughtCup>().Week = run.Begin;
        };
        hall.Calendar.Answer<ActivityMessage.yylbInfoReq_10807>(ActivityType.YiYuanLiBao,
            request => (request.ActTypeId, false), (session, run, _) =>
        {
            session.Send(new ActivityMessage.yylbInfoResp_10807
            {
                ActTypeId = run.Instance,
                StartTime = run.StartTime,
                EndTime = run.EndTime,
            });
        });
    }

    /// <summary>The run that sells these goods.</summary>
    static Run? Find(HallLoop hall, Player player, GoodsData goods) =>
        hall.Calendar.Find(player, ActivityType.YiYuanLiBao) is { } run && run.Row.lbId == goods.id ? run : null;

    public sealed class BoughtCup
    {
        public DateTimeOffset? Week { get; set; }
    }
}
