using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Activities;

/// <summary>Offers a small pack at the end of each week, until somebody has bought it.</summary>
sealed class CupOfTea : IFeature
{
    public void Listen(HallLoop hall)
    {
        hall.Calendar.Add(ActivityType.YiYuanLiBao, IsListed);
        hall.Orders.AddSeller((player, goods) =>
            hall.Calendar.Find(player, ActivityType.YiYuanLiBao) is { } run && run.Row.lbId == goods.id ? DateTimeOffset.MaxValue : null);
        hall.Calendar.Answer<ActivityMessage.yylbInfoReq_10807>(ActivityType.YiYuanLiBao, request => (request.ActTypeId, false), (session, run, request) =>
            session.Send(new ActivityMessage.yylbInfoResp_10807 { ActTypeId = run.Instance, TId = request.TId, StartTime = run.StartTime, EndTime = run.EndTime }));
    }

    /// <summary>In the week of the purchase it stays, so that the page can say what has been bought.</summary>
    static bool IsListed(Player player, Run run)
    {
        if (player.Record.MsgGoodsBuyLimit.All(bought => bought.GoodId != run.Row.lbId))
            return true;
        var bought = player.State<BoughtCup>();
        bought.Week ??= run.Begin;
        return bought.Week == run.Begin;
    }

    public sealed class BoughtCup
    {
        public DateTimeOffset? Week { get; set; }
    }
}
