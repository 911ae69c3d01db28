namespace Game.Hall;

/// <summary>Fills rows made from the template "ActRow".</summary>
static class ActRow
{
    const float Faded = .62f;

    /// <param name="done">How far the player is on the way to the target.</param>
    /// <param name="press">Gets the button, to be kept from a second press.</param>
    public static void Show(SceneObject row, string title, long done, long target, string rewards, Offer offer, Action<Button> press)
    {
        row.SetImage("", offer == Offer.Take ? "row-on" : "row");
        row.GetComponent<CanvasGroup>()!.Alpha = offer == Offer.Taken ? Faded : 1;
        row.SetText("Task/Title", title);
        ShowProgress(row.Find("Task/Process")!, done, target);
        RewardRow.Show(row.Find("Awards")!, ItemKit.TranslateItemsData(rewards));
        ShowButton(row.Find("ClickButton")!, offer, press);
    }

    /// <summary>Shows one of the looks that a button has as its children.</summary>
    public static void ShowButton(SceneObject looks, Offer offer, Action<Button> press)
    {
        foreach (var look in looks.Transform.Children)
            look.SceneObject.IsActive = look.SceneObject.Name == offer.Look;
        var button = looks.Find<Button>(offer.Look)!;
        button.SceneObject.SetText("Text", offer.Label);
        looks.OnPress(offer.Look, () =>
        {
            if (offer.Why != "")
                PWTool.ShowMinTips(offer.Why, canRepeat: true);
            else
                press(button);
        });
    }

    /// <summary>Jade on the way, gold at the end.</summary>
    public static void ShowProgress(SceneObject process, long done, long target)
    {
        var shown = Math.Min(done, target);
        process.Find<Slider>("Bar")!.Value = target > 0 ? (float)shown / target : 0;
        process.SetActive("Bar/Fill Area/Fill", shown > 0);
        process.SetImage("Bar/Fill Area/Fill", done >= target ? "bar-fill-gold" : "bar-fill");
        process.SetText("Number", done >= target ? $"<color=yellow>{shown}/{target}</color>" : $"{shown}/{target}");
    }
}
