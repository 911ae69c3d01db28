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

    protected override void Started() => SetText("BG/Text", content);

    protected override void EachFrame()
    {
        var before = MathF.Min(duration, RisingFrames);
        duration += Scene.Current.Time.Delta * Time.FramesPerSecond;
        RectTransform.AnchoredPosition += new System.Numerics.Vector2(0, (MathF.Min(duration, RisingFrames) - before) * StepUp);
        if (duration >= AllFrames)
            SceneObject.Destroy();
    }
}
