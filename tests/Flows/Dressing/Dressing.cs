namespace Flows;

/// <summary>A tap on the figure in the lobby leads to its wardrobe, where it puts something else on.</summary>
public sealed class Dressing : Flow
{
    public const string Editor = "ViewFabriMenu/UIFabriMenu(Clone)";
    public const string Figure = $"{Editor}/LeftPanel/MainMenu", Wardrobe = $"{Editor}/ItemPanel/FeaturesPanel";

    public static async Task EnterRoom(Player player, string account = "銀杏茶客")
    {
        await player.EnterLobby(account);
        await player.Wait(1);
        await player.Click("UIMainInterface(Clone)/3DUI/CheckArea");
        await player.Click("UIMainInterface(Clone)/Team/MyOperate/Mask/FabridBtn");
    }

    public override async Task Play(Player player)
    {
        await EnterRoom(player);
        await player.Click($"{Wardrobe}/Lable/1");
        await player.Click($"{Wardrobe}/Page/Viewport/Content/cell_2");
        await player.Wait(2);
    }
}
