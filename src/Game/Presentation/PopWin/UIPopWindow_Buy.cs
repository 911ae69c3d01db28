namespace Game;

/// <summary>Shows what the player is about to buy, and asks whether that is meant.</summary>
public sealed class UIPopWindow_Buy : PopWindowBase
{
    public Action? OnEnsure { get; set; }

    public string Title { set => SetText("Panel/Title/Text", value); }
    public string Content { set => SetText("Panel/Content", value); }
    public string Icon { set => SetImage(SceneObject, "Panel/Content/Icon", value); }

    public override bool NeedEffectBG => false;

    protected override void Started()
    {
        base.Started();
        RegistButtonAction("Panel/Ensure", () =>
        {
            OnEnsure?.Invoke();
            Close();
        });
    }
}
