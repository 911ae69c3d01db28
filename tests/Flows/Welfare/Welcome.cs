using Game.Data;

namespace Flows;

/// <summary>A newcomer takes the first of the welcome gifts.</summary>
public sealed class Welcome : Flow
{
    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        await player.Until(() => ActivityManager.Find(ActivityType.YingBinLi) != null, "the activities are known");
        ViewGameActivitys.OpenPage((int)ActivityType.YingBinLi, null);
        await player.Until(() => player.Sees($"{Page("UIActionYingBinLi")}/Panel/Days/1/Current"), "the first day waits");
        await player.Click($"{Page("UIActionYingBinLi")}/Panel/Days/1");
        await player.Click("UIAddItem(Clone)/Panel/Close");
        await player.Until(() => player.Sees($"{Page("UIActionYingBinLi")}/Panel/Days/1/Lost"), "the first day is stamped");
        await player.Wait(2);
    }

    public static string Page(string name) => $"UIGameActivitys(Clone)/Pages/{name}_1";
}
