/*
 * Takes one player through the membership and the pedlar's two parcels, paying on the practice
 * slip. Play sets the host and the listener for deliveries before it enters the lobby, then runs
 * BecomeMember and BuyEverythingFromThePedlar in that order. Both use TakeReward after each
 * success, so that one reward window is gone before the next is awaited. The deliveries gathered
 * in shown are compared at the very end, which catches a purchase that was told twice or not at
 * all.
 */
using Game;
using Game.Data;
using Ginkgo;

namespace Flows;

/// <summary>
/// Buys a membership and packs: lets them go, pays, loses the line before the news.
/// What is paid comes once, and the right page tells it.
/// </summary>
public sealed class BuyOffers : Flow
{
    const string Slip = "PracticeSlip(Clone)/Panel/Sale", Reward = "UIAddItem(Clone)";
    const string Vip = "UIVIPPrivilege_1/Panel", Pedlar = "UILimitGiftBag(Clone)/BackGroud", Door = "UIMainInterface(Clone)/XurBtn";

    /// <summary>
    /// Deliveries in the order in which Cashier reported them.
    /// </summary>
    readonly List<(WareType Kind, int Id)> shown = [];
    /// <summary>
    /// Set at the start of Play; the helpers below depend on it.
    /// </summary>
    Player player = null!;

    static long Jewels => LocalPlayerData.player!.Jewel;

    public override async Task Play(Player player)
    {
        this.player = player;
        Main.Host = new PracticeHost();
        player.Provoke(Player.LostLine);
        Cashier.Delivered += (kind, id, _) => shown.Add((kind, id));
        await player.EnterLobby("銀杏茶客");
        await BecomeMember();
        await BuyEverythingFromThePedlar();
        // The pattern fits exactly three entries in this order: the membership, then two packs
        // whose ids may be anything. A fourth entry would fail it.
        Expect(shown is [(WareType.Goods, 701), (WareType.Pack, _), (WareType.Pack, _)] && !player.Sees(Reward),
            "each purchase was shown once");
    }

    async Task BecomeMember()
    {
        // The balance before any payment, from which all later sums are counted.
        var before = Jewels;
        ViewGameActivitys.OpenAlone(ActivityType.VipJieMian);
        // After a cancelled and a failed payment the button must work again and the jewels must be
        // unchanged.
        foreach (var end in new[] { "Cancel", "Fail" })
        {
            await player.Click($"{Vip}/PayBtn");
            await player.Click($"{Slip}/{end}");
            await player.Until(() => player.CanClick($"{Vip}/PayBtn") && Jewels == before, "nothing has come");
        }

        await player.Click($"{Vip}/PayBtn");
        await player.Click($"{Slip}/Buy");
        await TakeReward();
        await player.Until(() => player.CanClick($"{Vip}/GetAwardBtn") && PlayerManager.IsVipMember, "the page knows the new member");

        for (var day = 1; day <= 2; day++)
        {
            await player.Click($"{Vip}/GetAwardBtn");
            await TakeReward();
            // The purchase brings 300 and each day's award 20, so day 1 ends at 320 above the
            // start and day 2 at 340.
            await player.Until(() => player.Sees($"{Vip}/GrayBtn") && Jewels == before + 300 + 20 * day, "the award comes once a day");
            if (day == 1)
                await PassMidnight();
        }
        await player.Click("UIGameActivitys(Clone)/BackButton");
    }

    /// <summary>The page stays open meanwhile.</summary>
    async Task PassMidnight()
    {
        var clock = (SteppedClock)Application.Clock;
        // The extra second puts the clock inside the new day and not on its border: 23:59:00 moves
        // on by 61 seconds.
        clock.Advance(clock.GetUtcNow().Date.AddDays(1) - clock.GetUtcNow().DateTime + TimeSpan.FromSeconds(1));
        await player.Until(() => player.Sees($"{Vip}/GetAwardBtn"), "the next day's award is there");
    }

    async Task BuyEverythingFromThePedlar()
    {
        await player.Click(Door);
        await player.Click($"{Pedlar}/Content/Get");
        await player.Until(() => player.CanClick($"{Slip}/Buy"), "the slip asks");
        // The line is cut while the slip is open, so the purchase is confirmed without a login and
        // its reward can show only after the player has come back.
        player.Server.Hall.Post(() => player.Server.Hall.LoggedInSessions.Single().Cut());
        await player.Until(() => !LocalPlayerData.isLogin, "the line is lost");
        player.Find<Button>($"{Slip}/Buy").Click();
        await player.ComeBack();
        await TakeReward();
        // One open parcel left proves that the first was booked as done, so the next purchase
        // takes the other one.
        await player.Until(
            () => ActivityManager.limitedTimeDiscountTable.Values
                .Count(pack => pack is { Done: false, Data.LbType: PackType.OfPedlar }) == 1,
            "one parcel is left");
        // The window may or may not have survived the lost line; the door is used only if it is
        // gone.
        if (!player.Sees(Pedlar))
            await player.Click(Door);
        await player.Click($"{Pedlar}/Content/Get");
        await player.Click($"{Slip}/Buy");
        await TakeReward();
        await player.Until(() => !player.Sees(Pedlar) && !player.Sees(Door), "the pedlar has gone with his last parcel");
    }

    async Task TakeReward()
    {
        // Waits for the window to appear and later to vanish; otherwise a following call could
        // take the old window for the new reward.
        await player.Until(() => player.Sees(Reward), "the reward is shown");
        await player.Wait(1);
        await player.Click($"{Reward}/Panel/Close");
        await player.Until(() => !player.Sees(Reward), "and taken");
    }
}
