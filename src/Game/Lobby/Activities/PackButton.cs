namespace Game.Hall;

/// <summary>The button below a pack: its price, or why it can't be bought any more.</summary>
static class PackButton
{
    /// <param name="buttons">Has a "Buy", a "Done" and a "Free", of which one shows.</param>
    /// <param name="price">In hundredths of a dollar.</param>
    /// <param name="refusal">Null while it can be bought.</param>
    public static void Show(SceneObject buttons, long price, NotForSale? refusal, Action buy)
    {
        var look = refusal != null ? "Done" : price == 0 ? "Free" : "Buy";
        foreach (var button in buttons.Transform.Children)
            button.SceneObject.IsActive = button.SceneObject.Name == look;
        if (look != "Free")
            buttons.SetText($"{look}/Text", refusal?.Label ?? Price.InMoney(price));
        buttons.OnPress(look, () =>
        {
            if (refusal != null)
                PWTool.ShowMinTips(refusal.Reason, canRepeat: true);
            else
                buy();
        });
    }
}
