/*
 * Breaks the line at five requests, one after the other, in one session. An old game, a board and
 * the challenge need a second press after the loss, while the gift of gold and the bought try must
 * arrive without one. Each window is closed before the next is used, and the visit to the old
 * master comes last because it ends at a card table.
 */
using Game;

namespace Flows;

/// <summary>
/// The line breaks as the player gives gold for the house, opens an old game, looks at a board and challenges the old master:
/// each time another press does it.
/// </summary>
public sealed class ContestBreaks : Records
{
    const string House = "UIDonateEditor(Clone)/Panel", Boss = "UIBossFight(Clone)/Panel", Boards = "UIBoardSystem(Clone)/Panel";
    const int AskBoard = 4301, Give = 1512, OpenGame = 1402, BuyTry = 1516, Challenge = 1002;

    public override async Task Play(Player player)
    {
        player.Provoke(Player.LostLine);
        await Open(player);
        // This press is lost with the line, so the same cell is pressed again below.
        await player.Lose(OpenGame, $"{List}/cell_1");
        await player.Click($"{List}/cell_1");
        await player.Click("UIResultNew(Clone)/Panel/FuncRoot/FuncBtn2");
        await player.Until(() => player.Sees("UIPaiJuDetail(Clone)/Panel/PaiJuInfo"), "the cards are there");
        await player.Click("UIPaiJuDetail(Clone)/Panel/Close");
        await player.Click("UIResultNew(Clone)/Panel/FuncRoot/FuncBtn1");
        await player.Click("UIPaiJuRecord(Clone)/Panel/Close");

        await GiveGold(player);
        await player.Click($"{House}/Close");

        // Opened directly instead of through the lobby; the first board must be listed before the
        // tab is pressed, so that the loss strikes the second one.
        ScreenManager.Instance.CreateMenu(UIPath.UI_BoardSystem);
        await player.Until(() => player.Sees($"{Boards}/Board/List/Viewport/Content/cell_1"), "the first board is there");
        await player.Lose(AskBoard, $"{Boards}/Tabs/4");
        await player.Click($"{Boards}/Tabs/4");
        await player.Until(() => player.Sees($"{Boards}/Board/List/Viewport/Content/cell_1"), "the board has come");
        await player.Click($"{Boards}/Close");

        // Decides which contest the start button of the lobby opens, so it must be set before the
        // visit.
        GameModel.Key = "9_1_bossM";
        await VisitMaster(player);
        // Only a change of this text is awaited, so it has to be read before the try is bought.
        var tries = player.Read($"{Boss}/CountDes");
        await player.Lose(BuyTry, $"{Boss}/Add");
        await player.Until(() => player.Read($"{Boss}/CountDes") != tries, "the try is there");
        await player.Lose(Challenge, $"{Boss}/Challenge");
        await player.Click($"{Boss}/Challenge");
        await player.Until(() => player.IsOnTurn, "the game begins", seconds: 60);
    }

    /// <summary>
    /// Waits for the slider as well as the first row of the board, so that the window is filled
    /// before anything in it is read or pressed.
    /// </summary>
    static async Task VisitMaster(Player player)
    {
        await player.Click("UIMainInterface(Clone)/PlayRightSide/SelectPlay/StartGame");
        await player.Until(() => player.Sees($"{Boss}/Slider") && player.Sees($"{Boss}/Rank/List/Viewport/Content/cell_1"), "he is there");
    }

    static async Task GiveGold(Player player)
    {
        ScreenManager.Instance.CreateMenu(UIPath.UI_DonateEditor);
        // Noted before the press that loses the line: a gift repeated on the new line would cost
        // 10,000 instead of 5000.
        var gold = LocalPlayerData.money;
        await player.Click($"{House}/DonateButton");
        await player.Lose(Give, $"{House}/InvestEditor/InvestButton");
        await player.Until(() => player.Read($"{House}/MyDonate/Value") == "5000", "the gift has come");
        Expect(LocalPlayerData.money == gold - 5000, "it is given once");
        // A press on a sound line must still count, and adds to the first gift: 5000 and 5000 show
        // as 10000.
        await player.Click($"{House}/InvestEditor/InvestButton");
        await player.Until(() => player.Read($"{House}/MyDonate/Value") == "10000", "another one comes on top");
    }
}
