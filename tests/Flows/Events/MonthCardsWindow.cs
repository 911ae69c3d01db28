using Game;

namespace Flows;

/// <summary>An advert has led to the month cards.</summary>
public sealed class MonthCardsWindow : EventFlow
{
    public override async Task Play(Player player)
    {
        await EnterFestival(player);
        ScreenManager.Instance.CreateMenu(UIPath.UI_MonthCard);
        await player.Wait(3);
    }
}
