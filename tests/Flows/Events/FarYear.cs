using Game;
using Game.Data;

namespace Flows;

/// <summary>In June 2040, years behind the end of the tables, the dim sum card is stamped and the summer has its season.</summary>
public sealed class FarYear : EventFlow
{
    const string SignIn = "UIActionEveryDaySignin(Clone)/Panel", Season = "UIFinchReam_1/Panel/Top";

    public override async Task Play(Player player)
    {
        SetClock(new(2040, 6, 15, 20, 0, 0, TimeSpan.Zero));
        await player.EnterLobby(Guest);
        ScreenManager.Instance.CreateMenu(UIPath.UI_EveryDaySignin);
        await player.Click("UIAddItem(Clone)/Panel/Close");
        await player.Until(() => player.Sees($"{SignIn}/EveryDay/15/IMG_Get") && player.Read($"{SignIn}/Detail/All").Contains("30"),
            "the fifteenth of thirty days is stamped");
        await player.Click($"{SignIn}/Close");
        await OpenPage(player, ActivityType.FinchReam);
        await player.Until(() => player.Says($"{Season}/Title", "濃蔭季")
            && player.Read($"{Season}/ActivityTime/Text").EndsWith("6月1日-8月31日"),
            "the summer has its season");
        await player.Wait(1);
    }
}
