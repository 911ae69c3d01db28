/*
 * Goes from the lobby to the choice of games and opens the board behind the hint button of one
 * entry. The hint is clicked only once the entry shows its Open mark, which depends on the
 * server's answer.
 */
namespace Flows;

/// <summary>The player asks what the games are about in which skills decide.</summary>
public sealed class SuperBoard : Flow
{
    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        await player.Click("UIMainInterface(Clone)/PlayRightSide/SelectPlay/SelectModel");
        const string Card = "UIGameModel(Clone)/Panel/GameButton/Viewport/Content/6_1_jidou1v1";
        await player.Until(() => player.Sees($"{Card}/Open"), "the server has said what is open");
        await player.Click($"{Card}/HintBtn");
        await player.Until(() => player.Sees("UIBoardSuperFight(Clone)/Panel/Board/Self"), "the board is there");
        await player.Wait(1);
    }
}
