/*
 * Goes through the day's packs in one page, first the free one and then the one to be paid for.
 * The same button place shows Free, Buy and Done in turn, and each state is awaited before the
 * next step. The activity has to be valid before its page is opened, hence the first wait after
 * the lobby.
 */
using Game;
using Game.Data;

namespace Flows;

/// <summary>The day's free pack, and what is behind it, until nothing is left.</summary>
public sealed class DayPack : Flow
{
    const string Panel = "UIActionSpecialGift_1/Panel", Reward = "UIAddItem(Clone)/Panel/Close";

    public override async Task Play(Player player)
    {
        Main.Host = new PracticeHost();
        await player.EnterLobby("銀杏茶客");
        await player.Until(() => ActivityKit.CheckActValid(ActivityType.SpecialGift, 1), "it is listed");
        ViewGameActivitys.OpenPage((int)ActivityType.SpecialGift, null);
        await player.Until(() => player.Sees($"{Panel}/BuyBtn/Free"), "the first pack is free");
        await player.Click($"{Panel}/BuyBtn/Free");
        await player.Click(Reward);
        await player.Until(() => player.Sees($"{Panel}/BuyBtn/Buy"), "the next one isn't");
        await player.Click($"{Panel}/BuyBtn/Buy");
        await player.Click("PracticeSlip(Clone)/Panel/Sale/Buy");
        await player.Until(() => player.Sees(Reward), "it has come");
        await player.Wait(1);
        await player.Click(Reward);
        await player.Until(() => player.Sees($"{Panel}/BuyBtn/Done"), "nothing is left");
        await player.Wait(1);
    }
}
