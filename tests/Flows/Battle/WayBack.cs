using Game;
using Game.Fight;

namespace Flows;

/// <summary>
/// A player leaves in the middle of a game, logs in again, thinks it over in the lobby, and goes back to the same hand;
/// the second time they think too long.
/// </summary>
public sealed class WayBack : Flow
{
    const string Guest = "銀杏茶客", Lobby = "UIMainInterface(Clone)", Table = "UIFight(Clone)";
    const string StartButton = $"{Lobby}/PlayRightSide/SelectPlay/StartGame";
    const string Question = "UIPopWindow_Yes_Close/CW_Title_Content_Yes_Close(Clone)/Panel";

    static IEnumerable<int> Hand => FightManager.Instance.paiJuInfo!.MsgMyMahjongInfo.MJ;

    public override async Task Play(Player player)
    {
        await player.EnterLobby(Guest);
        await player.Click(StartButton);
        await player.Until(() => player.Sees(Table), "the card table is there");
        AppControll.AppExit(isQuitGame: true);
        await player.Until(() => LocalPlayerData.IsGamePlaying, "the game has begun under the question");
        await player.Click("Quit(Clone)/Quit");
        await player.Click("Quit(Clone)/GoOn");
        await player.Until(() => player.IsOnTurn, "it is the player's turn");
        var hand = Hand.ToHashSet();
        AppControll.SDKLogout();
        await player.Click("UITip(Clone)/Yes");
        await player.LogIn(Guest);
        Expect(!LocalPlayerData.IsGamePlaying, "nobody who has left a table is asked to go on with the game there");
        await player.Click($"{Question}/Close");
        await player.Click(StartButton);
        await player.Click($"{Question}/Ensure");
        await player.Until(() => player.Sees(Table) && player.IsOnTurn, "it is the player's turn again");
        await player.Wait(1);
        if (Hand.Count() == 0 || !hand.IsSupersetOf(Hand))
            throw new InvalidOperationException("these are other cards");

        AppControll.SDKLogout();
        await player.Click("UITip(Clone)/Yes");
        await player.LogIn(Guest);
        await player.Until(() => player.CanClick($"{Question}/Ensure"), "the lobby asks again");
        // The lobby asks after each break of the line, but never shows two questions.
        await player.CutLine();
        await player.Until(() => player.CanClick(StartButton), "the question goes when the game has ended without the player", 600);
    }
}
