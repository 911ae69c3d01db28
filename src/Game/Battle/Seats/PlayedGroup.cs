using System.Numerics;

namespace Game.Fight;

/// <summary>What a player has played last, as it lies on the table: cards, or the mark of a pass.</summary>
sealed class PlayedGroup(SceneObject place)
{
    const float CardWidth = 120;

    /// <summary>Few cards lie further apart.</summary>
    const float Step = 55, StepOfFew = 70;
    const int Few = 3;

    const float FullScale = .7f, PeakScale = 1.2f;
    const float FlightTime = .2f;

    readonly SceneObject holder = place.Find("Remove")!, pass = place.Find("PassEffect")!;
    readonly SceneObject burst = place.Find("CategoryEffect")!, glow = place.Find("Remove/Effect")!;
    readonly RectTransform cards = place.Find<RectTransform>("Remove/Card")!;
    readonly RectTransform shadow = place.Find<RectTransform>("Remove/Card/Shadow")!;

    Ginkgo.Timer? landing;

    /// <summary>Off while the cards are seen in space: then there are only words about them.</summary>
    public bool ShowsCards { get; set => cards.SceneObject.IsActive = field = value; } = true;

    /// <summary>Shows what has just been played.</summary>
    /// <param name="from">The hand from which the cards fly.</param>
    /// <param name="isOpen">Everybody has seen these cards in the hand, so that they don't come out of nothing.</param>
    public void Play(IReadOnlyList<MsgDataMessage.UseCardData> played, CardCategory category, int wildCard, Vector3 from, bool isOpen)
    {
        Show(played, category, wildCard);
        if (played.Count == 0)
            return;
        if (ShowsCards)
            Fly(from, isOpen);
        else if (glow.IsActive && !isOpen)
            WaitForCard();
        var shout = AssetManage.Instance.GetSprite($"shout-{(int)category}");
        (burst.GetComponent<Image>()!.Sprite, burst.IsActive) = (shout, shout != null);
        burst.GetComponent<Animator>()!.Play("start");
    }

    /// <summary>Shows what has been lying there for a while.</summary>
    public void Show(IReadOnlyList<MsgDataMessage.UseCardData> played, CardCategory category, int wildCard)
    {
        Clear();
        holder.StopTweens();
        holder.Transform.LocalPosition = Vector3.Zero;
        holder.Transform.LocalScale = new(FullScale);
        holder.GetComponent<CanvasGroup>()!.Alpha = 1;
        (holder.IsActive, pass.IsActive) = (played.Count > 0, played.Count == 0);
        if (played.Count == 0)
            return;
        Lay(CardOrder.OnTable(played, category), wildCard);
        if (played.Count == 1 && CardFaces.RankOf(played[0].Card) == CardFaces.Two)
            Glow(CardFaces.SuitOf(played[0].Card));
    }

    /// <summary>In space there are only the sparks: a rim would lie askew on its card.</summary>
    void Glow(int suit)
    {
        glow.IsActive = true;
        glow.Find("Rim")!.IsActive = ShowsCards;
        glow.GetComponent<Animator>()!.Play($"idle{Card.Suits - suit}");
    }

    public void Clear()
    {
        landing?.Cancel();
        holder.IsActive = pass.IsActive = burst.IsActive = glow.IsActive = false;
    }

    /// <summary>In space others first carry their card to the table.</summary>
    void WaitForCard()
    {
        glow.IsActive = false;
        landing = holder.Transform.After(TableGuest.PlayTime, () => glow.IsActive = true);
    }

    void Lay(List<MsgDataMessage.UseCardData> played, int wildCard)
    {
        var step = played.Count <= Few ? StepOfFew : Step;
        var width = step * (played.Count - 1) + CardWidth;
        // The row keeps to the edge at which the template holds it.
        var left = -cards.Pivot.X * width;

        for (var i = 0; i < CardGroup.MostCards; i++)
        {
            var slot = cards.SceneObject.Find<Image>($"{i}")!;
            slot.SceneObject.IsActive = i < played.Count;
            if (i >= played.Count)
                continue;
            slot.Show(CardFaces.OnTable(played[i].Card, played[i].AsCard, isAlone: played.Count == 1, wildCard));
            slot.RectTransform.AnchoredPosition = new(left + step * i + CardWidth / 2, 0);
        }

        var middle = left + width / 2;
        shadow.AnchoredPosition = new(middle, 0);
        shadow.ResizeWidth(width);
        var (light, words) = ((RectTransform)glow.Transform, (RectTransform)burst.Transform);
        var shown = ShowsCards ? middle * cards.LocalScale.X : 0;
        light.AnchoredPosition = new(shown, 0);
        words.AnchoredPosition = words.AnchoredPosition with { X = shown * FullScale };
    }

    /// <summary>The cards rise from the hand, and are put down with a sound.</summary>
    void Fly(Vector3 from, bool isOpen)
    {
        var flying = holder.Transform;
        flying.Position = from;
        flying.LocalMoveTo(Vector3.Zero, FlightTime);
        flying.LocalScale = isOpen ? new(HandCard.Width / CardWidth) : Vector3.Zero;
        flying.ScaleTo(PeakScale, FlightTime / 2)
            .OnEnd(() => Globle.AudioManager.PlaySound("dapai"))
            .Then(flying.ScaleTo(FullScale, FlightTime / 2));
        if (isOpen)
            return;
        var group = holder.GetComponent<CanvasGroup>()!;
        group.Alpha = 0;
        group.FadeTo(1, FlightTime);
    }
}
