using Game.Data;

namespace Game;

/// <summary>Tells the player what the server refuses, and ends the session when the server orders it.</summary>
public sealed class MsgManager : ManagerBase
{
    const float TimeToRead = 5;

    /// <summary>A claim for yesterday may still be under way, while its page shows the new day already.</summary>
    static readonly TimeSpan strokeOfMidnight = TimeSpan.FromSeconds(3);

    UITip? expiredTip, logoutTrans;
    IL_UIExplain? refusal;

    /// <summary>Gives the id of each refusal that has a text.</summary>
    public static event Action<int>? OnErrorEvent;

    protected override void Started()
    {
        base.Started();
        Receive<ClientMessage.ErrorResp_2>(OnError);
        Receive<ClientMessage.CloseClientResp_1>(OnLogout);
    }

    void OnError(ClientMessage.ErrorResp_2 message)
    {
        var id = message.Info?.Id ?? 0;
        if (!DataManager.Instance.LanguageUtilsTable.TryGetValue(id, out var text))
            return;

        Helper.Info($"[<color=red>ErrorMsgID</color>][id]{id} @@Reason:{text.reason}");
        OnErrorEvent?.Invoke(id);
        switch (id)
        {
            case Texts.LogInAgain:
                AskToLogInAgain();
                break;
            case Texts.ReadNotice:
                AssetManage.Instance.LoadSceneObject("UIGameNotice");
                break;
            case Texts.LineCloses or Texts.NothingNew or Texts.NobodyToShow:
            case Texts.NotReached when ServerTimeManager.GetServerTime().TimeOfDay < strokeOfMidnight:
                break;
            // Other messages may stand there, also of something that went well.
            // Only the same refusal isn't said twice: one press may have asked for two things.
            case var _ when text.reason != "" && !(refusal.IsAlive() && refusal.content == text.reason):
                refusal = PWTool.ShowMinTips(text.reason, canRepeat: true);
                break;
        }
    }

    void AskToLogInAgain()
    {
        if (!SceneManage.Instance.IsAtLogin && !expiredTip.IsAlive())
        {
            expiredTip = UITip.Create("遊戲驗證失效，請重新登錄！",
                "重新登錄", SceneManage.Instance.BackToLogin,
                "退出遊戲", Application.Quit);
        }
    }

    /// <summary>The program ends soon after such an order, whatever the player presses.</summary>
    void OnLogout(ClientMessage.CloseClientResp_1 order)
    {
        var id = order.Info?.Id ?? 0;
        if (id == Texts.NothingNew || logoutTrans.IsAlive())
            return;
        Helper.Info($"Logout: ErrorMessageID-{id}");
        if (!DataManager.Instance.LanguageUtilsTable.TryGetValue(id, out var text))
            return;
        // Reconnecting by itself, this program would throw out the one for which it has been closed.
        NetControl.instance.EndSession();
        logoutTrans = UITip.Create(text.reason, "嘗試重連", SceneManage.Instance.BackToLogin, "退出遊戲", Application.Quit);
        After(TimeToRead, () =>
        {
            // Others play on this program's server, among them whoever has the account now.
            if (Config.RunsServer())
                return;
            Helper.Info("5秒后退出游戏");
            Application.Quit();
        });
    }
}
