namespace Flows;

/// <summary>A new player types a name and comes to the lobby.</summary>
public sealed class LoginFirst : Flow
{
    public override async Task Play(Player player)
    {
        await player.EnterLobby("旺角美姐");
        await player.Wait(1);
    }
}
