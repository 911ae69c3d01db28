namespace Flows;

/// <summary>The way to friends, invitations, emoji and phrases.</summary>
public sealed class Social : SocialFlow
{
    public override async Task Play(Player player)
    {
        await Enter(player);
        await player.Click($"{Lobby}/SocialContact");
        await player.Wait(2);
    }
}
