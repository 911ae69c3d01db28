using Game.Data;

namespace Game.Hall;

/// <summary>Lets an officer write a notice or a signature; who opens it says what becomes of the words.</summary>
public sealed class ViewAssociationModifContent : PopWindowBase
{
    public override bool NeedEffectBG => false;

    public void ModifEvent(string title, string defaultContent, int limitCount, Action<string> callBack)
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
                PWTool.ShowMinTips(TextLanguage.Choose($"字数超出范围（限定：{limitCount}个）", $"字數超出範圍(限定：{limitCount}個)"), canRepeat: true);
            }
            else
            {
                Close();
                callBack(field.Content);
            }
        });
    }
}
