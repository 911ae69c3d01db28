/*
 * Takes a player with time and games already to their name through two activity pages of one
 * window, claiming a dish and a step on the first page and a step on the second. Each claim opens
 * UIAddItem, which is closed before the next click. At the end the flow returns to the first page
 * by its label instead of by OpenPage.
 */
using Game.Data;
using Practice.Accounts;

namespace Flows;

/// <summary>A player who has stayed for a while takes a dish, the thanks for a visit, and looks at the week.</summary>
public sealed class Welfare : Flow
{
    public override async Task Play(Player player)
    {
        var (dishes, week) = (Welcome.Page("UIActionOnLine"), Welcome.Page("UIActionFuli"));
        await player.EnterLobby("銀杏茶客");
        await Tasks.Deeds(player, (Deed.Seconds, 650), (Deed.Games, 21));
        await player.Until(() => ActivityManager.Find(ActivityType.ActionFuliOnLine) != null, "the activities are known");

        ActivityManager.GetOnLineRewardData();
        ViewGameActivitys.OpenPage((int)ActivityType.ActionFuliOnLine, null);
        await player.Until(() => player.Says($"{dishes}/Panel/Pages/RewardOnLine/Viewport/Content/3/State", "未領取"),
            "the third dish waits behind the first");
        await player.Click($"{dishes}/Panel/Pages/RewardOnLine/Viewport/Content/1/Dish");
        await player.Click("UIAddItem(Clone)/Panel/Close");
        await player.Until(() => player.Sees($"{dishes}/Panel/Pages/RewardOnLine/Viewport/Content/1/Stamp"), "the dish is stamped");
        await player.Click($"{dishes}/Panel/Lable/AddUpLogIn");
        await player.Click($"{dishes}/Panel/Pages/Steps/Viewport/Content/1/ClickButton/Take");
        await player.Click("UIAddItem(Clone)/Panel/Close");

        ViewGameActivitys.OpenPage((int)ActivityType.ActionFuliMulti, null);
        await player.Click($"{week}/Panel/Pages/Steps/Viewport/Content/4102/ClickButton/Take");
        await player.Click("UIAddItem(Clone)/Panel/Close");
        await player.Until(() => player.Sees($"{week}/Panel/Pages/Steps/Viewport/Content/4102/ClickButton/Done"),
            "the second step is taken");

        // The label list is a sibling of the pages, so its path is cut out of a page's path:
        // "UIGameActivitys(Clone)/Pages/UIActionOnLine_1" becomes
        // ".../LabelList/UIActionOnLine_1", and the part before "/UIAction" is
        // "UIGameActivitys(Clone)/LabelList". Renaming a page so that it no longer begins with
        // UIAction would break this.
        var labels = dishes.Replace("Pages", "LabelList").Split("/UIAction")[0];
        await player.Click($"{labels}/Viewport/Content/{ActivityType.ActionFuliOnLine}_1");
        await player.Click($"{dishes}/Panel/Lable/RewardOnLine");
        await player.Wait(2);
    }
}
