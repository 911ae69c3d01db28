using System.Numerics;

namespace Game;

/// <summary>A question with two buttons. It lies in the root of the interface and works before any archive is there.</summary>
public sealed class UITip : Component, IWindow
{
    bool canRefuse;

    /// <summary>Asks what can be left as it is: the back key, too, answers 取消.</summary>
    public static UITip Create(Action? yes, Action? no, string tipString)
    {
        var tip = Create(tipString, Data.TextLanguage.Choose("确定", "確定"), yes, "取消", no);
        tip.canRefuse = true;
        return tip;
    }

    /// <summary>Asks; either button does what it was given and closes the question.</summary>
    public static UITip Create(string message, string btn1Tips, Action? yes, string btn2Tips, Action? no)
    {
        Helper.Info($"asks: {message}");
        var pattern = UIRoot.Instance.LV3.FindChild("UITip")!;
        var tip = pattern.SceneObject.Clone(pattern.Parent).GetComponent<UITip>()!;
        tip.SceneObject.Find<Text>("Text")?.Content = InScript(message);
        tip.MakeRoom();
        tip.SetButton("Yes", btn1Tips, yes);
        tip.SetButton("No", btn2Tips, no);
        tip.SceneObject.IsActive = true;
        return tip;
    }

    /// <summary>What the game asks later stands in its tables; before they are there, whoever asks knows both scripts.</summary>
    static string InScript(string words) => ArchiveTable.Find<TextAsset>(nameof(Data.StringData)) == null ? words : Tool.GetFont(words);

    /// <summary>Words from outside, such as a path, in letters of which many find room.</summary>
    public static string Small(string words) => $"<size=15>{Tool.InRichText(words)}</size>";

    /// <summary>Says why the game can't go on. The only button ends it.</summary>
    public static UITip Farewell(string reason)
    {
        var tip = Create(reason, Data.TextLanguage.Choose("退出游戏", "退出遊戲"), Application.Quit, "", null);
        tip.SceneObject.Find("No")?.IsActive = false;
        tip.SceneObject.Find<RectTransform>("Yes")?.AnchoredPosition *= Vector2.UnitY;
        return tip;
    }

    /// <summary>All other questions want an answer.</summary>
    public void OnBackKey()
    {
        if (canRefuse)
            SceneObject.Find<Button>("No")?.Click();
    }

    /// <summary>The sheet grows with words that need more room, and what lies above and below them moves apart.</summary>
    void MakeRoom()
    {
        var words = SceneObject.Find<Text>("Text")!;
        var more = MathF.Max(0, words.PreferredHeight - words.RectTransform.Size.Y);
        foreach (var part in (string[])["Sheet", "Text"])
            SceneObject.Find<RectTransform>(part)!.SizeDelta += new Vector2(0, more);
        foreach (var (part, way) in ((string, float)[])[("Title", .5f), ("Line", -.5f), ("No", -.5f), ("Yes", -.5f)])
            SceneObject.Find<RectTransform>(part)!.AnchoredPosition += new Vector2(0, way * more);
    }

    void SetButton(string name, string label, Action? action)
    {
        SceneObject.Find<Text>($"{name}/Text")?.Content = InScript(label);
        SceneObject.Find<Button>(name)?.OnClick.Add(() =>
        {
            action?.Invoke();
            SceneObject.Destroy();
        });
    }
}
