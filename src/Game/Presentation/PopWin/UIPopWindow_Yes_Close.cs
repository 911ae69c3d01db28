using System.Numerics;

namespace Game;

/// <summary>Asks something: yes, or away with it.</summary>
public class UIPopWindow_Yes_Close : PopWindowBase
{
    bool isEnter;

    public Action? OnEnsure { get; set; }

    /// <summary>Runs when the player closes the question in any other way.</summary>
    public Action? OnCloseFun { get; set; }

    public string Title { set => SetText("Panel/Title/Text", value); }
    public string Content { set => SetText(ContentPath, value); }

    /// <summary>What stands on the two buttons, where it is more than yes and no.</summary>
    public (string Close, string Ensure) Answers
    {
        set
        {
            SetText("Panel/Close/Text", value.Close);
            SetText("Panel/Ensure/Text", value.Ensure);
        }
    }

    public Alignment Anchor { set => SceneObject.Find<Text>(ContentPath)?.Alignment = value; }

    public override bool NeedEffectBG => false;

    protected virtual string ContentPath => "Panel/Content";

    /// <summary>Leaves one button, for a message that asks nothing.</summary>
    public void HideClose()
    {
        SetActive(SceneObject, "Panel/Close", false);
        SceneObject.Find<RectTransform>("Panel/Ensure")?.AnchoredPosition *= Vector2.UnitY;
    }

    public override void Close()
    {
        base.Close();
        if (!isEnter)
            OnCloseFun?.Invoke();
    }

    protected override void Created()
    {
        base.Created();
        RegistButtonAction("Panel/Ensure", OnClickEnsure);
    }

    void OnClickEnsure()
    {
        OnEnsure?.Invoke();
        isEnter = true;
        Close();
    }
}
