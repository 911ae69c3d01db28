namespace Flows;

/// <summary>The player gives gold for the house, and looks who gave most.</summary>
public class Invest : Flow
{
    protected const string Window = "UIDonateEditor(Clone)/Panel";

    public override async Task Play(Player player)
    {
        await Open(player);
        await player.Wait(1);
    }

    protected static async Task Open(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        Game.ScreenManager.Instance.CreateMenu(Game.UIPath.UI_DonateEditor);
        await player.Until(() => Game.DataManager.Instance.DonateRankingsDic.Count > 0, "yesterday's list is there");
    }
}
