namespace Game.Hall;

/// <summary>Fills rows made from the template "ActRow".</summary>
static class ActRow
{
    /// <summary>What the button of a row offers: it leads somewhere, or takes the reward, or says why it doesn't.</summary>
    public enum Offer
    {
        Go,
        Take,
        Taken,
        NotYet,
    }

    /// <param name="done">How far the player is; a row without a target has no bar.</param>
    public static void Show(SceneObject row, string title, long done, long target, IEnumerable<GameItemData?> rewards, Offer offer, Action<Button> press)
    {
        IL_UIBase.SetImage(row, "", offer == Offer.Take ? "row-on" : "row");
        IL_UIBase.SetText(row, "Task/Title", title);
        ShowProgress(row.Find("Task/Process")!, done, target);
        RewardRow.Show(row.Find("Awards")!, rewards);
        ShowButton(row.Find("ClickButton")!, offer, press);
    }

    /// <summary>Jade on the way, gold at the end.</summary>
    public static void ShowProgress(SceneObject process, long done, long target)
    {
        process.IsActive = target > 0;
        var isFull = done >= target;
        process.Find<Slider>("Bar")!.Value = target > 0 ? (float)Math.Min(done, target) / target : 0;
        IL_UIBase.SetImage(process, "Bar/Fill Area/Fill", isFull ? "bar-fill-gold" : "bar-fill");
        IL_UIBase.SetPlainText(process, "Number", $"{Math.Min(done, target)}/{target}");
    }

    public static void ShowButton(SceneObject buttons, Offer offer, Action<Button> press)
    {
        var name = offer is Offer.Taken or Offer.NotYet ? "Done" : $"{offer}";
        foreach (var look in buttons.Transform.Children)
            look.SceneObject.IsActive = look.SceneObject.Name == name;
        var button = buttons.Find<Button>(name)!;
        if (name == "Done")
            IL_UIBase.SetText(button.SceneObject, "Text", offer == Offer.Taken ? "已領取" : "未達成");
        IL_UIBase.SetButtonAction(buttons, name, () =>
        {
            Globle.AudioManager.PlaySound("Menu");
            if (name == "Done")
                PWTool.ShowMinTips(offer == Offer.Taken ? "已領取" : "未達成", canRepeat: false);
            else
                press(button);
        });
    }
}
