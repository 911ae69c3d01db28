using System.Collections;
using Game.Data;
using Game.Globle;
using Newtonsoft.Json.Linq;
using Quorvel.Core.Tasks;

namespace Game.Hall;

/// <summary>
/// Finds out who is playing: with a host by the host's own login, else by an account that is typed.
/// Once the line is open too, the server is asked, and its answer leads to the lobby or to role creation.
/// </summary>
public sealed class UILogin : IL_UIBase
{
    const string Channel = "cft";
    const int Answer = 103, ServerStop = 104, Refusal = 2;
    const int QuietFailures = 3;

    static bool goesThrough;

    InputField mInputField = null!;
    Button button = null!;
    int loginFailTimer;

    /// <summary>The host has logged somebody in, or there is no host.</summary>
    bool m_IsLoginSDK;

    /// <summary>The player wants in and no answer has come yet: whenever the line opens, the request goes out.</summary>
    bool isWanted;

    /// <summary>The server has been asked on this line, and says nothing yet.</summary>
    bool isAsked;

    /// <summary>
    /// The account for which the server has been asked on this line, until it answers:
    /// before that it may announce a stop, or refuse something else.
    /// </summary>
    string? askedFor;

    Pending? request;

    /// <summary>A window lies on the login.</summary>
    bool isCovered;

    public override bool NeedEffectBG => false;

    public string InputField
    {
        get => mInputField.Content;
        set => mInputField.Content = value;
    }

    public bool LoginButtonTrans
    {
        get => button.SceneObject.IsActive;
        set => button.SceneObject.IsActive = value;
    }

    /// <summary>The account that was typed last.</summary>
    public static string LastAccount => Preferences.Player.GetText(LocalPlayerData.LastPlayer);

    /// <summary>Leads once through the login, with the last account: all screens from there on speak the language just chosen.</summary>
    public static void GoThrough()
    {
        goesThrough = true;
        SceneManage.Instance.BackToLogin();
    }

    /// <summary>Leads a player who has a role to the lobby.</summary>
    public static void EnterHall()
    {
        LocalPlayerData.Set(LocalPlayerData.LoginTime, ServerTimeManager.GetServerTime());
        LocalPlayerData.Set(LocalPlayerData.FirstLobby, 0);
        Preferences.Player.Save();
        SceneManage.Instance.nextScene = SceneManage.Hall;
        SDKMessager.CancelNotices();
    }

    protected override void Created()
    {
        // Before the screen takes its place: the other picture would be read all the same.
        Tool.ShowDayOrNight(Transform.Find("DayBG")!, getServer: true);
        base.Created();
        AudioManager.PlayMusic("Login");
        SDKMessager.OnDataEvent += OnSdkEvent;
        AtEnd(() => SDKMessager.OnDataEvent -= OnSdkEvent);
        mInputField = SceneObject.Find<InputField>("Code")!;
        button = SceneObject.Find<Button>("But_Login")!;
    }

    protected override void Started()
    {
        SetText("VersionCanvas/Version", $"App v{Application.Version} Res v{Config.AssetVersion}");
        SetText("VersionCanvas/PatchVersion", HotPatchManager.Instance.Notice);
        RegistButtonAction("But_Login", OnClickLogin);
        RegistButtonAction("Explain", () => ScreenManager.Instance.CreateMenu("AccountExplain"));
        RegistButtonAction("Sound", () =>
        {
            SwitchSound();
            ShowSound();
        });
        ShowSound();
        mInputField.OnSubmit.Add(_ => button.Click());
        LoginButtonTrans = mInputField.SceneObject.IsActive = Config.RunWithoutSDK;

        NetControl.instance.connected += OnNetOpen;
        AtEnd(() => NetControl.instance.connected -= OnNetOpen);
        NetControl.instance.error += OnNetError;
        AtEnd(() => NetControl.instance.error -= OnNetError);

        StartILRoutine(OnPlayLogoAnim());
        LoginSDK();
        StartRoutine(OpenLine());

        InputField = LastAccount;
        mInputField.SelectAll();
        if (goesThrough && InputField != "")
            Want(true);
        else
            AskForAccount();
        goesThrough = false;
    }

