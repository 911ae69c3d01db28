using Game.Data;

namespace Game;

/// <summary>Logs the player in again when the line is back, and leads to the login scene when nobody answers.</summary>
public sealed class AccountReLogin : IL_UIBase
{
    const int MostRetries = 5;
    const float Patience = 10;

    static AccountReLogin? current;

    bool m_TryToLogin;
    int m_CheckTimes;
    float m_Timer;

    /// <summary>Called once the player is logged in again.</summary>
    public Action? OnLogInSuccee { get; set; }

    public override bool NeedEffectBG => false;

    /// <summary>Begins to log the player in again, unless somebody is at it already.</summary>
    public static void Begin(Action onLoggedIn)
    {
        if (current.IsAlive())
            return;
        current = GetILComponent<AccountReLogin>(AssetManage.Instance.LoadSceneObject("ReLogin"));
        current?.OnLogInSuccee = onLoggedIn;
    }

    public void AccountLogin()
    {
        var request = new EngineMessage.LoginReq_103 { Channel = "cft", PlayerId = LocalPlayerData.id, Token = Config.Token };
        LocalPlayerData.isLogin = false;
        NetControl.instance.SendMessage(ProtobuffMerge.GetBytes(request), isrestricted: false);
        (m_Timer, m_TryToLogin) = (0, true);
    }

    protected override void Created()
    {
        base.Created();
        Helper.Info("開始啟用重連機制");
        NetControl.instance.connected += AccountLogin;
        AtEnd(() => NetControl.instance.connected -= AccountLogin);
        MsgManager.OnErrorEvent += EndWhenRefused;
        AtEnd(() => MsgManager.OnErrorEvent -= EndWhenRefused);
        Receive<EngineMessage.LoginResp_103>(AccountLoginSuccee);
    }

    /// <summary>Whoever notices the lost login late finds the line open again.</summary>
    protected override void Started()
    {
        if (NetControl.IsConnect)
            AccountLogin();
    }

    protected override void EachFrame()
    {
        if (!m_TryToLogin || !NetControl.instance.IsNetEffective)
            return;
        m_Timer += Scene.Current.Time.Delta;
        if (m_Timer < Patience)
            return;
        if (m_CheckTimes++ < MostRetries)
        {
            AccountLogin();
            return;
        }
        SceneManage.Instance.BackToLogin();
        SceneObject.Destroy();
    }

    void AccountLoginSuccee(EngineMessage.LoginResp_103 answer)
    {
        if (answer.MsgPlayer == null)
            return;
        LocalPlayerData.player = answer.MsgPlayer;
        LocalPlayerData.isLogin = true;
        OnLogInSuccee?.Invoke();
        SceneObject.Destroy();
    }

    /// <summary>The server doesn't know this login any more, so that further tries would only ask again.</summary>
    void EndWhenRefused(int error)
    {
        if (error == Texts.LogInAgain)
            SceneObject.Destroy();
    }
}
