using Game.Data;

namespace Game.Fight;

/// <summary>Hands the player's turns to the client's own play, and takes them back.</summary>
public sealed class ViewGameUIControl : IL_UIBase
{
    const float FirstStep = 1;
    const float TimeBetweenSteps = 1.5f;

    /// <summary>
    /// Place and height of the banner: above the hand or, where the own cards lie there in space, low on it,
    /// so that ranks and suits stay readable.
    /// </summary>
    static readonly (float Y, float Height) aboveHand = (168, 64), onHand = (14, 56);

    Toggle button = null!;

    static FightManager Table => FightManager.Instance;

    protected override void Created()
    {
        base.Created();
        button = SceneObject.Find<Toggle>("AutoPlay")!;
        button.OnValueChanged.Add(isOn =>
        {
            Globle.AudioManager.PlaySound("Menu");
            if (isOn)
                OnClickAI();
            else
                OnClickCancelAI();
        });
        RegistButtonAction("AI/Cancel", OnClickCancelAI);
        Table.OnGameEvent += OnGameEvent;
        AtEnd(() => Table.OnGameEvent -= OnGameEvent);
        AtEnd(() => LocalPlayerData.Set(LocalPlayerData.AutoPlay, button.IsOn && SceneManage.Instance.nextScene == SceneManage.Fight));
        PlaceBanner();
    }

    protected override void Started()
    {
        if (LocalPlayerData.Get(LocalPlayerData.AutoPlay) is true)
            OnClickAI();
    }

    void OnGameEvent(GameEventType type, object? news)
    {
        if (type == GameEventType.OnResult)
            OnClickCancelAI();
        else if (type == GameEventType.OnSetSimpleMode)
            PlaceBanner();
    }

    void PlaceBanner()
    {
        var banner = SceneObject.Find<RectTransform>("AI")!;
        var (y, height) = Table.IsSimpleMode ? aboveHand : onHand;
        banner.AnchoredPosition = banner.AnchoredPosition with { Y = y };
        banner.ResizeHeight(height);
    }

    public void OnClickAI()
    {
        if (Table.paiJuInfo!.State != GameState.Playing)
        {
            button.SetSilently(false);
            return;
        }
        Show(true);
        Table.OnAIStart();
        ILInvokeRepeating(AI, FirstStep, TimeBetweenSteps);
    }

    public void OnClickCancelAI()
    {
        ILCancelInvoke();
        Show(false);
        Table.OnAIClose();
    }

    /// <summary>Passes without the help of the hand: the table shows it when the server has answered.</summary>
    public static void OnClickPass() => FightManager.Operate(new PlayerOperateCommandMessage.GuoReq_5());

    static void AI() => Table.OnAIControl();

    void Show(bool isOn)
    {
        SetActive(SceneObject, "AI", isOn);
        button.SetSilently(isOn);
    }
}
