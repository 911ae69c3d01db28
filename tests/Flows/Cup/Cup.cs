/*
 * Opens the cup from the lobby, goes into its prizes and its rules and back out of each, and then
 * compares the portraits in the first six rows of the results.
 */
using Ginkgo;

namespace Flows;

/// <summary>The player looks at the results of the cup, its prizes and its rules.</summary>
public sealed class Cup : Flow
{
    const string Window = "UIWorldGame(Clone)/Panel";

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        Game.Hall.GameModel.Key = "2_1_cupM";
        await player.Click("UIMainInterface(Clone)/PlayRightSide/SelectPlay/StartGame");
        await player.Until(() => player.Sees($"{Window}/Rating/Self"), "the results are there");
        await player.Click($"{Window}/Award");
        await player.Click("UIWorldGameAward(Clone)/Panel/Close");
        await player.Click($"{Window}/Explain");
        await player.Click("UIWorldGameRule(Clone)/Panel/Close");
        await player.Wait(2);
        // Compares the names of the pictures: if two of the six rows shared one, five distinct
        // names would remain and the check would fail.
        var heads = Enumerable.Range(1, 6)
            .Select(row => player.Find<Image>($"{Window}/Rating/List/Viewport/Content/cell_{row}/Head").Sprite!.Name)
            .ToArray();
        Expect(heads.Distinct().Count() == heads.Length, "no two of them look alike");
    }
}
