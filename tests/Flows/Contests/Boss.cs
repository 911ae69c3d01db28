namespace Flows;

/// <summary>The player goes to see the old master on one of his evenings.</summary>
public class Boss : Flow
{
    protected const string Window = "UIBossFight(Clone)/Panel";

    public override async Task Play(Player player)
    {
        await Open(player);
        await player.Wait(2);
    }

    protected static async Task Open(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        GameModel.Key = "9_1_bossM";
        await player.Click("UIMainInterface(Clone)/PlayRightSide/SelectPlay/StartGame");
        await player.Until(() => player.Sees($"{Window}/Slider") && player.Sees($"{Window}/Rank/List/Viewport/Content/cell_1"),
            "he is there");
    }
}
