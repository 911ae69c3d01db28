using System.Numerics;

namespace Game.Fight;

/// <summary>The group that lies on the table before a seat.</summary>
/// <param name="shade">The soft shadow below it.</param>
sealed class LaidCards(Transform holder, Transform shade)
{
    const float Step = .005f;
    const float FlightTime = .18f;

    const float ShadeOfOne = .36f, ShadeOfMore = .1f, ShadeDepth = .88f;

    /// <summary>Cards leave the hand at half the size that they have on the table.</summary>
    const float ScaleInHand = .5f;

    /// <summary>Keeps neighbours apart, each a little over the one before.</summary>
    static readonly Vector3 tilt = new(0, -1, 0);

    Ginkgo.Timer? coming;

    /// <summary>Lets the cards fly from somebody's hand to the table, face up.</summary>
    /// <param name="hand">Tells where the hand is when they leave it.</param>
    /// <param name="delay">Seconds until then.</param>
    public void Lay(IReadOnlyList<MsgDataMessage.UseCardData> cards, int wildCard, Func<Vector3> hand, float delay)
    {
        Clear();
        coming = holder.After(delay, () => Throw(cards, wildCard, hand()));
    }

    public void Clear()
    {
        coming?.Cancel();
        shade.SceneObject.IsActive = false;
        foreach (var card in holder.Children)
            card.SceneObject.IsActive = false;
    }

    void Throw(IReadOnlyList<MsgDataMessage.UseCardData> cards, int wildCard, Vector3 from)
    {
        for (var i = 0; i < cards.Count; i++)
        {
            var card = i < holder.ChildCount ? holder.GetChild(i) : TableCard.Make(1, holder);
            TableCard.Paint(card, CardFaces.NumberOnTable(cards[i].Card, cards[i].AsCard, isAlone: cards.Count == 1, wildCard));
            card.SceneObject.IsActive = true;
            Fly(card, from, new(Step * ((cards.Count - 1) / 2f - i), 0, 0));
        }
        if (cards.Count > 0)
            coming = holder.After(FlightTime, () => Land(cards.Count));
    }

    void Land(int cards)
    {
        shade.LocalScale = new(ShadeOfOne + ShadeOfMore * (cards - 1), 1, ShadeDepth);
        shade.SceneObject.IsActive = true;
        if (holder.SceneObject.IsShown)
            Globle.AudioManager.PlaySound("dapai");
    }

    void Fly(Transform card, Vector3 from, Vector3 place)
    {
        card.SceneObject.StopTweens();
        var to = holder.ToWorld(place);
        card.LocalEulerAngles = tilt;
        card.Position = from;
        card.Change(0, 1, FlightTime, share =>
        {
            card.Position = TableCard.OnItsWay(from, to, share);
            card.LocalScale = new(float.Lerp(ScaleInHand, 1, share));
        });
    }
}