    /// <summary>
    /// Enter logs in, also when the field has no focus to take the key.
    /// Back from a window, a player types on where nothing stands yet.
    /// </summary>
    protected override void EachFrame()
    {
        var wasCovered = isCovered;
        isCovered = HitSceenEffect.FindWindow() != null;
        if (Scene.Current.Input.Focus != null || !LoginButtonTrans || isCovered)
            return;
        if (Scene.Current.Input.WasKeyPressed(Key.Enter))
            button.Click();
        else if (wasCovered && InputField == "")
            AskForAccount();
    }

    protected internal override void OnRecieveMessage(byte[] data)
    {
        switch (BitConverter.ToInt32(data))
        {
            // An answer to another screen may come late, and one for another account: nobody waits for them here.
            // For its own account it counts however late.
            case Answer when askedFor == InputField:
                OnLoginBack(ProtobuffMerge.ToMessage<EngineMessage.LoginResp_103>(data));
                break;
            case ServerStop:
                Want(false);
                UIMaintainPopup.MaintainShow();
                break;
            case Refusal:
                OnRefused(ProtobuffMerge.ToMessage<ClientMessage.ErrorResp_2>(data).Info?.Id ?? 0);
                break;
        }
    }

    /// <summary>The player has seen the maintenance notice and tries again.</summary>
    public void MaintainReload() => OnClickLogin();

    // ---- The two sides: the host and the line

    void LoginSDK()
    {
        m_IsLoginSDK = Config.RunWithoutSDK || SDKMessager.IsAction;
        if (!m_IsLoginSDK)
            SDKMessager.Login();
    }

    /// <summary>At the start the picture comes first: nobody has typed an account by then.</summary>
    static IEnumerator OpenLine()
    {
        yield return StartFigures.Tell();
        LoginServer();
    }

    static void LoginServer() => NetControl.instance.ConnectToServer();

    void OnSdkEvent(SDKMsgType type, string data)
    {
        if (type is not (SDKMsgType.Login or SDKMsgType.LoginError))
            return;
        m_IsLoginSDK = type == SDKMsgType.Login;
        if (m_IsLoginSDK)
            CheckLoginState();
        else
            Want(false);
    }

    void OnNetOpen()
    {
        loginFailTimer = 0;
        isAsked = false;
        askedFor = null;
        if (isWanted || !Config.RunWithoutSDK)
            CheckLoginState();
    }

    void OnNetError()
    {
        // Where nobody listens attempts fail several times a second, so that it is said once for each break.
        if (loginFailTimer++ == QuietFailures)
            PWTool.ShowMinTips("網絡異常，暫時無法連接，請稍後再試.", canRepeat: true);
    }

    // ---- The login

    void OnClickLogin()
    {
        if (Config.RunWithoutSDK && InputField == "")
        {
            PWTool.ShowMinTips("請輸入帳號", canRepeat: true);
            AskForAccount();
            return;
        }
        LoginSDK();
        // An answer doesn't say which of two accounts it is for.
        if (m_IsLoginSDK && NetControl.IsConnect && (askedFor ?? InputField) == InputField)
        {
            CheckLoginState();
            return;
        }
        Want(true);
        LoginServer();
    }

    /// <summary>Asks the server once both sides are ready. Whichever comes last leads here.</summary>
    void CheckLoginState()
    {
        if (!m_IsLoginSDK || !NetControl.IsConnect || isAsked)
            return;
        Want(true);
        isAsked = true;
        askedFor = InputField;
        var login = new EngineMessage.LoginReq_103 { Channel = Channel };
        if (Config.RunWithoutSDK)
            login.PlayerId = login.Token = InputField;
        else
            login.Token = SDKMessager.tokenId;
        Config.Token = login.Token;
        LocalPlayerData.isLogin = false;
        NetControl.instance.SendMessage(ProtobuffMerge.GetBytes(login), isrestricted: false);
    }

    /// <summary>Locks account and button until the server has answered, refused or said nothing for too long.</summary>
    void Want(bool wanted)
    {
        isWanted = wanted;
        isAsked = false;
        mInputField.Interactable = LoginButtonTrans = !wanted;
        if (!wanted)
            return;
        var latest = request = Pending.Watch<EngineMessage.LoginResp_103>();
        latest.Ended += end =>
        {
            if (latest == request)
                GiveUp(end);
        };
    }

