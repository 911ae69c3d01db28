using Game;

namespace Flows;

/// <summary>
/// The server is late with the next leaves and the next rain, and tells once more of those that were:
/// the lobby asks until it knows the next ones.
/// </summary>
public sealed class LateNews : EventFlow
{
    public override async Task Play(Player player)
    {
        await EnterFestival(player);
        await player.Until(() => ActivityManager.GetRedBagData(1) != null && LifeTreeManager.treeData != null, "the lobby knows both");
        await Do(player, (hall, guest) =>
        {
            var past = hall.Now - 5000;
            var line = hall.SessionOf(guest.Id)!;
            line.Send(new ActivityMessage.redBagInfoResp_10817 { ActTypeId = 1, EndTime = past - 1, NextTime = past });
            line.Send(new PlayerMessage.GetLifeTreeResp_1501
            {
                MsgLifeTree = new() { Level = 1, MoneyIncome = 1, LastRecoverTime = past - 3_600_000 },
            });
        });
        await player.Until(() => LifeTreeManager.treeData!.MoneyIncome == 1, "the old news is there");
        await player.Until(() => LifeTreeManager.treeData!.MoneyIncome != 1, "the tree is asked for again");
        await player.Until(KnowsNextRain, "and so is the rain");

        await Do(player, (hall, guest) => hall.SessionOf(guest.Id)!.Send(new ActivityMessage.redBagInfoResp_10817 { ActTypeId = 1 }));
        await player.Until(() => !KnowsNextRain(), "nobody knows when it rains again");
        await player.Until(KnowsNextRain, "that is asked for, too", seconds: 90);

        static bool KnowsNextRain() => ActivityManager.GetRedBagData(1)!.NextTime > ServerTimeManager.GetServerUnixTime();
    }
}
