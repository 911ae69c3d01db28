/*
 * Enters with a new account, waits for role creation and picks a gender and clothes. CreateName
 * plays this flow first and goes on from the screen it leaves open.
 */
namespace Flows;

/// <summary>A newcomer chooses a figure.</summary>
public sealed class CreateRole : Flow
{
    public override async Task Play(Player player)
    {
        await player.StartGame();
        await player.EnterAccount("新來的茶客");
        await player.Until(() => player.CanClick("UICreateRole(Clone)/SelectCloths/QuickCreateBtn"), "role creation is there");
        await player.Click("UICreateRole(Clone)/SelectGender/Gender/2");
        await player.Click("UICreateRole(Clone)/SelectCloths/InitClothBtns/1");
        await player.Wait(2);
    }
}
