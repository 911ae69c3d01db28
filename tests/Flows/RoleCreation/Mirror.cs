namespace Flows;

/// <summary>A newcomer looks into the mirror before choosing a name.</summary>
public sealed class Mirror : Flow
{
    public override async Task Play(Player player)
    {
        await player.StartGame();
        await player.EnterAccount("鏡前茶客");
        await player.Click("UICreateRole(Clone)/SelectCloths/SkipDressupBtn");
        await player.Click("UIFabriFace(Clone)/Panel/LeftPanel/MainMenu/Eye");
        await player.Wait(1.5f);
    }
}
