namespace Flows;

/// <summary>A tap on the figure in the lobby leads to its wardrobe, where it puts something else on.</summary>
public sealed class Dressing : Flow
{
    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        await player.Wait(1);
        await player.Click("UIMainInterface(Clone)/3DUI/CheckArea");
        await player.Click("UIMainInterface(Clone)/Team/MyOperate/Mask/FabridBtn");
        await player.Click("ViewFabriMenu/UIFabriMenu(Clone)/ItemPanel/FeaturesPanel/Lable/1");
        await player.Click("ViewFabriMenu/UIFabriMenu(Clone)/ItemPanel/FeaturesPanel/Page/Viewport/Content/cell_2");
        await player.Wait(2);
    }
}
