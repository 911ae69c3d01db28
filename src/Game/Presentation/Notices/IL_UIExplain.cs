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

    /// <summary>The messages on the screen, the newest last.</summary>
    static readonly List<IL_UIExplain> column = [];

    float duration;
    Vector2 start;

    /// <summary>From the usual place to the one where it rests, and that place on the screen.</summary>
    Vector2 way;
    Rect place;

    public string content { get; set; } = "";

    public override bool NeedEffectBG => false;

    protected override void Started()
    {
        SetText("BG/Text", content);
        column.RemoveAll(message => !message.IsAlive());
        column.Add(this);
        FindRest();
        RectTransform.AnchoredPosition = start = way;
    }

    protected override void EachFrame()
    {
        var before = MathF.Min(duration, RisingFrames);
        duration += Scene.Current.Time.Delta * Time.FramesPerSecond;
        RectTransform.LocalScale = new(HotMain.isScreenShot ? 0 : 1);
        if (before < FramesToSettle && duration >= FramesToSettle && column.Count == 1)
            FindRest();
        // Most of the way lies behind it soon, as it passes over what it speaks of.
        RectTransform.AnchoredPosition = Vector2.Lerp(
            start, way + new Vector2(0, RisingFrames * StepUp), 1 - MathF.Pow(1 - MathF.Min(duration / RisingFrames, 1), 4));
        if (duration >= AllFrames)
            SceneObject.Destroy();
    }

    /// <summary>
    /// It comes to rest as near to its usual place as it hides nothing that one reads, looks at, presses, or has just touched;
    /// while others are there, in one column with them: below the first, or above it where the screen ends.
    /// </summary>
    void FindRest()
    {
        const float Padding = 64, Air = 8, Edge = 16;
        if (SceneObject.Find<RectTransform>("BG") is not { } plate)
            return;
        var screen = Scene.Current.Screen.Size;
        var size = new Vector2((SceneObject.Find<Text>("BG/Text")?.PreferredWidth ?? 0) + Padding, plate.Size.Y);
        var usual = new Rect((screen.X - size.X) / 2, screen.Y + plate.AnchoredPosition.Y + RisingFrames * StepUp - size.Y, size.X, size.Y);
        var others = column.Where(message => message != this && message.IsAlive()).ToArray();
        (way, place) = others is [var first, ..]
            ? PlacesOn(Below(first.way, size.Y + Air)).MinBy(choice => others.Count(other => other.place.Overlaps(choice.Place)))
            : FindFree(new(screen, Taken()));

        (Vector2 Way, Rect Place) FindFree(CrowdedScreen crowd) =>
            PlacesOn(Anywhere()).MinBy(choice => choice.Way.Length() / screen.Y + crowd.Hidden(choice.Place));

        IEnumerable<(Vector2 Way, Rect Place)> PlacesOn(IEnumerable<Vector2> ways)
        {
            var aside = MathF.Max(0, usual.X - Edge);
            return
                from wanted in ways
                let way = wanted with { X = Math.Clamp(wanted.X, -aside, aside) }
                let place = usual with { X = usual.X + way.X, Y = usual.Y + way.Y }
                where place.Y >= Edge && place.Top <= screen.Y - Edge
                select (way, place);
        }
    }

    /// <summary>The places of a column: down from a message, then up from it.</summary>
    static IEnumerable<Vector2> Below(Vector2 way, float step)
    {
        const int Most = 12;
        return Enumerable.Range(1, Most)
            .Concat(Enumerable.Range(1, Most).Select(line => -line))
            .Select(line => way - new Vector2(0, line * step));
    }

    static IEnumerable<Vector2> Anywhere()
    {
        const int Across = 40, Up = 12, Places = 24;
        return
            from up in Enumerable.Range(-Places, 2 * Places + 1)
            from across in Enumerable.Range(-Places / 2, Places + 1)
            select new Vector2(across * Across, up * Up);
    }

    /// <summary>What can be seen on the screen, and how much it matters.</summary>
    IEnumerable<(Rect Place, float Weight)> Taken()
    {
        const float Read = 20, Pressed = 10, LookedAt = 3, SmallestPicture = 20, LargestPicture = 260, LargestTouched = 200;
        foreach (var graphic in Scene.Current.Roots
            .SelectMany(root => root.GetComponentsBelow<Graphic>())
            .Where(graphic => !graphic.SceneObject.IsSetAside && !column.Exists(message => graphic.Transform.IsBelow(message.Transform))))
        {
            if (graphic is Text { Content: not "" } text)
            {
                foreach (var line in text.Layout.Lines.ToArray())
                    yield return (OnScreen(text.RectTransform, new(line.Left, line.Baseline, line.Width, line.Size)), Read);
            }
            else if (graphic.GetComponent<Button>() is { IsUsable: true } && graphic.RectTransform.Size.Y <= LargestTouched)
            {
                yield return (OnScreen(graphic.RectTransform, graphic.RectTransform.Rect), Pressed);
            }
            else if (graphic is Image { Sprite.IsSliced: false } image
                && OnScreen(image.RectTransform, image.RectTransform.Rect) is var place
                && MathF.Min(place.Width, place.Height) >= SmallestPicture
                && MathF.Max(place.Width, place.Height) <= LargestPicture)
            {
                yield return (place, LookedAt);
            }
            else if (graphic is RawImage)
            {
                // A figure stands in the middle of such a picture.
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
