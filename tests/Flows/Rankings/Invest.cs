/*
 * Opens the window for gifts, checks how its editor closes, then gives 7000 and waits for the
 * result. Open brings the player to the loaded window and is shared with the flows derived from
 * this one, which replace Play and continue from there.
 */
using Game;

namespace Flows;

/// <summary>The player gives gold for the house, and looks who gave most.</summary>
public class Invest : Flow
{
    protected const string Window = "UIDonateEditor(Clone)/Panel";

    public override async Task Play(Player player)
    {
        await Open(player);
        var gold = LocalPlayerData.money;
        await player.Click($"{Window}/DonateButton");
        await player.ClickThrough($"{Window}/Close");
        // Had the press closed the whole window, its donate button could not be clicked any more.
        Expect(player.CanClick($"{Window}/DonateButton"), "a press beside puts only the editor away");
        await player.Click($"{Window}/DonateButton");
        await player.Type("7000");
        await player.Click($"{Window}/InvestEditor/InvestButton");
        // Both must hold: the window lists the gift, and the purse has paid it, for example 100000
        // before and 93000 after.
        await player.Until(() => player.Read($"{Window}/MyDonate/Value") == "7000" && LocalPlayerData.money == gold - 7000,
            "the house has what the player has written");
        await player.Wait(1);
    }

    protected static async Task Open(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        ScreenManager.Instance.CreateMenu(UIPath.UI_DonateEditor);
        await player.Until(() => DataManager.Instance.DonateRankingsDic.Count > 0, "yesterday's list is there");
    }
}