    void GiveUp(PendingEnd end)
    {
        if (!this.IsAlive() || end is PendingEnd.Answer or PendingEnd.Reconnect)
            return;
        if (end == PendingEnd.Timeout && !NetControl.IsConnect)
        {
            // Nobody has been asked yet: the wish holds until the line opens.
            Want(true);
            return;
        }
        Want(false);
        AskForAccount();
    }

    static void OnRefused(int error)
    {
        // The host's own login has ended, too.
        if (error is Texts.LogInAgain or Texts.LoggedInElsewhere or Texts.HouseCloses)
            SDKMessager.Logout();
        // Everywhere else this refusal leads here. Here it means that nobody has the number that was typed.
        if (error == Texts.LogInAgain && Config.RunWithoutSDK)
            PWTool.ShowMinTips("沒有這個帳號", canRepeat: false);
    }

    /// <summary>Whoever has to type can begin at once, and Enter logs in.</summary>
    void AskForAccount()
    {
        if (Config.RunWithoutSDK)
            mInputField.Focus();
    }

    void OnLoginBack(EngineMessage.LoginResp_103 answer)
    {
        askedFor = null;
        if (answer.MsgPlayer == null)
        {
            Want(false);
            return;
        }

        // Whatever came before the answer may have shown the button again.
        isWanted = mInputField.Interactable = LoginButtonTrans = false;
        if (LocalPlayerData.player is { } last && last.Id != answer.MsgPlayer.Id)
        {
            // Most ways out of the game keep the player, who mostly comes back.
            ServerTimeManager.StoreOnLineTime();
            LocalPlayerData.Reset();
        }

        LocalPlayerData.player = answer.MsgPlayer;
        LocalPlayerData.isLogin = true;
        LocalPlayerData.Set(LocalPlayerData.OldLevel, answer.MsgPlayer.Lv);
        SharedPast.HandOver(InputField, LastAccount);
        Preferences.Player.Set(LocalPlayerData.LastPlayer, InputField);
        Preferences.Player.Save();
        SDKMessager.GameEvent(SDKEventType.USER_LOGIN, new JObject { ["USER_LOGIN_NAME"] = answer.MsgPlayer.Name });
        GameEnvSetting.Init();
        RatingSystem.Instance.ResetRatingSystem();

        if (LocalPlayerData.HasRole)
        {
            EnterHall();
            return;
        }
        CreateRole().Begin();
    }

    /// <summary>Role creation begins with a figure. Until it can be drawn, the ring in place of the button goes on turning.</summary>
    async Task CreateRole()
    {
        await FirstFigure.Draw();
        if (!this.IsAlive())
            return;
        // The notice of a stop would stand between the figure and its buttons.
        UIMaintainPopup.Notice?.Close();
        SceneObject.Destroy();
        AssetManage.Instance.LoadSceneObject(UIPath.UI_NewRole);
    }

    // ---- The sound

    static bool IsLoud => AudioManager.OpenMusic && AudioManager.MusicVolume > 0 || AudioManager.OpenSound && AudioManager.SoundVolume > 0;

    static void SwitchSound()
    {
        var isWanted = !IsLoud;
        AudioManager.OpenMusic = AudioManager.OpenSound = isWanted;
        // Both sliders stand at zero, and they are behind the login.
        if (IsLoud != isWanted)
            AudioManager.MusicVolume = AudioManager.SoundVolume = 1;
    }

    void ShowSound() => SetImage(SceneObject, "Sound/Icon", IsLoud ? "icons/sound" : "icons/sound-off");

    // ---- The title

    IEnumerator OnPlayLogoAnim()
    {
        yield return Wait.Seconds(2);
        if (SceneObject.Find<SkeletonImage>("Logo") is not { } logo)
            yield break;
        logo.SceneObject.IsActive = true;
        logo.Play("start", loops: false);
        yield return Wait.Seconds(MathF.Max(0, (logo.ClipLength ?? 0) - .5f));
        logo.Play("loop", loops: true);
    }
}
