/*
 * Takes the free gift twice, with a midnight between, and follows its mark in the lobby, the shop
 * and the menu. The local Take does the same on both days and needs the shop to be open. The day
 * changes because the clock is moved on; the practice server is started with the same clock, so
 * game and server pass midnight together.
 */
using Ginkgo;

namespace Flows;

/// <summary>The shop's free gift is marked until it is taken, and again from midnight on, while the game runs.</summary>
public sealed class FreeGift : Flow
{
    const int Gift = 10331;
    const string Mark = "UIMainInterface(Clone)/BaseButton/BaseLayout/Layout/Store/mark", Shop = "UIStoreSystem(Clone)/Panel";
    const string Card = "UILobbyMenu(Clone)/FunctionMenu/FeatureButton/Viewport/Content/Store/Gift/Text";
    const string Button = $"{Shop}/Pages/Gifts/Viewport/Content/ginkgo.free.1/Buttons/FuncBtn";

    public override async Task Play(Player player)
    {
        await player.EnterLobby("旺角美姐");
        await player.Until(() => player.Sees(Mark), "the gift of the day waits");
        await player.Click("UIMainInterface(Clone)/BaseButton/BaseLayout/Layout/Store");
        await Take();
        Expect(!player.Sees($"{Shop}/Label/Gifts/mark"), "it has been taken");
        await player.Click($"{Shop}/Close");
        await player.Until(() => !player.Sees(Mark), "the lobby knows it");
        var clock = (SteppedClock)Application.Clock;
        // Goes to one second past the next midnight in UTC. At 22:30:00 it adds 1:30:00 and one
        // second, which gives 00:00:01 of the new day.
        clock.Advance(clock.GetUtcNow().Date.AddDays(1) - clock.GetUtcNow().DateTime + TimeSpan.FromSeconds(1));
        await player.Until(() => player.Sees(Mark), "a new day has brought another one");
        Game.ScreenManager.Instance.CreateMenu(Game.UIPath.UI_LobbyMenu);
        await player.Until(() => player.Says(Card, "今天還沒拿"), "the menu knows it, too");
        // The shop opens while the menu is still there, so that the card in the menu can be read
        // again after the gift is taken.
        Game.ScreenManager.Instance.CreateMenu(Game.UIPath.UI_StoreSystem);
        await Take();
        Expect(player.Says(Card, "明天再來"), "the menu knows that it has been taken");

        async Task Take()
        {
            // Counted anew on each call, because the first gift is still in the bag on the second
            // day.
            var things = ItemManager.GetItemNumber(Gift);
            await player.Click(Button);
            await player.Click("UIAddItem(Clone)/Panel/Close");
            await player.Wait(1);
            Expect(ItemManager.GetItemNumber(Gift) == things + 1, "there is one more thing in the bag");
            Expect(player.Says($"{Button}/Free", "已領取"), "the button says so");
        }
    }
}
