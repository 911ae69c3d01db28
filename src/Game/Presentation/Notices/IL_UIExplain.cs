using System.Numerics;

namespace Game;

/// <summary>A short message that rises, rests and goes.</summary>
public sealed class IL_UIExplain : IL_UIBase
{
    // Told in frames, of which thirty are a second.
    const float RisingFrames = 49;
    const float AllFrames = 100;
    const float StepUp = 5;

    /// <summary>By then the window has gone that the player may have left with the same press.</summary>
    const float FramesToSettle = 10;

    float duration;
    Vector2 start, rest;

    public string content { get; set; } = "";

    public override bool NeedEffectBG => false;

    protected override void Started()
    {
        SetText("BG/Text", content);
        FindRest();
        RectTransform.AnchoredPosition = start = rest - new Vector2(0, RisingFrames * StepUp);
    }

    protected override void EachFrame()
    {
        var before = MathF.Min(duration, RisingFrames);
        duration += Scene.Current.Time.Delta * Time.FramesPerSecond;
        if (before < FramesToSettle && duration >= FramesToSettle)
            FindRest();
        // Most of the way lies behind it soon, as it passes over what it speaks of.
        RectTransform.AnchoredPosition = Vector2.Lerp(start, rest, 1 - MathF.Pow(1 - MathF.Min(duration / RisingFrames, 1), 4));
        if (duration >= AllFrames)
            SceneObject.Destroy();
    }

    /// <summary>It comes to rest as near to its usual place as it hides nothing that one reads, looks at, or has just touched.</summary>
    void FindRest()
    {
        const float Padding = 64, Air = 6;
        const int Across = 40, Up = 12, Places = 24;
        if (SceneObject.Find<RectTransform>("BG") is not { } plate)
            return;
        var screen = Scene.Current.Screen.Size;
        var size = new Vector2((SceneObject.Find<Text>("BG/Text")?.PreferredWidth ?? 0) + Padding, plate.Size.Y);
        var usual = new Rect((screen.X - size.X) / 2, screen.Y + plate.AnchoredPosition.Y + RisingFrames * StepUp - size.Y, size.X, size.Y);
        var crowd = new CrowdedScreen(screen, Taken());
        var ways =
            from up in Enumerable.Range(-Places, 2 * Places + 1)
            from across in Enumerable.Range(-Places / 2, Places + 1)
            let way = new Vector2(across * Across, up * Up)
            let place = new Borders(Air, Air, Air, Air).Around(usual with { X = usual.X + way.X, Y = usual.Y + way.Y })
            where place.X >= 0 && place.Right <= screen.X && place.Y >= 0 && place.Top <= screen.Y
            select (Way: way, Cost: way.Length() / screen.Y + crowd.Hidden(place));
        rest = new Vector2(0, RisingFrames * StepUp) + ways.MinBy(choice => choice.Cost).Way;
    }

    /// <summary>What can be seen on the screen, and how much it matters.</summary>
    IEnumerable<(Rect Place, float Weight)> Taken()
    {
        const float Read = 20, LookedAt = 3, SmallestPicture = 20, LargestPicture = 260, LargestTouched = 200;
        foreach (var graphic in Scene.Current.Roots.SelectMany(root => root.GetComponentsBelow<Graphic>()).Where(graphic => !graphic.SceneObject.IsSetAside && !graphic.Transform.IsBelow(Transform)))
        {
            if (graphic is Text { Content: not "" } text)
            {
                foreach (var line in text.Layout.Lines.ToArray())
                    yield return (OnScreen(text.RectTransform, new(line.Left, line.Baseline, line.Width, line.Size)), Read);
            }
            else if (graphic is Image { Sprite.IsSliced: false } image && OnScreen(image.RectTransform, image.RectTransform.Rect) is var place
                && MathF.Min(place.Width, place.Height) >= SmallestPicture && MathF.Max(place.Width, place.Height) <= LargestPicture)
            {
                yield return (place, LookedAt);
            }
            else if (graphic is RawImage)
            {
                // Somebody stands in the middle of it.
                var stage = OnScreen(graphic.RectTransform, graphic.RectTransform.Rect);
                yield return (stage with { X = stage.X + stage.Width / 3, Width = stage.Width / 3 }, LookedAt);
            }
        }
        if (Scene.Current.Input.Selected is { IsDestroyed: false, Transform: RectTransform touched } && touched.Size.Y <= LargestTouched)
            yield return (OnScreen(touched, touched.Rect), Read);
    }

    static Rect OnScreen(RectTransform owner, Rect area) => Rect.FromCorners(
        Scene.Current.Screen.FromWorld(owner.ToWorld(new(area.Min, 0))), Scene.Current.Screen.FromWorld(owner.ToWorld(new(area.Max, 0))));
}
