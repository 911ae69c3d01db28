/*
 * Opens the war from the lobby by its key, then renames the player while the window is open, and
 * passes once the player's side of the pair shows the new name without being opened again.
 */
namespace Flows;

/// <summary>The player looks at the war of the associations.</summary>
public sealed class War : Flow
{
    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        GameModel.Key = "7_1_gonghuizhanM";
        await player.Click("UIMainInterface(Clone)/PlayRightSide/SelectPlay/StartGame");
        await player.Until(() => player.Sees("UIUnionWar(Clone)/Panel/Board/List"), "the board is there");
        Game.NetControl.Request(new PlayerMessage.UpdatePlayerNameReq_1006 { Name = "阿杏" });
        await player.Until(() => player.Read("UIUnionWar(Clone)/Panel/Pair/Own/Name") == "阿杏", "the pair follows the player's name");
        await player.Wait(1);
    }
}
