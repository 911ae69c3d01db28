using Game.Data;

namespace Game.Hall;

/// <summary>Lets an officer write a notice or a signature. What is written stays until the server has it.</summary>
public sealed class ViewAssociationModifContent : PopWindowBase
{
    public override bool NeedEffectBG => false;

    /// <summary>A press beside the window would cost what one has written.</summary>
    protected override bool EnableCloseMask => false;

    /// <param name="set">Puts the words where they belong.</param>
    public void ModifEvent(
        string title, string defaultContent, int limitCount, Action<AssociationMessage.ChangeAssociationInfoReq_6003, string> set)
    {
        var field = SceneObject.Find<InputField>("Panel/Content/InputField")!;
        SetText("Panel/Title/Text", title);
        field.OnValueChanged.Add(text => SetPlainText("Panel/Content/Length", $"{text.Length}/{limitCount}"));
        SetPlainText("Panel/Content/Length", $"{defaultContent.Length}/{limitCount}");
        field.SetSilently(defaultContent);

        RegistButtonAction(SceneObject, "Panel/FuncBtn", () =>
        {
            if (field.Content == defaultContent)
            {
                PWTool.ShowMinTips("無修改或輸入無效", canRepeat: true);
            }
            else if (field.Content.Length > limitCount)
            {
                var refusal = TextLanguage.Choose($"字数超出范围（限定：{limitCount}个）", $"字數超出範圍(限定：{limitCount}個)");
                PWTool.ShowMinTips(refusal, canRepeat: true);
            }
            else
            {
                var written = field.Content;
                AssociationChange.Send(info => set(info, written), SceneObject.Find<Button>("Panel/FuncBtn"), isDone =>
                {
                    if (isDone && this.IsAlive())
                        Close();
                });
            }
        });
    }
}
