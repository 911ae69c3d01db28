using System.Numerics;

namespace Game.Fight;

/// <summary>Lets cards fly from the deck to the other players, one after the other round the table.</summary>
public sealed class DealingCards : Component
{
    const float FlightTime = .3f;

    /// <summary>The flights go on for a moment after the own cards have begun to come.</summary>
    const float Time = 1.65f;

    const float SmallestSize = .35f;
    const float Turn = 230;

    Transform[] cards = [];
    Transform[] piles = [];
    ViewPlayerData players = null!;
    float time;

    protected override void Created()
    {
        cards = [.. Transform.Find("Cards")!.Children.ToArray()];
        foreach (var card in cards.Concat(Transform.Find("Deck/Cards")!.Children.ToArray()))
            card.GetComponent<Image>()!.Show(HostFurniture.CardBack);
    }

    protected override void Started()
    {
        players = FightUIControler.Instance.GetComponent<ViewPlayerData>()!;
        piles = [.. players.OtherPiles];
    }

    protected override void EachFrame()
    {
        // The lobby may come before the last card.
        if (!FightManager.Instance.IsAlive())
            return;
        time += Scene.Current.Time.Delta;
        players.ShowDealt(time / Time);
        for (var i = 0; i < cards.Length; i++)
            Fly(cards[i], piles[i % piles.Length], (time - i * (Time - FlightTime) / cards.Length) / FlightTime);
    }

    void Fly(Transform card, Transform pile, float share)
    {
        card.SceneObject.IsActive = share is > 0 and < 1;
        if (!card.SceneObject.IsActive)
            return;
        share = Easing.OutQuad.At(share);
        card.Position = Vector3.Lerp(Transform.Find("Deck")!.Position, pile.Position, share);
        card.LocalScale = new(float.Lerp(1, SmallestSize, share));
        card.LocalEulerAngles = new(0, 0, Turn * share);
    }
}
