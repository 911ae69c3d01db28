using Game;

namespace Flows;

/// <summary>The first private word of all comes while the player is away, and waits with a dot.</summary>
public sealed class FirstWord : SocialFlow
{
    public override async Task Play(Player player)
    {
        await Enter(player);
        Expect(!Mark.Shows("Talks"), "nobody has written yet");
        SceneManage.Instance.BackToLogin();
        await player.Until(() => player.Sees("UILogin(Clone)/But_Login"), "the player has gone");
        var hall = player.Server.Hall;
        hall.Post(() => hall.Talk.Whisper(
            hall.People.Describe(Regular(player, friends[0])),
            hall.People.Describe(hall.Accounts.FindByAccount(Guest)!),
            "你的傘還在我這裏。"));
        await player.Wait(5);
        await player.LogIn(Guest);
        await player.Until(() => Mark.Shows("Talks"), "there is a dot");
        await player.Wait(1);
    }
}
