/*
 * Plays two whole games through the buttons a player would use. PlayByHints handles one game, from
 * the sight of the table to the result page, where FuncBtn2 leads to the next game and FuncBtn1 to
 * the lobby. At the end the client's own state must agree that no game or search goes on.
 */
using Game;
using Game.Fight;

namespace Flows;

/// <summary>From the lobby to the card table, two games by hints, one after the other, and back to the lobby.</summary>
public sealed class TwoGames : Flow
{
    const string Buttons = "ViewResultNew/UIResultNew(Clone)/Panel/FuncRoot";
    const string Control = "UIFight(Clone)/Control";
    /// <summary>
    /// The limit in seconds for a single wait, not for a whole game.
    /// </summary>
    const float LongestGame = 600;

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        await player.Click("UIMainInterface(Clone)/PlayRightSide/SelectPlay/StartGame");
        await PlayByHints(player);
        await player.Click($"{Buttons}/FuncBtn2");
        await PlayByHints(player);
        await player.Click($"{Buttons}/FuncBtn1");
        await player.Until(() => player.Sees("UIMainInterface(Clone)"), "the lobby is there again");
        await player.Wait(2);
        if (FightNotify.isInGame || FightNotify.matchStatus != MatchStatus.None)
            throw new InvalidOperationException("the lobby takes the player for somebody at a table");
    }

    static async Task PlayByHints(Player player)
    {
        await player.Until(() => player.Sees("UIFight(Clone)"), "the card table is there");
        while (!player.CanClick($"{Buttons}/FuncBtn1"))
        {
            // The result button is among the conditions, because others may end the game while the
            // player waits.
            await player.Until(() => player.CanClick($"{Control}/BaseRight/Tip") || player.CanClick($"{Control}/BaseLeft/Pass") || player.CanClick($"{Buttons}/FuncBtn1"),
                "it is the player's turn, or the game is over", LongestGame);
            if (player.CanClick($"{Control}/BaseRight/Tip"))
                await player.Click($"{Control}/BaseRight/Tip");
            // The hint comes first, as it chooses the cards that Da plays. Where it leaves nothing
            // to play, passing remains. Each button is tested just before its press, since the one
            // before may have ended the turn.
            foreach (var answer in (string[])["BaseRight/Da", "BaseLeft/Pass"])
            {
                if (player.CanClick($"{Control}/{answer}"))
                    await player.Click($"{Control}/{answer}");
            }
            await player.Wait(.5f);
        }
    }
}
