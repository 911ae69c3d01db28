/*
 * Reads books from the player's own card until the level rises, then opens the same window on its
 * own and chooses other books there. Choose serves both visits: it only selects, and the caller
 * decides whether to press Ensure. The second choice is never confirmed, so it uses up nothing.
 */
using Game;

namespace Flows;

/// <summary>
/// The player reads on the own card until the next level, is congratulated when the card closes,
/// and looks at what else there is to read.
/// </summary>
public sealed class Experience : Flow
{
    const string Card = "UIPersionSystem(Clone)/Panel";
    const string Window = "UIExpPropSystem(Clone)/Panel", Books = $"{Window}/ExpItemRoot/Viewport/Content";

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        PlayerKit.ShowPersionMessage(LocalPlayerData.id);
        await player.Click($"{Card}/Page/Detail/MyMsg/Exp/Add");
        await Choose(player, 10101, "3/");
        await player.Click($"{Window}/Ensure");
        await player.Until(() => LocalPlayerData.player!.Lv > 1 && !player.Sees(Window),
            "the player has learned, and what was read is used up");
        // Three books were chosen, so 11 left means that there were 14.
        Expect(ItemManager.GetItemNumber(10101) == 11, "and nothing else");
        await player.Wait(1);
        await player.Click($"{Card}/Close");
        // The congratulation is expected only now, after the card has been closed.
        await player.Until(() => player.Sees("UIUpGrade(Clone)"), "somebody congratulates them");
        await player.Click("UIUpGrade(Clone)/Panel/Ensure");

        ScreenManager.Instance.CreateMenu(UIPath.UI_PropSystem);
        await Choose(player, 10103, "3/");
        await player.Click($"{Window}/Class/2");
        await player.Wait(1);
    }

    /// <summary>
    /// The press on the book chooses one and each add one more, which makes three. The slash in
    /// "3/" keeps a count such as 30 from passing.
    /// </summary>
    static async Task Choose(Player player, int book, string count)
    {
        await player.Click($"{Books}/{book}/TriggerArea");
        await player.Click($"{Books}/{book}/Frame/add");
        await player.Click($"{Books}/{book}/Frame/add");
        Expect(player.Read($"{Books}/{book}/Frame/num").StartsWith(count, StringComparison.Ordinal), "as many are chosen as were pressed");
    }
}
