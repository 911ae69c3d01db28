using Game.Data;

namespace Flows;

/// <summary>The player has a month card, and a coupon for the others.</summary>
public sealed class MonthCards : EventFlow
{
    public override async Task Play(Player player)
    {
        await EnterFestival(player);
        await Do(player, (hall, guest) => hall.Ledger.Give(guest, new Reward(8, 1, 1), Reward.Item(10411)));
        ActivityManager.GetDailyGiftRewardData();
        await OpenPage(player, ActivityType.MonthCard);
        await player.Until(() => player.Sees("UIActivityMonthCardNew_1/Panel/1/FuncBtn/LingQu"), "the card pays");
        await player.Wait(2);
    }
}
