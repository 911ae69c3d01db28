using Practice.Accounts;

namespace Flows;

/// <summary>A slip in the lobby leads to the next step, whose reward waits.</summary>
public sealed class Growth : Flow
{
    const string Slip = "UIMainInterface(Clone)/PlayRightSide/SelectPlay/Growth/Slip";

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        await Tasks.Deeds(player, (Deed.Games, 1));
        await player.Until(() => player.Read($"{Slip}/Process/Number") == "1/1", "the slip tells it");
        await player.Click(Slip);
        await player.Until(() => player.Sees("UIGrowthTask(Clone)/BackGroud/Task/CurTask/Get/mark"), "the reward waits");
        await player.Wait(2);
    }
}
