/*
 * Buys a pack for its contents and then jewels for the reward that counts them, both through the
 * local Buy, which clicks a button of the shop and confirms the slip. Amounts are compared with
 * those read before, so the flow doesn't depend on what the account owns.
 */
using Game;

namespace Flows;

/// <summary>Buys a pack and opens it where it is shown, then jewels, which count at once for what they bring besides.</summary>
public sealed class BuyPack : Flow
{
    const string Shop = "UIStoreSystem(Clone)/Panel", Reward = "UIAddItem(Clone)/Panel";

    public override async Task Play(Player player)
    {
        Main.Host = new PracticeHost();
        await player.EnterLobby("銀杏茶客");
        var (jewels, gold) = (LocalPlayerData.player!.Jewel, LocalPlayerData.player.Money);
        await player.Click("UIMainInterface(Clone)/BaseButton/BaseLayout/Layout/Store");
        await Buy("Gifts/Viewport/Content/ginkgo.pack.1/Buttons/FuncBtn");
        await player.Click($"{Reward}/Open");
        // Gold and jewels must have grown by exactly the contents, so opening the pack costs
        // neither of them.
        await player.Until(() => LocalPlayerData.player.Jewel == jewels + 80 && LocalPlayerData.player.Money == gold + 20_000,
            "what lay in the pack is in the purse");
        await player.Wait(1);
        Expect(!player.Sees($"{Reward}/Open"), "nothing is left to open");
        await player.Click($"{Reward}/Close");

        // Read only now, after the pack: whatever that has added to the count is left out of the
        // 185 expected below.
        var counted = ActivityManager.m_MsgLoopRechargeReward!.RechargeJewel;
        await player.Click($"{Shop}/Label/Diamond");
        await Buy("Diamond/Viewport/Content/cell_2/Pay");
        await player.Until(() => ActivityManager.m_MsgLoopRechargeReward.RechargeJewel == counted + 185, "the jewels count");

        async Task Buy(string button)
        {
            await player.Click($"{Shop}/Pages/{button}");
            await player.Click("PracticeSlip(Clone)/Panel/Sale/Buy");
        }
    }
}
