namespace Flows;

/// <summary>A new player types a name and comes to the lobby.</summary>
public sealed class LoginFirst : Flow
{
    public override async Task Play(Player player)
    {
        await player.StartGame();
        await player.Click("UILogin(Clone)/Code");
        await player.Type("旺角美姐");
        await player.Click("UILogin(Clone)/But_Login");
        await player.Until(() => player.Sees("UIMainInterface(Clone)"), "the lobby is there");
        await player.Wait(1);
    }
}
