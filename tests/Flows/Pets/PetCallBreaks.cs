/*
 * Makes a free call, a call for ten, a refused call and a call for gold on the summoning page. The
 * parts build on each other: the number of pets taken at the start grows by 1, then by 10, and
 * must stand still at the refusal. Server data is changed through Post, while the checks read what
 * the client holds.
 */
using Game;
using Practice.Accounts;

namespace Flows;

/// <summary>
/// Calls pets while the server is silent, refuses, or loses the line:
/// the page comes back each time, everything is paid once, and no pet is lost.
/// </summary>
public sealed class PetCallBreaks : PetSummon
{
    const int Call = 8109, Flute = 10410;

    public override async Task Play(Player player)
    {
        player.Provoke(Player.LostLine);
        await Open(player);
        var hall = player.Server.Hall;
        var pets = PetManager.GetPetList().Count;
        var flutes = ItemManager.GetItemNumber(Flute);
        var gold = LocalPlayerData.money;

        hall.Hold(Call);
        await player.Click($"{Draws}/FreeBtn");
        // The answer is held for longer than the page waits for its eggs, so the pet has to appear
        // without them.
        await player.Wait(9);
        hall.Post(() => hall.LetGo(Call));
        await player.Until(() => player.Sees(New), "what comes late is in the plain list");
        Expect(!player.Sees(Eggs), "nobody waits for eggs any more");
        await Receive(player);
        Expect(PetManager.GetPetList().Count == pets + 1 && LocalPlayerData.money == gold, "the free call was free");

        hall.LoseAnswerTo(Call);
        await player.Click($"{Draws}/TenBtn");
        await player.Until(() => !LocalPlayerData.isLogin, "the line is lost");
        await player.Until(() => LocalPlayerData.isLogin && PetManager.GetPetList().Count == pets + 11, "ten pets are in the yard");
        await player.Until(() => ItemManager.GetItemNumber(Flute) == flutes - 10, "ten flutes are paid");

        // The server knows better than the page what is left.
        hall.Post(() => hall.Accounts.FindByAccount(Kennel.Guest)!.State<HeldItems>().Clear());
        hall.Post(() => hall.Accounts.FindByAccount(Kennel.Guest)!.Record.Jewel = 0);
        // A new m_PetGetInfo shows that the refusal has been dealt with; without this wait the
        // count below would be checked too early to prove anything.
        var known = PetManager.m_PetGetInfo;
        await player.Click($"{Draws}/OneBtn");
        await player.Until(() => PetManager.m_PetGetInfo != known, "the page has asked how things stand");
        Expect(PetManager.GetPetList().Count == pets + 11, "a refused call brings nobody");

        (LocalPlayerData.player!.Money, LocalPlayerData.player.Jewel) = (4000, 70);
        // Client and server get the same purse, so that page and hall reckon with the same
        // amounts.
        hall.Post(() =>
        {
            var record = hall.Accounts.FindByAccount(Kennel.Guest)!.Record;
            (record.Money, record.Jewel) = (4000, 70);
        });
        await player.Wait(.2f);
        await player.Click($"{Page}/Button/Gold/FuncBtn");
        await player.Click($"{Eggs}/FastBtn");
        await Receive(player);
        // The 4000 gold are used up, and 60 of the 70 jewels stand in for the rest.
        Expect(LocalPlayerData.money == 0 && LocalPlayerData.player.Jewel == 10, "jewels have made up for the missing gold");

        await player.Click($"{Page}/Close");
        await player.Until(() => !player.Sees(Page), "the way back is free");
    }
}
