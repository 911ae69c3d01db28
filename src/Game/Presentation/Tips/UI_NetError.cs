using System.Numerics;

namespace Game;

/// <summary>Says that the line is broken, for as long as it is; after a while it offers to log in anew.</summary>
public sealed class UI_NetError : IL_UIBase
{
    const float Patience = 14;

    UITip? tip;

    public override bool NeedEffectBG => false;

    protected override void Started()
    {
        SceneObject.GetComponentBelow<Text>()?.Content = "網絡不穩定";
        ILInvoke(OfferLogin, Patience);
    }

    protected override void Destroyed() => tip?.SceneObject.Destroy();

    void OfferLogin()
    {
        tip = UITip.Create("未知網絡連接錯誤\n正在重新連接遊戲...", "重新登錄", SceneManage.Instance.BackToLogin, "", null);
        SetActive(tip.SceneObject, "No", false);
        tip.SceneObject.Find<RectTransform>("Yes")?.AnchoredPosition = new Vector2(0, -87);
    }
}
