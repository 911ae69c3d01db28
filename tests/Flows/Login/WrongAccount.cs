using Ginkgo;

namespace Flows;

/// <summary>Whoever has mistyped the account is taken for a newcomer, and finds back to the login.</summary>
public sealed class WrongAccount : Flow
{
    public override async Task Play(Player player)
    {
        await player.StartGame();
        await player.EnterAccount("銀杏茶客客");
        await player.Until(() => player.CanClick("UICreateRole(Clone)/SelectCloths/QuickCreateBtn"), "role creation is there");
        await player.Press(new(Key.Escape));
        await player.Click("Quit(Clone)/LogIn");
        await player.LogIn("銀杏茶客");
        Expect(Game.LocalPlayerData.name == "銀杏茶客", "the right one is in the lobby");
    }
}
