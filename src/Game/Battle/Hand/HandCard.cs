using System.Numerics;

namespace Game.Fight;

/// <summary>One card of the own hand on the screen. It is where its state says at once; the picture follows within a moment.</summary>
sealed class HandCard(SceneObject slot)
{
    const string Nobody = "0";

    public const float Width = 100;
    public const float Lift = 24;

    /// <summary>How fast a card goes to its place: after 1 / haste seconds a third of the way is left.</summary>
    const float Haste = 26, HasteOfDeal = 13;

    /// <summary>Seconds that a dealt card takes to turn its face up.</summary>
    const float TurnTime = .24f;

    /// <summary>How crooked a card leaves the deck.</summary>
    const float Slant = 24;

    const float Near = .1f;

    readonly RectTransform rect = (RectTransform)slot.Transform;
    readonly SceneObject rim = slot.Find("Rim")!, mask = slot.Find("Mask")!;
    readonly Image face = slot.Find<Image>("Face")!;
    Vector2 place;
    string faceName = "";
    float haste = Haste, turn = 1;

    /// <summary>The card as a set of one; empty while the slot isn't needed.</summary>
    public CardSet Card { get; private set; }

    public UITrigger Trigger { get; } = slot.GetComponent<UITrigger>()!;

    /// <summary>Where the middle of the picture is now, counted from the left end of the row.</summary>
    public float X => rect.AnchoredPosition.X;

    /// <summary>Lifted or not, but no longer on its way from the deck.</summary>
    public bool LiesInRow => slot.IsActive && rect.AnchoredPosition.Y < rect.Size.Y / 2 + Lift + Near;

    public void Take(int id, string sprite)
    {
        Card = CardSet.Of([CardController.Instance.Get(id)]);
        slot.Name = $"{id}";
        slot.IsActive = true;
        haste = Haste;
        turn = 1;
        faceName = sprite;
        face.Show(sprite);
        (rect.LocalScale, rect.LocalEulerAngles) = (Vector3.One, Vector3.Zero);
    }

    public void Leave()
    {
        Card = CardSet.Empty;
        slot.Name = Nobody;
        slot.IsActive = false;
    }

    /// <summary>Says where the card belongs, and how it looks there.</summary>
    public void Place(float x, bool isRaised, bool isDimmed)
    {
        place = new(x, rect.Size.Y / 2 + (isRaised ? Lift : 0));
        (rim.IsActive, mask.IsActive) = (isRaised, isDimmed);
    }

    public void Arrive() => rect.AnchoredPosition = place;

    /// <summary>Waits out of sight until it comes flying.</summary>
    public void Hide() => slot.IsActive = false;

    /// <summary>Comes flying from somewhere else, and turns over on the way.</summary>
    public void FlyFrom(Vector2 start)
    {
        (slot.IsActive, rect.AnchoredPosition) = (true, start);
        (haste, turn) = (HasteOfDeal, 0);
        face.Show(HostFurniture.CardBack);
    }

    /// <summary>Moves on towards its place; false when there is nothing to move.</summary>
    public bool Follow(float seconds)
    {
        if (turn < 1)
            Turn(seconds);
        var now = rect.AnchoredPosition;
        if (now == place)
            return false;
        var next = Vector2.Lerp(place, now, MathF.Exp(-haste * seconds));
        rect.AnchoredPosition = Vector2.Distance(next, place) < Near ? place : next;
        return true;
    }

    void Turn(float seconds)
    {
        var wasBack = turn < .5f;
        turn = MathF.Min(1, turn + seconds / TurnTime);
        if (wasBack && turn >= .5f)
            face.Show(faceName);
        rect.LocalScale = new(MathF.Abs(1 - 2 * turn), 1, 1);
        rect.LocalEulerAngles = new(0, 0, Slant * (1 - turn));
    }
}
