/*
 * Fills and aligns a single text; opening and closing are left to the base class.
 */
namespace Game;

/// <summary>Says something.</summary>
public sealed class UIPopWindow_None : PopWindowBase
{
    public string Content { set => SetText("Panel/Content", value); }
    public Alignment Anchor { set => SceneObject.Find<Text>("Panel/Content")?.Alignment = value; }

    public override bool NeedEffectBG => false;
}
