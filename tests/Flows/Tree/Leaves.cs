/*
 * Fills the tree before the lesson's game, then compares three places after the win: the line on
 * the result page, the hall's records and the client's purse.
 */
using Game;
using Practice.Accounts;
using Practice.Hall;

namespace Flows;

/// <summary>The leaves below the tree come with the next game that is won: result and purse agree, and the heap is gone.</summary>
public sealed class Leaves : Lesson
{
    const string Result = "ViewResultNew/UIResultNew(Clone)/Panel", Menu = "UIMainInterface(Clone)/BaseButton/BaseMenu";

    protected override void Furnish(HallLoop hall, Practice.Accounts.Player guest) => guest.State<Practice.Yard.LifeTree>().Gold = 900;

    public override async Task Play(Player player)
    {
        await base.Play(player);
        // The pattern takes exactly four characters, so +900 to +909 pass: the 900 from Furnish,
        // and a few that may have been added.
        await player.Until(() => player.Sees($"{Result}/LifeTree") && player.Read($"{Result}/LifeTree/Text") is ['+', '9', '0', _],
            "the leaves count");
        await player.Wait(8);
        var (hall, id) = (player.Server.Hall, LocalPlayerData.id);
        // All three are read in one go on the hall, so that they belong to the same moment.
        var (money, gold, emptied) = await hall.Ask(() =>
        {
            var owner = hall.Accounts.Find(id)!;
            return (owner.Record.Money, owner.State<Practice.Yard.LifeTree>().Gold, hall.Deeds.Count(owner, Deed.TreeEmptied));
        });
        Expect(gold < 10 && emptied == 1, "the heap is gone");
        Expect(LocalPlayerData.money == money, "the purse agrees");
        await player.Click($"{Result}/FuncRoot/FuncBtn1");
        await player.Until(() => player.Sees($"{Menu}/mark"), "a mission is done");
    }
}
