using System.Numerics;

namespace Game;

/// <summary>A short message that rises, rests and goes.</summary>
public sealed class IL_UIExplain : IL_UIBase
{
    // Told in frames, of which thirty are a second.
    const float RisingFrames = 49;
    const float AllFrames = 100;
    const float StepUp = 5;

    float duration;

    public string content { get; set; } = "";

    public override bool NeedEffectBG => false;

    protected override void Started()
    {
        SetText("BG/Text", content);
        StepAside();
    }

    protected override void EachFrame()
    {
        var before = MathF.Min(duration, RisingFrames);
        duration += Scene.Current.Time.Delta * Time.FramesPerSecond;
        RectTransform.AnchoredPosition += new Vector2(0, (MathF.Min(duration, RisingFrames) - before) * StepUp);
        if (duration >= AllFrames)
            SceneObject.Destroy();
    }

    /// <summary>It mostly speaks of what the player has just touched, and comes to rest above that, or below where there is no room.</summary>
    void StepAside()
    {
        const float Gap = 10, Padding = 64, Largest = 200;
        var screen = Scene.Current.Screen;
        if (Scene.Current.Input.Selected is not { IsDestroyed: false, Transform: RectTransform touched } || touched.Size.Y > Largest || SceneObject.Find<RectTransform>("BG") is not { } plate)
            return;
        var (low, high) = (screen.FromWorld(touched.ToWorld(new(touched.Rect.X, touched.Rect.Y, 0))), screen.FromWorld(touched.ToWorld(new(touched.Rect.Right, touched.Rect.Top, 0))));
        var size = new Vector2((SceneObject.Find<Text>("BG/Text")?.PreferredWidth ?? 0) + Padding, plate.Size.Y);
        var rest = new Vector2(screen.Size.X / 2, screen.Size.Y + plate.AnchoredPosition.Y + RisingFrames * StepUp - size.Y / 2);
        if (MathF.Abs(rest.X - (low.X + high.X) / 2) >= (size.X + high.X - low.X) / 2 || MathF.Abs(rest.Y - (low.Y + high.Y) / 2) >= (size.Y + high.Y - low.Y) / 2)
            return;
        var above = high.Y + Gap + size.Y / 2;
        RectTransform.AnchoredPosition += new Vector2(0, (above + size.Y / 2 < screen.Size.Y ? above : low.Y - Gap - size.Y / 2) - rest.Y);
    }
}
