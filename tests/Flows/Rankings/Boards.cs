/*
 * Opens the boards directly through ScreenManager instead of clicking through the lobby, looks at
 * the card of the first on the podium and changes to tab 4. That card is closed again before the
 * tab is clicked.
 */
namespace Flows;

/// <summary>The player looks at the boards of the house.</summary>
public sealed class Boards : Flow
{
    const string Window = "UIBoardSystem(Clone)/Panel";

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        Game.ScreenManager.Instance.CreateMenu(Game.UIPath.UI_BoardSystem);
        await player.Until(() => player.Sees($"{Window}/Board/Self"), "the first board is there");
        await player.Click($"{Window}/Podium/1/Name");
        await player.Click("UIPersionSystem(Clone)/Panel/Close");
        await player.Click($"{Window}/Tabs/4");
        await player.Until(() => player.Sees($"{Window}/Board/Self"), "the board of trophies is there");
        await player.Wait(1);
    }
}
