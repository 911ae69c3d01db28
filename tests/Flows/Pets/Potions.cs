/*
 * Brews on the herb page five ways: answered, refused, with the line lost, left while the answer
 * is held, and left before anything is sent. The numbers rest on what Kennel hands out, 12 of
 * Green and 3 of Red, and each brew starts from what the last one left. Open waits until the
 * button can be used, and TakeResult tells luck from failure by the window that appears.
 */
using Game;

namespace Flows;

/// <summary>
/// Boils potions while the server answers, refuses, loses the line, or takes its time:
/// what the screen has promised is what purse and bag then hold.
/// </summary>
public sealed class Potions : Flow
{
    const string Page = "UIPetDrugPanel(Clone)/Panel", Reward = "UIAddItem(Clone)/Panel/Close", Toast = "UIExplain(Clone)";
    const int Brew = 8106, Green = 10611, Red = 10613, EggOfR = 10602, EggOfUR = 10605;

    public override async Task Play(Player player)
    {
        player.Provoke(Player.LostLine);
        await Kennel.Enter(player);
        await player.Click("UIMainInterface(Clone)/BaseButton/BaseLayout/Layout/Pet");
        await Open(player);
        var hall = player.Server.Hall;
        var gold = LocalPlayerData.money;
        var price = int.Parse(player.Read($"{Page}/FuncBtn/Row/Price/1/Number"));
        Expect(player.Read($"{Page}/Left/2/Value") == "R 12/5"
            && player.Read($"{Page}/Chance/Value").EndsWith(" 50%", StringComparison.Ordinal),
            "five of twelve potions succeed every other time");

        await player.Click($"{Page}/FuncBtn");
        await TakeResult(player, EggOfR);
        Expect(LocalPlayerData.money == gold - price && ItemManager.GetItemNumber(Green) == 7,
            "five potions and the price on the button are paid");
        Expect(player.Read($"{Page}/Left/3/Value") == "SR 7/5", "both qualities that share a potion tell what is left");

        // The server knows of an empty purse.
        var record = hall.Accounts.FindByAccount(Kennel.Guest)!.Record;
        // Keeps both amounts, so that the brews after the refusal can be paid again.
        var purse = (record.Money, record.Jewel);
        hall.Post(() => (record.Money, record.Jewel) = (0, 0));
        await player.Click($"{Page}/Left/5");
        await player.Click($"{Page}/FuncBtn");
        // The potions go into the pot some time after the press, as the end of this flow shows;
        // the purse has to stay empty until the hall has refused.
        await player.Wait(5);
        hall.Post(() => (record.Money, record.Jewel) = purse);
        Expect(ItemManager.GetItemNumber(Red) == 3, "a refused brew takes nothing");

        await player.Click($"{Page}/Left/4");
        await player.Lose(Brew, $"{Page}/FuncBtn");
        await player.Until(() => player.Read($"{Page}/Left/4/Value") == "SSR 0/5", "the page tells what is left when the player is back");
        // The refused brew has cost nothing, so only the first price and this one's 10,000 are
        // missing; a second payment would make it 20,000.
        Expect(LocalPlayerData.money == gold - price - 10_000, "it was paid once");

        hall.Hold(Brew);
        await player.Click($"{Page}/Left/5");
        await player.Click($"{Page}/FuncBtn");
        // Long enough for the request to be sent; leaving at once would call the brew off, as
        // below.
        await player.Wait(5);
        await player.Click($"{Page}/Back");
        hall.Post(() => hall.LetGo(Brew));
        await TakeResult(player, EggOfUR);
        // Fewer than five potions are used up whole: 3 become 0 here, whereas 12 of Green became
        // 7.
        Expect(ItemManager.GetItemNumber(Red) == 0, "who leaves while the pot boils hears what has come of it");

        await Open(player);
        await player.Click($"{Page}/FuncBtn");
        await player.Click($"{Page}/Back");
        await Open(player);
        await player.Click($"{Page}/Left/3");
        // Gives a brew that wasn't called off the time to take its potions, so that an unchanged 7
        // means something.
        await player.Wait(4);
        Expect(ItemManager.GetItemNumber(Green) == 7, "who leaves before the potions are in the pot keeps them");
    }

    static async Task Open(Player player)
    {
        await player.Click("UIPetPanel(Clone)/Panel/Bottom/DrugHouse");
        await player.Until(() => player.CanClick($"{Page}/FuncBtn"), "the herb room is open");
    }

    /// <summary>Luck decides whether there is an egg; the bag holds one more if it was shown.</summary>
    static async Task TakeResult(Player player, int egg)
    {
        // Counted on entry, so this method must be called before the answer can have changed the
        // bag.
        var held = ItemManager.GetItemNumber(egg);
        await player.Until(() => player.Sees(Reward) || player.Sees(Toast), "the pot is done");
        var hasLuck = player.Sees(Reward);
        Expect(ItemManager.GetItemNumber(egg) == held + (hasLuck ? 1 : 0), "the egg that was shown is in the bag");
        if (!hasLuck)
            return;
        await player.Wait(1);
        await player.Click(Reward);
    }
}
