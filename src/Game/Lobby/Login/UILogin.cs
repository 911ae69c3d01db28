using Newtonsoft.Json.Linq;

namespace Game.Login;

/// <summary>Asks who is playing, and leads to the lobby once the server knows.</summary>
public sealed class UILogin : IL_UIBase
{
    const string LastPlayer = "LastPlayer";
    const string Channel = "cft";
    const int QuietFailures = 3;

    InputField mInputField = null!;
    Button button = null!;
    int loginFailTimer;

    /// <summary>The player has pressed the button and no answer has come yet: whenever the line opens, the request goes out.</summary>
    bool isWanted;

    public override bool NeedEffectBG => false;

    protected override void Created()
    {
        base.Created();
        mInputField = SceneObject.Find<InputField>("Code")!;
        button = SceneObject.Find<Button>("But_Login")!;
        Tool.ShowDayOrNight(Transform.Find("DayBG")!, getServer: true);
        Receive<EngineMessage.LoginResp_103>(OnLoginBack);
        Receive<ClientMessage.ErrorResp_2>(_ => Want(false));
    }

    protected override void Started()
    {
        Globle.AudioManager.PlayMusic("Login");
        SetText("VersionCanvas/Version", $"App v{Application.Version} Res v{Config.AssetVersion}");
        if (HotPatchManager.Instance.CurrentPatchVersion != HotPatchManager.NoPatch)
            SetText("VersionCanvas/PatchVersion", HotPatchManager.Instance.CurrentPatchVersion);
        mInputField.Content = Preferences.Player.GetText(LastPlayer);
        RegistButtonAction("But_Login", OnClickLogin);
        NetControl.instance.connected += OnNetOpen;
        NetControl.instance.error += OnNetError;
        NetControl.instance.ConnectToServer();
    }

    protected override void Destroyed()
    {
        NetControl.instance.connected -= OnNetOpen;
        NetControl.instance.error -= OnNetError;
    }

    void OnClickLogin()
    {
        if (mInputField.Content == "")
        {
            PWTool.ShowMinTips("Invalid Account.", canRepeat: true);
            return;
        }
        Want(true);
        if (NetControl.IsConnect)
            SendLogin();
    }

    void OnNetOpen()
    {
        loginFailTimer = 0;
        if (isWanted)
            SendLogin();
    }

    void OnNetError()
    {
        if (loginFailTimer++ < QuietFailures)
            return;
        loginFailTimer = 0;
        PWTool.ShowMinTips("網絡異常，暫時無法連接，請稍後再試.", canRepeat: true);
    }

    void Want(bool wanted)
    {
        isWanted = wanted;
        mInputField.Interactable = !wanted;
        button.SceneObject.IsActive = !wanted;
    }

    void SendLogin()
    {
        var request = new EngineMessage.LoginReq_103 { Channel = Channel, PlayerId = mInputField.Content };
        Config.Token = request.Token;
        LocalPlayerData.isLogin = false;
        NetControl.instance.SendMessage(ProtobuffMerge.GetBytes(request), isrestricted: false);
    }

    void OnLoginBack(EngineMessage.LoginResp_103 answer)
    {
        if (answer.MsgPlayer == null)
        {
            Want(false);
            return;
        }
        LocalPlayerData.player = answer.MsgPlayer;
        LocalPlayerData.isLogin = true;
        LocalPlayerData.Set("oldLv", answer.MsgPlayer.Lv);
        LocalPlayerData.Set("LogInTime", ServerTimeManager.GetServerTime());
        LocalPlayerData.Set("InitGame", 0);
        Preferences.Player.Set(LastPlayer, mInputField.Content);
        Preferences.Player.Save();
        SDKMessager.GameEvent(SDKEventType.USER_LOGIN, new JObject { ["USER_LOGIN_NAME"] = answer.MsgPlayer.Name });
        GameEnvSetting.Init();
        SceneManage.Instance.nextScene = SceneManage.Hall;
    }
}
