namespace Game;

/// <summary>Warns before a table with high stakes, and shows the way to the ranking.</summary>
public sealed class UIPopWindow_Wraning_Yes_Close : PopWindowBase
{
    public Action? OnEnsure { get; set; }
    public Action? OnRanking { get; set; }

    public string Content { set => SetText("Panel/Content", value); }

    /// <summary>Why the player can't go on.</summary>
    public string Tips { set => SetText("Panel/Tips", value); }

    public Alignment Anchor
    {
        set
        {
            foreach (var path in new[] { "Panel/Content", "Panel/Tips" })
                SceneObject.Find<Text>(path)?.Alignment = value;
        }
    }

    public override bool NeedEffectBG => false;

    /// <summary>Shows the button to go on, or why there is none.</summary>
    public void setStatus(bool isDisplay)
    {
        SetActive(SceneObject, "Panel/Ensure", isDisplay);
        SetActive(SceneObject, "Panel/Tips", !isDisplay);
    }

    protected override void Created()
    {
        base.Created();
        RegistButtonAction("Panel/RankingIcon", () => CloseWith(OnRanking));
        RegistButtonAction("Panel/Ensure", () => CloseWith(OnEnsure));
    }

    protected override void Started()
    {
        base.Started();
        if (SceneObject.Find<SkeletonImage>("Panel/FireBg") is not { } effect)
            return;
        effect.Play("start", loops: false);
        effect.Queue("loop", loops: true);
    }

    void CloseWith(Action? action)
    {
        action?.Invoke();
        Close();
    }
}
