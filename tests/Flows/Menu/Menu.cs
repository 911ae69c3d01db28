namespace Flows;

/// <summary>A player opens the menu, which shows a little of everything.</summary>
public sealed class Menu : Flow
{
    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        await player.Click("UIMainInterface(Clone)/BaseButton/BaseMenu");
        await player.Until(() => player.Read("UILobbyMenu(Clone)/FunctionMenu/FeatureButton/Viewport/Content/Task/ActiveNum") == "0", "the points of the day show");
        await player.Wait(2);
    }
}
