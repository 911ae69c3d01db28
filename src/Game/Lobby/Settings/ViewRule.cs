using System.Numerics;
using Game.Data;

namespace Game.Hall;

/// <summary>Teaches the game, one tab for each part: cards on the left, words on the right.</summary>
public sealed class ViewRule : PopWindowBase
{
    const string ScrollView = "Panel/BackGround/Scroll View";

    /// <summary>The height of the line that parts two paragraphs.</summary>
    const int Pause = 9;

    /// <summary>How far each tab has been read.</summary>
    readonly Dictionary<string, float> msgPosRecord = [];

    Text mHelpMsg = null!;
    ScrollRect view = null!;
    string[] msgInfos = [];
    string mIndex = "";

    public override bool NeedEffectBG => false;

    RectTransform Page => (RectTransform)mHelpMsg.Transform.Parent!;

    /// <summary>Cuts the rules into their parts. Each begins with its title, which its tab says already.</summary>
    public static string[] ReadSections(string rules)
    {
        var parts = rules.ReplaceLineEndings("\n").Split('#', StringSplitOptions.None);
        return [.. parts.Select(part =>
        {
            var section = part.Trim();
            var title = section.Split('\n')[0];
            return title == "" ? section : section.Replace(title + "\n", "");
        })];
    }

    protected override void Created()
    {
        base.Created();
        mHelpMsg = SceneObject.Find<Text>($"{ScrollView}/Viewport/Content/HelpMsg")!;
        view = SceneObject.Find<ScrollRect>(ScrollView)!;
    }

    protected override void Started()
    {
        base.Started();
        // Whoever reads another language finds the Traditional rules.
        var script = Config.TextLanguage == TextLanguage.Simplified ? "JT" : "FT";
        if (AssetManage.Instance.GetTextAsset($"PlayingMethodData{script}") is { Text: not "" } rules)
            msgInfos = ReadSections(rules.Text);
        SceneObject.Find<Tabs>("Panel/Lable")!.Open(Show);
    }

    void Show(string tab)
    {
        msgPosRecord[mIndex] = view.NormalizedPosition.Y;
        mIndex = tab;
        ShowText(msgInfos.ElementAtOrDefault(int.Parse(tab)) ?? Tool.GetFont("暂无"));
    }

    void ShowText(string text)
    {
        mHelpMsg.Content = text.Replace("\n", $"\n<size={Pause}> </size>\n");
        Page.ResizeHeight(mHelpMsg.PreferredHeight);
        view.NormalizedPosition = Vector2.UnitY * msgPosRecord.GetValueOrDefault(mIndex, 1);
    }
}
