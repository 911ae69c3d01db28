/*
 * Brews three times on one page and compares the player's money and items with the amounts from
 * before. The first brew may succeed or fail, the second meets an empty purse on the server, and
 * the third loses its answer with the line. The steps build on each other: the last sum counts
 * from the gold noted before the first brew, so an extra brew in between would upset it.
 */
using Game;
using Game.Hall;

namespace Flows;

/// <summary>Boils potions: once with luck or without, once refused, and once while the line is cut. What the screen has promised is what purse and bag then hold.</summary>
public sealed class Potions : Flow
{
    const string Page = "UIPetDrugPanel(Clone)/Panel", Reward = "UIAddItem(Clone)/Panel/Close";
    const int Brew = 8106, Green = 10611, Red = 10613, EggOfR = 10602;

    public override async Task Play(Player player)
    {
        player.Provoke("Connection refused", "Connection reset", "response ended prematurely");
        await Kennel.Enter(player);
        await player.Click("UIMainInterface(Clone)/BaseButton/BaseLayout/Layout/Pet");
        await player.Click("UIPetPanel(Clone)/Panel/Bottom/DrugHouse");
        await player.Until(() => player.Read($"{Page}/Left/2/Value") == "R 12/5", "the potions are counted");
        Expect(player.Read($"{Page}/Chance/Value").EndsWith(" 50%", StringComparison.Ordinal), "five potions succeed every other time");
        var (gold, eggs) = (LocalPlayerData.money, ItemManager.GetItemNumber(EggOfR));

        await player.Click($"{Page}/FuncBtn");
        // Either window ends the wait, since a brew without luck shows no reward and would
        // otherwise run into the timeout.
        await player.Until(() => player.Sees(Reward) || player.Sees("UIExplain(Clone)"), "the pot is done");
        var hasLuck = player.Sees(Reward);
        // Twelve potions less five leave 7, the same 7 that the next quality shows below.
        Expect(LocalPlayerData.money == gold - 1000 && ItemManager.GetItemNumber(Green) == 7, "five potions and the price on the button are paid");
        Expect(ItemManager.GetItemNumber(EggOfR) == eggs + (hasLuck ? 1 : 0), "the egg that was shown is in the bag");
        Expect(player.Read($"{Page}/Left/3/Value") == "SR 7/5", "both qualities that share a potion tell what is left");
        await TakeReward(player);

        // The server knows of a purse that is empty.
        var hall = player.Server.Hall;
        var record = hall.Accounts.FindByAccount(Kennel.Guest)!.Record;
        var purse = (record.Money, record.Jewel);
        // The purse is put back only after the five seconds below. Were it back before the request
        // is handled, the brew could be paid for.
        hall.Post(() => (record.Money, record.Jewel) = (0, 0));
        await player.Click($"{Page}/Left/5");
        await player.Click($"{Page}/FuncBtn");
        await player.Wait(5);
        hall.Post(() => (record.Money, record.Jewel) = purse);
        Expect(ItemManager.GetItemNumber(Red) == 3, "a refused brew takes nothing");

        hall.LoseAnswerTo(Brew);
        await player.Click($"{Page}/Left/4");
        await player.Click($"{Page}/FuncBtn");
        await player.Until(() => !LocalPlayerData.isLogin, "the line is lost");
        // Being logged in is not enough: the count must also have come down to 0 on the page that
        // stayed open.
        await player.Until(() => LocalPlayerData.isLogin && player.Read($"{Page}/Left/4/Value") == "SSR 0/5", "the page tells what is left when the player is back");
        // The first brew took 1000 and this one 10,000, which makes 11,000; paid twice, it would
        // be 21,000.
        Expect(LocalPlayerData.money == gold - 11_000, "it was paid once");

        await player.Click($"{Page}/Back");
        await player.Until(() => !player.Sees(Page), "the way back is free");
        await player.Click("UIPetPanel(Clone)/Panel/Bottom/DrugHouse");
        await player.Click($"{Page}/Left/3");
        await player.Wait(1);
    }

    static async Task TakeReward(Player player)
    {
        // Without luck there is no reward window, and waiting to click its button would fail the
        // flow.
        if (!player.Sees(Reward))
            return;
        await player.Wait(1);
        await player.Click(Reward);
    }
}
