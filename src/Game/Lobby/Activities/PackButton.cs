namespace Game.Hall;

/// <summary>The button below a pack: its price, or why it can't be bought any more.</summary>
static class PackButton
{
    /// <param name="buttons">Has a "Buy", a "Done" and perhaps a "Free", of which one shows.</param>
    /// <param name="price">In hundredths of a dollar.</param>
    /// <param name="refusal">What stands there instead; "" while it can be bought.</param>
    public static void Show(SceneObject buttons, long price, string refusal, Action buy)
    {
        var look = refusal != "" ? "Done" : price == 0 ? "Free" : "Buy";
        foreach (var button in buttons.Transform.Children)
            button.SceneObject.IsActive = button.SceneObject.Name == look;
        if (look != "Free")
            buttons.SetText($"{look}/Text", refusal != "" ? refusal : Price.InMoney(price));
        buttons.SetButtonAction(look, () =>
        {
            Globle.AudioManager.PlaySound("Menu");
            if (refusal != "")
                PWTool.ShowMinTips(refusal switch { "已購買" => "請勿重複購買", "已過期" => "當前商品限時活動已結束", _ => refusal }, canRepeat: true);
            else
                buy();
        });
    }
}
