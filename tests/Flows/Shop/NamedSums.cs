/*
 * Opens the shop, the gift bag window and one page for each distinct kind of listed activity, and
 * presses the buttons whose text names a sum. Play hands each window to Visit, which calls
 * PressAll for the page as it opens and again after each tab. PressAll compares the price on the
 * slip with the text that was pressed and then cancels, so nothing is bought. The set of pressed
 * sums is shared by all windows and feeds the count at the end.
 */
using Game;
using Game.Data;
using Ginkgo;

namespace Flows;

/// <summary>
/// Wherever a button names a sum of money, in the shop, at the pedlar's and on the pages of activities,
/// a press orders what costs just that.
/// </summary>
public sealed class NamedSums : EventFlow
{
    const string Slip = "PracticeSlip(Clone)/Panel/Sale";
    const int ForClothes = 10365, ForCards = 10411;

    readonly HashSet<string> pressed = [];
    Player player = null!;

    public override async Task Play(Player player)
    {
        this.player = player;
        await EnterFestival(player);
        Main.Host = new PracticeHost();
        await Do(player, (hall, guest) =>
        {
            guest.Record.Lv = 30;
            hall.Ledger.Give(guest, Reward.Item(ForClothes), Reward.Item(ForCards));
        });
        ActivityManager.Refresh();
        ViewStoreSystem.OpenPage((int)MarketLableType.Diamond);
        await Visit("UIStoreSystem(Clone)/Panel");
        ScreenManager.Instance.CreateMenu(UIPath.UI_LimitGiftBag);
        await Visit("UILimitGiftBag(Clone)");
        // ToArray fixes the kinds before the first page opens, so a change to the list during the
        // visits can't break the loop.
        foreach (var kind in ActivityManager.Listed.Select(activity => activity.ActType).Distinct().ToArray())
        {
            ViewGameActivitys.OpenPage(kind, null);
            await Visit("UIGameActivitys(Clone)/Pages");
        }
        Expect(pressed.Count > 30, "all that is for sale has been there");
    }

    /// <summary>Goes through all tabs of a window.</summary>
    async Task Visit(string window)
    {
        await player.Wait(1);
        await PressAll(window);
        var rows = Scene.Current.Find(window)!.GetComponentsBelow<Tabs>();
        foreach (var tab in rows.SelectMany(tabs => tabs.SceneObject.GetComponentsBelow<Button>()))
        {
            tab.Click();
            await player.Wait(.5f);
            await PressAll(window);
        }
    }

    async Task PressAll(string window)
    {
        var texts = Scene.Current.Find(window)!.GetComponentsBelow<Text>();
        foreach (var sum in texts.Where(text => text.PlainContent.StartsWith("HK$ ", StringComparison.Ordinal)))
        {
            // What was pressed before may have changed the page.
            if (!sum.IsAlive() || sum.SceneObject.GetComponentAbove<Button>() is not { IsUsable: true } button)
                continue;
            var (named, path) = (sum.PlainContent, button.SceneObject.Path);
            // The key joins path and sum, so a button is pressed again only when it names another
            // sum, for instance after a tab has changed its goods.
            if (!pressed.Add($"{path} {named}"))
                continue;
            button.Click();
            await player.Until(() => player.Sees($"{Slip}/Price"), $"the slip asks for what {path} sells");
            Expect(player.Read($"{Slip}/Price") == named, $"{path} sells for {named}, not for {player.Read($"{Slip}/Price")}");
            await player.Click($"{Slip}/Cancel");
            // The old slip must be gone first, or the next wait for a price would be met by it at
            // once.
            await player.Until(() => !player.Sees(Slip), "the slip is gone");
        }
    }
}
