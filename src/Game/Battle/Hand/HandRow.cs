using System.Collections;
using System.Numerics;

namespace Game.Fight;

/// <summary>The own cards in the middle of the lower edge. They close ranks when some of them leave.</summary>
sealed class HandRow
{
    const float Step = 68;

    /// <summary>How far above or below the cards a sweep still catches them.</summary>
    const float Reach = 20;

    const float TimeBetweenCards = .07f;
    const float TiltTime = 1f / Time.FramesPerSecond;

    /// <summary>The deck in the middle of the table, from where the cards come.</summary>
    static readonly Vector3 deck = new(0, .51f, 0);

    static readonly int[] tilts = [0, -10, -20, -30, -40, -50, -40, -30, -20, -10, 0];

    readonly RectTransform row, shadow;
    readonly HandCard[] slots;
    HandCard[] cards = [];

    /// <summary>The cards that have left last, and from where.</summary>
    (CardSet Cards, Vector3 Place) played;

    /// <param name="press">Called with the card on which a pointer goes down.</param>
    public HandRow(SceneObject row, Action<CardSet> press)
    {
        this.row = (RectTransform)row.Transform;
        shadow = row.Find<RectTransform>("Shadow")!;
        slots = [.. row.Find("Cards")!.Transform.Children.ToArray().Select(child => new HandCard(child.SceneObject))];
        foreach (var slot in slots)
            slot.Trigger.onClickDown = _ => press(slot.Card);
    }

    /// <summary>Shows these cards in this order. Those that are there already only move.</summary>
    public void Lay(IReadOnlyList<int> hand, int wildCard)
    {
        var wanted = CardSet.Of(hand.Select(CardController.Instance.Get));
        var present = cards.Aggregate(CardSet.Empty, (all, card) => all.With(card.Card));
        if (!present.Contains(wanted))
        {
            Take(hand, wildCard);
            return;
        }
        if (present != wanted)
            played = (present.Without(wanted), PlaceOf(present.Without(wanted)));
        foreach (var card in cards.Where(card => !wanted.Contains(card.Card)))
            card.Leave();
        cards = [.. cards.Where(card => !card.Card.IsEmpty)];
        Show(CardSet.Empty, canPlay: true);
        FitShadow();
    }

    public void Clear() => Take([], wildCard: 0);

    /// <summary>Lets the cards come flying one by one; in the end the whole row nods.</summary>
    public IEnumerator Deal(IReadOnlyList<int> hand, int wildCard)
    {
        Take(hand, wildCard);
        foreach (var card in cards)
            card.Hide();
        var start = row.ToLocal(deck);
        foreach (var card in cards)
        {
            card.FlyFrom(new Vector2(start.X, start.Y) - row.Rect.Min);
            yield return Wait.Seconds(TimeBetweenCards);
        }
        foreach (var tilt in tilts)
        {
            row.LocalEulerAngles = new(tilt, 0, 0);
            yield return Wait.Seconds(TiltTime);
        }
    }

    /// <summary>Lifts the chosen cards. The others lie in their shade, and all do when none can be played.</summary>
    public void Show(CardSet raised, bool canPlay)
    {
        for (var i = 0; i < cards.Length; i++)
        {
            var isRaised = raised.Contains(cards[i].Card);
            cards[i].Place(MiddleOf(i), isRaised, isDimmed: !canPlay || !raised.IsEmpty && !isRaised);
        }
    }

    /// <summary>The cards whose visible part lies between two places in the world, wherever their pictures are at the moment.</summary>
    public CardSet FindBetween(Vector3 start, Vector3 end)
    {
        var (a, b) = (row.ToLocal(start), row.ToLocal(end));
        var sweep = new Rect(a.X, a.Y, 0, 0).With(new(b.X, b.Y));
        var found = CardSet.Empty;
        for (var i = 0; i < cards.Length; i++)
        {
            var left = row.Rect.X + MiddleOf(i) - HandCard.Width / 2;
            var width = i == cards.Length - 1 ? HandCard.Width : Step;
            if (sweep.Overlaps(new(left, row.Rect.Y - Reach, width, row.Size.Y + HandCard.Lift + 2 * Reach)))
                found = found.With(cards[i].Card);
        }
        return found;
    }

    /// <summary>Where in the world these cards are, on average, or were until they were played.</summary>
    public Vector3 PlaceOf(CardSet wanted)
    {
        if (wanted == played.Cards)
            return played.Place;
        var x = cards.Where(card => wanted.Contains(card.Card)).Select(card => card.X).DefaultIfEmpty(row.Size.X / 2).Average();
        return row.ToWorld(new(row.Rect.X + x, row.Rect.Center.Y + HandCard.Lift, 0));
    }

    public void Follow(float seconds)
    {
        var hasMoved = false;
        foreach (var card in cards)
            hasMoved |= card.Follow(seconds);
        if (hasMoved)
            FitShadow();
    }

    void Take(IReadOnlyList<int> hand, int wildCard)
    {
        row.SceneObject.IsActive = hand.Count > 0;
        foreach (var slot in slots)
            slot.Leave();
        (cards, played) = (slots[..hand.Count], default);
        foreach (var (card, id) in cards.Zip(hand))
            card.Take(id, CardFaces.InHand(id, wildCard));
        Show(CardSet.Empty, canPlay: true);
        foreach (var card in cards)
            card.Arrive();
        FitShadow();
    }

    float MiddleOf(int place) => row.Size.X / 2 + Step * (place - (cards.Length - 1) / 2f);

    /// <summary>One shadow for all, as they lie on one another.</summary>
    void FitShadow()
    {
        var (left, right) = (float.PositiveInfinity, float.NegativeInfinity);
        foreach (var card in cards)
        {
            if (card.LiesInRow)
                (left, right) = (MathF.Min(left, card.X), MathF.Max(right, card.X));
        }
        shadow.SceneObject.IsActive = left <= right;
        if (left > right)
            return;
        shadow.AnchoredPosition = shadow.AnchoredPosition with { X = left - HandCard.Width / 2 };
        shadow.ResizeWidth(right - left + HandCard.Width);
    }
}
