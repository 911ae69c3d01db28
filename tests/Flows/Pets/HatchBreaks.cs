/*
 * Hastens an egg while the answer is lost, leaves a ripe egg half opened, then hatches it and lays
 * another. It works on the nests that Loft.Open has filled: nest 2 still needs time, nest 0 is
 * ripe. The counts of pets and jewels are taken before the first click, and the later checks are
 * measured against them.
 */
using Game;

namespace Flows;

/// <summary>Lays, hastens and breaks eggs while the line is cut or the server refuses: nothing is paid twice, and no egg is lost.</summary>
public sealed class HatchBreaks : Loft
{
    const int Eggs = 8105, CeladonEgg = 10602;

    public override async Task Play(Player player)
    {
        player.Provoke(Player.LostLine);
        await Open(player);
        var hall = player.Server.Hall;
        var pets = PetManager.GetPetList().Count;
        var jewels = LocalPlayerData.player!.Jewel;
        var eggs = ItemManager.GetItemNumber(CeladonEgg);

        hall.LoseAnswerTo(Eggs);
        await player.Click($"{Nests}/2/Time/Accelerate");
        // The login flag has to fall first: the next wait asks for a login, and the old connection
        // could otherwise satisfy that part of it.
        await player.Until(() => !LocalPlayerData.isLogin, "the line is lost");
        await player.Until(() => LocalPlayerData.isLogin && player.Sees($"{Nests}/2/Broke"), "the egg is ripe when the player is back");
        // A request carried out twice would leave 26 jewels fewer and fail here.
        Expect(LocalPlayerData.player.Jewel == jewels - 13, "it has been hastened once, at the price on the button");

        await player.Click($"{Nests}/0/Broke");
        await player.Wait(.5f);
        await player.Click($"{Page}/Close");
        await player.Click("UIPetPanel(Clone)/Panel/Bottom/FuHua");
        await player.Until(() => player.Sees($"{Nests}/0/Broke"), "who leaves before the shell is open finds the egg whole");

        await player.Click($"{Nests}/0/Place/Egg/Body/Egg");
        await PetSummon.Receive(player);
        Expect(PetManager.GetPetList().Count == pets + 1, "one pet more lives in the yard");

        await player.Click($"{Nests}/0/Add");
        await player.Click("UIEggSelectPanel(Clone)/Panel/Scroll/Viewport/Content/Item(Clone)");
        await player.Until(() => player.Sees($"{Nests}/0/Time"), "another egg is warm");
        await player.Click($"{Page}/Close");
        await player.Until(() => !player.Sees(Page), "the way back is free");
        Expect(eggs > 0, "there were eggs to lay");
    }
}
