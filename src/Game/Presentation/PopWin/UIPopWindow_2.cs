namespace Game;

/// <summary>Says something above a row of buttons, each of which closes it.</summary>
public sealed class UIPopWindow_2 : PopWindowBase
{
    /// <summary>Whether a click beside the window closes it.</summary>
    public bool CanCloseMask { set => ClosesByMask = value; }

    public string Content { set => SetText("Panel/Content", value); }
    public Alignment Anchor { set => SceneObject.Find<Text>("Panel/Content")?.Alignment = value; }

    public override bool NeedEffectBG => false;

    protected override bool EnableCloseMask => false;

    public void HideClose(bool isHide) => SetActive(SceneObject, "Panel/Close", !isHide);

    /// <summary>Adds a button at the right end of the row.</summary>
    public void AddButton(BtnInfo info)
    {
        var row = Transform.Find("Panel/FuncRoot")!;
        var pattern = row.FindChild(info.btColorStr) ?? row.FindChild("Item")!;
        var button = pattern.SceneObject.Clone(row);
        button.Name = "Item";
        SetText(button, "tag", info.tagStr);
        RegistButtonAction(button.Transform, () =>
        {
            info.func?.Invoke();
            Close();
        });
        button.IsActive = true;
    }
}
