/*
 * Checks a new name on the device, sends it, and closes once the player data reports the change.
 * The confirm button and the input field's submit both lead through ReName, which either refuses
 * with tips or sends one request. Player.UpdateName decides between the first change, which needs
 * no card, and later ones, which need at least one. Item changes redraw the card count while the
 * window is open.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>Gives the player another name.</summary>
public sealed class ViewReName : PopWindowBase
{
    const string Normal = "Panel/Bottom/NormalReName";

    InputField m_InputField = null!;

    public override bool NeedEffectBG => false;

    public string ReNameField { get => m_InputField.Content; set => m_InputField.Content = value; }

    static PlayerMessage.MsgPlayer Player => LocalPlayerData.player!;

    /// <summary>
    /// Counted anew at each read, so ShowCards and ReName see cards bought in the meantime.
    /// </summary>
    static int CardsLeft => ItemManager.GetItemNumber(DataManager.Instance.PlayerCommonData.gaiMingKa);

    protected override void Created()
    {
        base.Created();
        m_InputField = SceneObject.Find<InputField>("Panel/InputField")!;
    }

    protected override void Started()
    {
        base.Started();
        PlayerManager.Listen(this, OnPlayerChange);
        ItemManager.Listen(this, OnItemChange);
        // The old name goes in before everything is selected, so that the first key typed replaces
        // it.
        ReNameField = Player.Name;
        m_InputField.Focus();
        m_InputField.SelectAll();
        // Submitting presses the button instead of calling ReName, so both ways run the same
        // action.
        m_InputField.OnSubmit.Add(_ => SceneObject.Find<Button>("Panel/Ensure")?.Click());
        RegistButtonAction("Panel/Ensure", ReName);
        RegistButtonAction($"{Normal}/BuyFunc", () => ViewStoreSystem.OpenPage((int)MarketLableType.Prop));
        SetActive(SceneObject, "Panel/Bottom/FirstReName", !Player.UpdateName);
        SetActive(SceneObject, Normal, Player.UpdateName);
        ShowCards();
    }

    void ShowCards()
    {
        SetText($"{Normal}/Count", $"（{TextLanguage.Choose("剩余", "剩餘")}:<color=red>{CardsLeft.ToString()}</color>）");
        SetActive(SceneObject, $"{Normal}/BuyFunc", CardsLeft < 1);
    }

    void ReName()
    {
        // Blanks at the ends are dropped first: the old name with a blank after it counts as
        // unchanged.
        var name = ReNameField.Trim();
        if (!NickName.HasOnlyAllowed(name))
        {
            Refuse("用戶名包含非法字符!", "可以輸入12個英文字符或6個中文字符");
        }
        else if (NickName.Weigh(name) > TextLimit.Name)
        {
            Refuse("可以輸入12個英文字符或6個中文字符");
        }
        else if (name == Player.Name)
        {
            Refuse("暱稱無修改。");
        }
        else if (Player.UpdateName && CardsLeft < 1)
        {
            Refuse("改名卡數量不足，請前往商城購買。");
        }
        else
        {
            var request = new PlayerMessage.UpdatePlayerNameReq_1006 { Name = name };
            Pending.Send<PlayerMessage.UpdatePlayerNameResp_1006>(request, SceneObject.Find<Button>("Panel/Ensure"));
        }
    }

    void Refuse(params ReadOnlySpan<string> reasons)
    {
        m_InputField.Focus();
        foreach (var reason in reasons)
            PWTool.ShowMinTips(reason, canRepeat: true);
    }

    void OnPlayerChange(DataEvent change, object? data)
    {
        // The window waits for this event, not for the response to its own request.
        if (change != DataEvent.OnUpName)
            return;
        PWTool.ShowMinTips("修改暱稱成功！", canRepeat: true);
        Close();
    }

    void OnItemChange(DataEvent change, object? data)
    {
        if (change == DataEvent.OnUpdateItem)
            ShowCards();
    }
}
