/*
 * Hangs lanterns with a single press and then with a held button, and afterwards opens the second
 * row of rewards and claims. The counts in the page and in the bag are compared, so that each
 * lantern shown as hung has also been taken away.
 */
using Game.Data;

namespace Flows;

/// <summary>The player hangs up lanterns, one by one and then held down.</summary>
public sealed class FestivalRoad : EventFlow
{
    const string Page = "Act_GiveActItem_1/Panel";

    public override async Task Play(Player player)
    {
        await EnterFestival(player);
        await Do(player, (hall, guest) => hall.Ledger.Give(guest, Reward.Item(10812, 40), Reward.Jewels(300)));
        await OpenPage(player, ActivityType.XianDingFuLi);
        ActivityManager.JumpToGiveItem(1);
        // Without this wait the first press could come before the lanterns.
        await player.Until(() => player.Says($"{Page}/SubmitPanel/ItemCount", "當前擁有：40"), "the lanterns have come");
        await player.Click($"{Page}/SubmitPanel/GetBtn");
        await player.Until(() => player.Read($"{Page}/SubmitPanel/Process/Value") == "1/2", "one lantern hangs");
        // A drag by nothing is a press held in place for 4.5 seconds, long enough for four
        // lanterns.
        await player.Drag($"{Page}/SubmitPanel/GetBtn", System.Numerics.Vector2.Zero, seconds: 4.5f);
        await player.Wait(1);
        // Five hang by now, one pressed and four held: 2 fill the first step, 3 the next, and the
        // third begins at 0/4.
        Expect(player.Read($"{Page}/SubmitPanel/Process/Value") == "0/4" && player.Says($"{Page}/SubmitPanel/Text", "等級3"),
            "who holds the button hangs one a second");
        Expect(ItemManager.GetItemNumber(10812) == 35, "each has left the bag");

        // The row is opened before the claim, so that one claim brings both rewards.
        await player.Click($"{Page}/FinchAward/CurRank/2/BuyBg/GetBtn");
        await player.Click("UIPopWindow_Yes_Close/CW_Title_Content_Yes_Close(Clone)/Panel/Ensure");
        await player.Until(() => player.Sees($"{Page}/FinchAward/CurRank/2/State"), "the second row is open");
        await player.Click($"{Page}/FinchAward/Btns/GetBtn");
        await player.Until(() => player.Sees("UIAddItem(Clone)"), "the rewards are shown");
        await player.Wait(1);
        await player.Click("UIAddItem(Clone)/Panel/Close");
        await player.Until(() => player.Sees($"{Page}/FinchAward/Scroll View/Viewport/Content/1/2/GetMask"),
            "both rewards of the first level are taken");
        await player.Wait(2);
    }
}
