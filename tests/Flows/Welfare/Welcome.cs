using Game.Data;

namespace Flows;

/// <summary>
/// A newcomer takes the first of the welcome gifts: with a double click, before the server has answered,
/// and with the button below. It comes once.
/// </summary>
public sealed class Welcome : Flow
{
    const int Gift = 10402;

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        await player.Until(() => ActivityManager.Find(ActivityType.YingBinLi) != null, "the activities are known");
        ViewGameActivitys.OpenPage((int)ActivityType.YingBinLi, null);
        var panel = $"{Page("UIActionYingBinLi")}/Panel";
        await player.Until(() => player.Sees($"{panel}/Days/1/Current") && player.CanClick($"{panel}/Days/1"), "the first day waits");
        var hall = player.Server.Hall;
        hall.Post(() => hall.Hold(Gift));
        await player.ClickTwice($"{panel}/Days/1", .2f);
        await player.ClickThrough($"{panel}/ReceiveBtn");
        hall.Post(() => hall.LetGo(Gift));
        await player.Click("UIAddItem(Clone)/Panel/Close");
        await player.Wait(1);
        Expect(!player.Sees("UIAddItem(Clone)"), "the gift is shown once");
        await player.Until(() => player.Sees($"{panel}/Days/1/Lost"), "the first day is stamped");
        await player.Wait(2);
    }

    public static string Page(string name) => $"UIGameActivitys(Clone)/Pages/{name}_1";
}
