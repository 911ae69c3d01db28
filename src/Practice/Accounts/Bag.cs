/*
 * Answers a request for the backpack with the items the player holds, and at the first one also
 * gives the welcome rewards, which the player's Welcome state limits to once.
 */
using Game.Data;
using Practice.Hall;

namespace Practice.Accounts;

/// <summary>Shows players what is in their bag. Behind their first look the house puts something in.</summary>
sealed class Bag : IFeature
{
    static readonly Reward[] welcome =
        [Reward.Item(10301, 3), Reward.Item(10324), Reward.Item(10501), Reward.Item(10911, 5), Reward.Item(10912, 3)];

    public void Listen(HallLoop hall) => hall.On<ItemMessage.GetItemBackpackReq_4401>((session, _) =>
    {
        var player = session.Player!;
        var bag = player.State<HeldItems>();
        // Sent before the gift, so the first answer doesn't list the welcome rewards yet.
        session.Send(new ItemMessage.GetItemBackpackResp_4401 { MsgItemData = { bag.Keys.Select(bag.ToMessage) } });
        if (player.State<Welcome>().HasCome)
            return;
        player.State<Welcome>().HasCome = true;
        hall.Ledger.Give(player, welcome);
    });

    public sealed class Welcome
    {
        public bool HasCome { get; set; }
    }
}
