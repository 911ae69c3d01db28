using System.Collections;
using System.Numerics;
using Newtonsoft.Json.Linq;

namespace Game;

/// <summary>Asks before the player leaves the game or logs out, and then does it.</summary>
public sealed class AppControll : IL_UIWindow
{
    const int SecondsToThink = 6;

    bool mQuitGame, offersLogin, tellsOfGame;

    /// <summary>Asks whether to leave the game, or only whether to log out.</summary>
    /// <param name="offersLogin">Leads back to the login, too: for whoever has mistyped the account.</param>
    public static SceneObject? AppExit(bool isQuitGame, bool offersLogin = false)
    {
        var dialog = AssetManage.Instance.LoadSceneObject("Quit");
        if (GetILComponent<AppControll>(dialog) is { } question)
            (question.mQuitGame, question.offersLogin) = (isQuitGame, offersLogin);
        return dialog;
    }

    /// <summary>Ends the session and forgets the player. The way on leads through the login.</summary>
    public static void SDKLogout()
    {
        ForgetPlayer();
        // A host may end its login at the login screen, too, which then begins anew.
        UITip.Create("請重新登錄！", "重新登錄", () => SceneManage.Instance.nextScene = SceneManage.Login, "退出遊戲", Application.Quit);
        Helper.Info("退出SDK,請重新登錄!");
    }

    protected override void Started()
    {
        base.Started();
        RegistButtonAction("Bind", SDKMessager.Bind);
        RegistButtonAction("Quit", QuitGame);
        RegistButtonAction("Close", OnClickMask);
        RegistButtonAction("GoOn", OnClickMask);
        RegistButtonAction("LogIn", () =>
        {
            Close();
            ForgetPlayer();
            SceneManage.Instance.BackToLogin();
        });

        SetText("Title/Text", mQuitGame ? "退出遊戲" : "登出帳號");
        SetActive(SceneObject, "QuitDisable", !mQuitGame);
        SetActive(SceneObject, "Quit", mQuitGame);
        if (mQuitGame)
            SetText("Text", "是否确定退出游戏？");
        else
            StartILRoutine(CountDown());

        tellsOfGame = LocalPlayerData.IsGamePlaying;
        if (tellsOfGame)
        {
            SetText("Text", "牌局還在進行。");
            ShowWay("GoOn", "離開後由系統代你出牌，輸贏照算。");
        }
        else if (offersLogin)
        {
            ShowWay("LogIn", "帳號打錯了？回到登入，再輸一次就好。");
        }
        else if (Main.Host is not { HasAccounts: true } || LocalPlayerData.player == null)
        {
            HideBinding();
        }
    }

    /// <summary>Offers another way than out, where the button that binds the account would be.</summary>
    void ShowWay(string button, string advice)
    {
        SetText("Advice", advice);
        SetActive(SceneObject, "Bind", false);
        SetActive(SceneObject, button, true);
    }

    /// <summary>There is no account to bind, or nobody has logged in; the way out then stands alone in the middle.</summary>
    void HideBinding()
    {
        SetActive(SceneObject, "Bind", false);
        SetActive(SceneObject, "Advice", false);
        SceneObject.Find<RectTransform>("Text")?.AnchoredPosition -= new Vector2(0, 20);
        foreach (var name in new[] { "Quit", "QuitDisable" })
            SceneObject.Find<RectTransform>(name)?.AnchoredPosition *= new Vector2(0, 1);
    }

    IEnumerator CountDown()
    {
        for (var left = SecondsToThink; left > 0; left--)
        {
            SetText("QuitDisable/Text", $"退出({left})");
            yield return Wait.Seconds(1);
        }
        SetActive(SceneObject, "QuitDisable", false);
        SetActive(SceneObject, "Quit", true);
    }

    static void ForgetPlayer()
    {
        ServerTimeManager.StoreOnLineTime();
        LocalPlayerData.Reset();
        NetControl.instance.EndSession();
    }

    /// <summary>
    /// With a host its login has to end first, or the next login screen takes the same player in again.
    /// The host's answer does the rest.
    /// </summary>
    static void LogOut()
    {
        if (Config.RunWithoutSDK)
            SDKLogout();
        else
            SDKMessager.Logout();
    }

    void QuitGame()
    {
        // A game has begun under the question, which didn't say what leaving means then.
        if (LocalPlayerData.IsGamePlaying && !tellsOfGame)
        {
            Close();
            AppExit(mQuitGame);
            return;
        }
        var online = (long)ServerTimeManager.GetCurPlayerOnLineTime().TotalSeconds;
        SDKMessager.GameEvent(SDKEventType.USER_LOGOUT, new JObject { [SDKEventType.USER_LOGOUT] = online });
        if (mQuitGame)
        {
            NetControl.instance.DisConnectToServer();
            SDKMessager.Quit();
            Application.Quit();
        }
        else
        {
            Close();
            LogOut();
        }
    }
}
