/*
 * Leaves the release window once with a pet chosen, opens it again, and releases three pets while
 * the answer is held. Meanwhile it turns to another tab and chooses a pet there, which must
 * neither go nor lose its mark. That kept choice then brings up the question asked before a
 * precious pet goes, and the flow ends with three more pets clicked.
 */
using Game;

namespace Flows;

/// <summary>Lets two dogs and a turtle go. The server takes its time, and meanwhile the player chooses others: those stay.</summary>
public sealed class PetRelease : Flow
{
    const string Panel = "UIPetReleasePanel(Clone)/Panel", Cells = $"{Panel}/Right/Viewport/Content";
    const int Release = 8104;

    public override async Task Play(Player player)
    {
        await Kennel.Enter(player);
        ScreenManager.Instance.CreateMenu(UIPath.UI_PetRelease);
        await player.Until(() => player.Sees($"{Cells}/cell_1/Pet"), "the gate is open");
        await player.Click($"{Cells}/cell_1/Pet");
        await player.Press(new(Ginkgo.Key.Escape));
        await player.Until(() => !player.Sees(Panel), "the back key leads away from the gate, whoever stands there");
        ScreenManager.Instance.CreateMenu(UIPath.UI_PetRelease);
        foreach (var place in new[] { 1, 2, 5 })
            await player.Click($"{Cells}/cell_{place}/Pet");
        var held = PetManager.GetPetList().Count;
        var beads = LocalPlayerData.player!.PetCoin;
        var gold = LocalPlayerData.money;
        // One character stands before the number and is cut off: "+120" would be read as 120.
        var promised = int.Parse(player.Read($"{Panel}/Left/Reward/Icon/Value")[1..]);

        player.Server.Hall.Hold(Release);
        await player.Click($"{Panel}/FuncBtn");
        await player.Click($"{Panel}/Lable/3");
        await player.Click($"{Cells}/cell_1/Pet");
        // Let go only after the other choice is made, so the answer meets a selection that differs
        // from the pets sent.
        player.Server.Hall.Post(() => player.Server.Hall.LetGo(Release));

        await player.Until(() => player.Sees("UIAddItem(Clone)"), "the reward is shown");
        await player.Wait(1);
        await player.Click("UIAddItem(Clone)/Panel/Close");
        await player.Until(() => PetManager.GetPetList().Count == held - 3, "three pets are gone");
        // The 6 rests on the pets in Kennel's list, so it may have to change with them.
        Expect(PetManager.GetPetList().Count(pet => pet.Quality == 3) == 6, "those chosen later are still here");
        // Beads rise and gold falls, so the two differences are taken in opposite directions and
        // both come out positive.
        Expect((LocalPlayerData.player.PetCoin - beads, gold - LocalPlayerData.money) == (promised, 600),
            "they left what the gate has promised");
        Expect(player.Sees($"{Cells}/cell_1/Pet/selected"), "what was chosen meanwhile is still chosen");
        await player.Click($"{Panel}/FuncBtn");
        await player.Until(() => player.Sees("CW_Title_Content_Yes_Close(Clone)"), "nobody lets a precious one go by mistake");
        await player.Press(new(Ginkgo.Key.Escape));
        await player.Click($"{Panel}/Lable/2");
        foreach (var place in new[] { 1, 4, 7 })
            await player.Click($"{Cells}/cell_{place}/Pet");
        await player.Wait(.5f);
    }
}
