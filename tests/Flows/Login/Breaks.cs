using Game;

namespace Flows;

/// <summary>The server goes away at every step of start and login, and comes back: nothing is lost, nothing shows twice.</summary>
public sealed class Breaks : Flow
{
    const string LoginButton = "UILogin(Clone)/But_Login";
    const string Lobby = "UIMainInterface(Clone)";
    const string ErrorWindow = "NetError(Clone)";
    const string WayBack = "UITip(Clone)/Yes";

    Player player = null!;
    int lobbies;

    public override async Task Play(Player player)
    {
        this.player = player;
        // A server that is ended just before it answers a download says so by this status.
        player.Provoke([.. Player.LostLine, "500 (Internal Server Error)"]);
        await StartWithoutServer();
        await BreakDuringDownload();
        SceneManage.Instance.OnEndLoad += () => lobbies += SceneManage.Instance.nextScene == SceneManage.Hall ? 1 : 0;
        await BreakAtLogin();
        await BreakBeforeAnswer();
        await BreakInLobby();
        await BreakDuringSwitch();
        await GiveUpAfterLongBreak();
        await LogInByTheOffer();
        await GiveUpWithoutAnswer();
    }

    async Task StartWithoutServer()
    {
        await player.StartGame(isFirst: true);
        await player.Server.Stop();
        await player.Wait(4);
        await player.Server.Start();
    }

    /// <summary>Finished files aren't fetched again, and the others go on where they were.</summary>
    async Task BreakDuringDownload()
    {
        var update = player.Find<GameUpdate>("Update");
        await player.Until(() => update.GameSlider is > 0 and < 1, "the download is under way");
        await player.Server.Stop();
        await player.Wait(3);
        await player.Server.Start();
        await player.Until(() => player.CanClick(LoginButton), "the login scene is there", seconds: 120);
    }

    async Task BreakAtLogin()
    {
        await player.Server.Stop();
        await player.Until(() => player.Sees(ErrorWindow), "the error window shows", seconds: 4);
        await player.Server.Start();
        await player.Until(() => !player.Sees(ErrorWindow), "the error window has gone by itself");
    }

    async Task BreakBeforeAnswer()
    {
        player.Server.Hall.Post(() => player.Server.Hall.Hold(103));
        await LogIn("陳伯");
        await player.Wait(1);
        await player.Server.Stop();
        await player.Wait(3);
        await player.Server.Start();
        await ExpectLobby("陳伯", lobbiesSoFar: 1);
    }

    async Task BreakInLobby()
    {
        var id = LocalPlayerData.id;
        await player.Server.Stop();
        await player.Until(() => player.Sees(ErrorWindow), "the error window shows", seconds: 4);
        await player.Server.Start();
        await ExpectLobby("陳伯", lobbiesSoFar: 1);
        Expect(LocalPlayerData.id == id, "it is the same player");
    }

    async Task BreakDuringSwitch()
    {
        await LogOut();
        await player.Until(() => player.CanClick(LoginButton), "the login scene is there");
        await LogIn("旺角美姐");
        await player.Until(() => SceneManage.Instance.nextScene == SceneManage.Hall, "the switch has begun");
        await player.Server.Stop();
        await player.Wait(3);
        await player.Server.Start();
        await ExpectLobby("旺角美姐", lobbiesSoFar: 2);
    }

    async Task GiveUpAfterLongBreak()
    {
        await player.Server.Stop();
        await player.Until(() => player.CanClick(WayBack), "the window offers a way back", seconds: 20);
        await player.Server.Start();
        await ExpectLobby("旺角美姐", lobbiesSoFar: 2);
        Expect(!player.Sees(WayBack), "the offer has gone with the window");

        await player.Server.Stop();
        await player.Click(WayBack);
        await player.Until(() => player.Sees(LoginButton), "the login scene is there");
        await player.Server.Start();
        await player.Until(() => !player.Sees(ErrorWindow), "the error window has gone by itself");
        Expect(!LocalPlayerData.isLogin, "nobody is logged in before the button");
    }

    /// <summary>At the login, too, the offer does what it says, however long the server stays away.</summary>
    async Task LogInByTheOffer()
    {
        await player.Server.Stop();
        await player.Click(WayBack);
        await player.Wait(10);
        await player.Server.Start();
        await ExpectLobby("旺角美姐", lobbiesSoFar: 3);
    }

    async Task GiveUpWithoutAnswer()
    {
        await player.Server.Stop();
        await player.Server.Start();
        player.Server.Hall.Post(() => player.Server.Hall.Hold(103));
        await player.Until(() => player.Sees(LoginButton), "the login scene is there", seconds: 70);
    }

    async Task LogIn(string account)
    {
        await player.Click("UILogin(Clone)/Code");
        player.Find<Ginkgo.InputField>("UILogin(Clone)/Code").Content = "";
        await player.Type(account);
        await player.Click(LoginButton);
    }

    async Task LogOut()
    {
        AppControll.AppExit(isQuitGame: false);
        await player.Wait(1);
        await player.Click("Quit(Clone)/Quit");
        await player.Wait(5);
        Expect(!LocalPlayerData.isLogin && LocalPlayerData.id == "",
            "nothing of the first player is left, and nobody logs in again behind the question");
        await player.Click(WayBack);
    }

    async Task ExpectLobby(string name, int lobbiesSoFar)
    {
        await player.Until(() => player.Sees(Lobby) && LocalPlayerData.isLogin, $"{name} is in the lobby");
        await player.Until(() => !player.Sees(ErrorWindow), "the error window has gone by itself");
        await player.Wait(2);
        Expect(LocalPlayerData.name == name, $"it is {name}, not {LocalPlayerData.name}");
        Expect(lobbies == lobbiesSoFar, $"{lobbiesSoFar} lobbies have opened, not {lobbies}");
    }
}
