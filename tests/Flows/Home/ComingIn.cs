using Game;

namespace Flows;

/// <summary>
/// A newcomer without a tour hears what the house has to say: a letter, the first gift, one offer. Each goes with one press.
/// Then the lobby is free, and a second login brings none of it again.
/// </summary>
public sealed class ComingIn : Flow
{
    const string Lobby = "UIMainInterface(Clone)", StartGame = $"{Lobby}/PlayRightSide/SelectPlay/StartGame";

    public override async Task Play(Player player)
    {
        player.HearsNews = true;
        await player.StartGame();
        await player.EnterAccount("旺角美姐");
        await player.Until(() => LocalPlayerData.player != null, "the player is known");
        StartChain.ExpectLetter();
        await player.Click("UILetter(Clone)/Panel/Close");
        await player.Until(() => player.Sees("UIGameActivitys(Clone)") && !player.Sees("UIGameActivitys(Clone)/LabelList"),
            "the gifts show alone");
        await player.Click("UIGameActivitys(Clone)/BackButton");
        await player.Until(() => RatingSystem.Instance.IsActivate
            || player.Sees("UIGameActivitys(Clone)")
            || player.Sees("UILimitGiftBag(Clone)"),
            "the next one comes, or the end");
        while (!RatingSystem.Instance.IsActivate)
        {
            if (player.CanClick("UIGameActivitys(Clone)/BackButton"))
                await player.Click("UIGameActivitys(Clone)/BackButton");
            else if (player.CanClick("UILimitGiftBag(Clone)/BackGroud/Close"))
                await player.Click("UILimitGiftBag(Clone)/BackGroud/Close");
            await player.Wait(.3f);
        }
        await player.Until(() => player.CanClick(StartGame), "the lobby is free");

        SceneManage.Instance.nextScene = SceneManage.Login;
        await player.Click("UILogin(Clone)/But_Login");
        await player.Until(() => player.CanClick(StartGame), "the lobby is there again");
        await player.Wait(4);
        Expect(player.CanClick(StartGame), "nothing comes again");
    }
}
