using System.Numerics;

namespace Game.Hall;

/// <summary>Says that the line is broken, for as long as it is; after a while it offers to log in anew.</summary>
public sealed class UI_NetError : IL_UIBase
{
    const float Patience = 14;

    UITip? tip;

    public override bool NeedEffectBG => false;

    protected override void Started() => ILInvoke(OfferLogin, Patience);

    protected override void Destroyed() => tip?.SceneObject.Destroy();

    void OfferLogin()
    {
        ShowWords(false);
        tip = UITip.Create("未知網絡連接錯誤\n正在重新連接遊戲...", "重新登錄", GoBack, "", null);
        SetActive(tip.SceneObject, "No", false);
        tip.SceneObject.Find<RectTransform>("Yes")?.AnchoredPosition = new Vector2(0, -87);
    }

    /// <summary>At the login there is no way back: there the player is logged in as soon as the line allows it.</summary>
    void GoBack()
    {
        ShowWords(true);
        ILInvoke(OfferLogin, Patience);
        if (SceneManage.Instance.IsAtLogin)
            Main.Instance.SceneObject.Broadcast<UILogin>(login => login.MaintainReload());
        else
            SceneManage.Instance.BackToLogin();
    }

    /// <summary>The question brings a shade of its own, and one is enough.</summary>
    void ShowWords(bool show)
    {
        SetActive(SceneObject, "Shade", show);
        SetActive(SceneObject, "Plate", show);
    }
}
