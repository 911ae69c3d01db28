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

    /// <summary>It comes to rest as near to its usual place as it hides nothing that one reads or has just touched.</summary>
    void StepAside()
    {
        const float Padding = 64, Air = 6, Step = 12, LargestTouched = 200;
        const int Steps = 24;
        if (SceneObject.Find<RectTransform>("BG") is not { } plate)
            return;
        var screen = Scene.Current.Screen.Size;
        var size = new Vector2((SceneObject.Find<Text>("BG/Text")?.PreferredWidth ?? 0) + Padding, plate.Size.Y);
        var usual = new Rect((screen.X - size.X) / 2, screen.Y + plate.AnchoredPosition.Y + RisingFrames * StepUp - size.Y, size.X, size.Y);
        var taken = Scene.Current.Roots.SelectMany(root => root.GetComponentsBelow<Text>())
            .Where(text => text is { Content: not "", SceneObject: { IsShown: true, IsSetAside: false } } && !text.Transform.IsBelow(Transform))
            .SelectMany(text => text.Layout.Lines.ToArray().Select(line => OnScreen(text.RectTransform, new(line.Left, line.Baseline, line.Width, line.Size)))).ToList();
        if (Scene.Current.Input.Selected is { IsDestroyed: false, Transform: RectTransform touched } && touched.Size.Y <= LargestTouched)
            taken.Add(OnScreen(touched, touched.Rect));
        taken.RemoveAll(place => place.Right <= usual.X || place.X >= usual.Right);

        var nearest = Enumerable.Range(0, 2 * Steps).Select(turn => (turn % 2 == 0 ? -turn : turn + 1) / 2 * Step)
            .Where(way => usual.Y + way >= 0 && usual.Top + way <= screen.Y)
            .MinBy(way => taken.Sum(place => Hidden(place, usual with { Y = usual.Y + way - Air, Height = usual.Height + 2 * Air })));
        RectTransform.AnchoredPosition += new Vector2(0, nearest);

        static float Hidden(Rect place, Rect plate)
        {
            var both = place.Intersect(plate);
            return both.Width * both.Height;
        }
    }

    static Rect OnScreen(RectTransform owner, Rect area) => Rect.FromCorners(
        Scene.Current.Screen.FromWorld(owner.ToWorld(new(area.Min, 0))), Scene.Current.Screen.FromWorld(owner.ToWorld(new(area.Max, 0))));
}
