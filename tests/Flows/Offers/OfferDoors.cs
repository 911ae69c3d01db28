/*
 * Checks that each offer calls its callback exactly once, both when it opens a window and when it
 * has nothing to show. GoOn is that callback and counts in goneOn, which runs on through the whole
 * flow. Expects covers an offer that isn't due, and Closed one whose window has to go first. The
 * numbers passed to them are running totals, so a step added or removed shifts all that follow.
 */
using Game;
using Ginkgo;

namespace Flows;

/// <summary>Each offer goes on with the start chain once, whether it is due or not, and leaves no window behind.</summary>
public sealed class OfferDoors : Flow
{
    const string Slip = "PracticeSlip(Clone)/Panel/Sale/Buy";
    const string Reward = "UIAddItem(Clone)/Panel/Close", Back = "UIGameActivitys(Clone)/BackButton";

    Player player = null!;
    int goneOn;

    public override async Task Play(Player player)
    {
        this.player = player;
        Main.Host = new PracticeHost();
        await player.EnterLobby("銀杏茶客");
        await player.Until(() => ActivityManager.IsHasLimiteGiftBag()
            && ActivityManager.IsHasSpecialGift()
            && ActivityManager.Listed.Count > 0,
            "there are offers");

        // Not due yet, so this makes the count 1; the purchase below makes it 2.
        await Expects(0, ViewSeckillGift.CreateSeckillGift);
        Preferences.Player.Set($"SeckillGift_{LocalPlayerData.id}", 0);
        await PassUnknownGoods();
        ViewSeckillGift.CreateSeckillGift(GoOn);
        await player.Click("UISeckillGift(Clone)/Panel/Buttons/buyBtn");
        await player.Click(Slip);
        await player.Until(() => player.Sees(Reward), "the reward is shown");
        await player.Wait(1);
        // Still 1 although the purchase is done: the callback may come only once the reward window
        // is closed.
        Expect(goneOn == 1, "the chain waits for the reward window");
        await player.Click(Reward);
        await Closed("UISeckillGift(Clone)", 2);
        await Expects(2, ViewSeckillGift.CreateSeckillGift);

        ViewSpecialGift.CreateSpecialGift(GoOn);
        await player.Click(Back);
        await Closed("UIGameActivitys(Clone)", 4);
        await Expects(4, ViewSpecialGift.CreateSpecialGift);

        ViewVIPPrivilege.CreateViewVIPPrivilege(GoOn);
        await player.Click("UIVIPPrivilege_1/Panel/Toggle");
        await player.Click(Back);
        await Closed("UIGameActivitys(Clone)", 6);
        // Closing the page once leaves the offer due, so it opens again and brings the count from
        // 6 to 7. After the second closing it isn't due any more.
        ViewVIPPrivilege.CreateViewVIPPrivilege(GoOn);
        await player.Click("UIVIPPrivilege_1/Panel/Toggle");
        await player.Click(Back);
        await Closed("UIGameActivitys(Clone)", 7);
        await Expects(7, ViewVIPPrivilege.CreateViewVIPPrivilege);

        ViewLimitGiftBag.CreateLimitGiftBag(GoOn);
        await player.Click("UILimitGiftBag(Clone)/BackGroud/Close");
        await Closed("UILimitGiftBag(Clone)", 9);
        await Expects(9, ViewLimitGiftBag.CreateLimitGiftBag);
    }

    void GoOn() => goneOn++;

    /// <summary>A server may sell goods that this program doesn't know yet.</summary>
    async Task PassUnknownGoods()
    {
        const int ForHer = 715;
        var (goods, before) = (DataManager.Instance.GoodsTable, goneOn);
        // Without its row in the table the offer must show no window and still go on. The row is
        // put back afterwards, because the real purchase needs it.
        goods.Remove(ForHer, out var row);
        ViewSeckillGift.CreateSeckillGift(GoOn);
        await Closed("UISeckillGift(Clone)", before + 1);
        goods.Add(ForHer, row!);
        // Takes the extra call out of the count again, or the next total would be 3 and not 2.
        goneOn = before;
    }

    /// <summary>An offer that isn't due passes on at once.</summary>
    async Task Expects(int before, Action<Action?> open)
    {
        open(GoOn);
        // Checked without waiting, so the callback has to come from within the call to open.
        Expect(goneOn == before + 1, "the chain goes on at once");
        await player.Wait(.2f);
    }

    async Task Closed(string window, int times)
    {
        await player.Until(() => !player.Sees(window), $"{window} has closed");
        // The half second gives a surplus second call time to arrive before the count is compared.
        await player.Wait(.5f);
        Expect(goneOn == times, $"the chain has gone on {times} times, not {goneOn}");
    }
}
