using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Yard;

/// <summary>Tells players what lies below their tree, and hangs lanterns in it. The gold comes with the next game that they win.</summary>
sealed class LifeTrees : IFeature
{
    public void Listen(HallLoop hall)
    {
        hall.On<PlayerMessage.GetLifeTreeReq_1501>((session, _) =>
            session.Send(new PlayerMessage.GetLifeTreeResp_1501 { MsgLifeTree = Of(hall, session.Player!).ToMessage() }));
        hall.On<PlayerMessage.UpgradeLifeTreeReq_1502>((session, request) =>
        {
            var tree = Of(hall, session.Player!);
            if (!hall.Tables.Rows<LifeTreeData>().TryGetValue(tree.Level + 1, out var next))
            {
                session.Refuse(Texts.TopLevel);
                return;
            }
            if (!hall.Ledger.Pay(session, [Reward.Gold(next.money), .. Reward.ReadAll(next.items)], withJewels: request.IsCostJewel))
                return;
            tree.Level++;
            session.Send(new PlayerMessage.UpgradeLifeTreeResp_1502 { MsgLifeTree = Of(hall, session.Player!).ToMessage() });
        });
    }

    /// <summary>A player's tree as it is now.</summary>
    public static LifeTree Of(HallLoop hall, Player player)
    {
        var tree = player.State<LifeTree>();
        if (hall.Tables.Rows<LifeTreeData>().TryGetValue(tree.Level, out var row))
            tree.Grow(row, hall.Now);
        return tree;
    }
}
