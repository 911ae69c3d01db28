using Game.Data;

namespace Flows;

/// <summary>What whoever reaches level 30 in the lobby is offered, one of the packs being bought.</summary>
public sealed class LevelPacks : Flow
{
    const int First = 4;

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        var hall = player.Server.Hall;
        await hall.Ask(() =>
        {
            var buyer = hall.LoggedInSessions.Single().Player!;
            while (buyer.Record.Lv < 30)
                hall.Ledger.Teach(buyer, 200);
            var sale = hall.Packs.Find(buyer, First)!;
            return hall.Packs.Sell(buyer, sale.Pack, sale.Begin);
        });
        await player.Click("UIUpGrade(Clone)/Panel/Ensure");
        ActivityManager.RequestActTimeData();
        await player.Until(() => ActivityManager.Find(ActivityType.TimeLimitGift) != null, "the packs are listed");
        ViewGameActivitys.OpenPage((int)ActivityType.TimeLimitGift, null);
        await player.Until(() => player.Sees($"UIActionTimeLimit_1/Panel/Root/{First}"), "they are for sale");
        await player.Wait(1);
    }
}
