/*
 * Opens the composing window directly, sends three pets, and turns to another tab before the held
 * answer is let go. Choose marks the first three cells, and is used again at the end on the tab
 * opened meanwhile.
 */
using Game;

namespace Flows;

/// <summary>
/// Composes three grown pets while the server is slow, and looks at other ones meanwhile:
/// the egg is that of the pets which were sent.
/// </summary>
public sealed class PetCompose : Flow
{
    const string Panel = "UIPetComposePanel(Clone)/Panel", Cells = $"{Panel}/Right/Viewport/Content";
    /// <summary>
    /// HatchBreaks hastens an egg under the same number, so a hold on it isn't limited to
    /// composing.
    /// </summary>
    const int Compose = 8105, EggOfRare = 10603;

    public override async Task Play(Player player)
    {
        await Kennel.Enter(player);
        ScreenManager.Instance.CreateMenu(UIPath.UI_PetCompose);
        await Choose(player);
        // Counted before the request goes out, as the answer changes both numbers.
        var (held, eggs) = (PetManager.GetPetList().Count, ItemManager.GetItemNumber(EggOfRare));

        player.Server.Hall.Hold(Compose);
        await player.Click($"{Panel}/FuncBtn");
        await player.Click($"{Panel}/Lable/3");
        player.Server.Hall.Post(() => player.Server.Hall.LetGo(Compose));

        await player.Until(() => player.Sees("UIAddItem(Clone)"), "the reward is shown");
        await player.Wait(1);
        await player.Click("UIAddItem(Clone)/Panel/Close");
        Expect(PetManager.GetPetList().Count == held - 3, "three pets are gone");
        Expect(ItemManager.GetItemNumber(EggOfRare) == eggs + 1, "an egg of the next quality has come");
        await Choose(player);
        await player.Wait(.5f);
    }

    static async Task Choose(Player player)
    {
        // The third cell is the last one clicked; once it has a pet, the clicks can begin.
        await player.Until(() => player.Sees($"{Cells}/cell_3/Pet"), "grown pets are there");
        foreach (var place in new[] { 1, 2, 3 })
            await player.Click($"{Cells}/cell_{place}/Pet");
    }
}
