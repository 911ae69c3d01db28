using System.Numerics;

namespace Game.Fight;

/// <summary>Deals in space: cards fly from the deck in the middle to a pile before each player, one by one round the table.</summary>
public sealed class DealtCards : Component
{
    /// <summary>Seconds from the first card to the last.</summary>
    public const float Time = 1.6f;

    const int Cards = 28, CardsOfDeck = 6;
    const float FlightTime = .32f;
    const float Thickness = .0012f;
    const float SizeInDeck = 4.6f, SizeOnPile = 3.2f;

    /// <summary>Half a turn for each, so that none lies quite like the one before.</summary>
    const float Turn = 187;

    static readonly Vector3 deck = new(0, .2848f, .01f);

    readonly List<(Transform Card, Transform Pile)> flights = [];
    Transform[] stack = [];
    ViewPlayerData players = null!;
    float time;

    protected override void Created()
    {
        players = FightUIControler.Instance.GetComponent<ViewPlayerData>()!;
        stack = [.. Enumerable.Range(0, CardsOfDeck).Select(_ => TableCard.Make(1, Transform))];
        for (var i = 0; i < stack.Length; i++)
            Lie(stack[i], deck + new Vector3(0, Thickness * i, 0), i, SizeInDeck);

        var seats = FightManager.Instance.idAndIndex.Values.Order().ToArray();
        for (var i = 0; i < Cards; i++)
        {
            var pile = Transform.Parent!.Find($"Player/{seats[i % seats.Length]}/Pile")!;
            flights.Add((TableCard.Make(1, Transform), pile));
            flights[i].Card.SceneObject.IsActive = false;
        }
    }

    protected override void EachFrame()
    {
        time += Scene.Current.Time.Delta;
        players.ShowDealt(time / Time);
        for (var i = 0; i < stack.Length; i++)
            stack[i].SceneObject.IsActive = time < Time * (stack.Length - i) / stack.Length;
        for (var i = 0; i < flights.Count; i++)
            Fly(i, (time - i * (Time - FlightTime) / Cards) / FlightTime);
    }

    void Fly(int number, float share)
    {
        var (card, pile) = flights[number];
        card.SceneObject.IsActive = share > 0;
        if (share <= 0)
            return;
        share = Easing.OutQuad.At(MathF.Min(1, share));
        var place = TableCard.OnItsWay(deck, pile.Position, share) + new Vector3(0, Thickness * number / 4, 0);
        Lie(card, place, pile.EulerAngles.Y * share + Turn * number * share, float.Lerp(SizeInDeck, SizeOnPile, share));
    }

    /// <summary>Lays a card on its face.</summary>
    static void Lie(Transform card, Vector3 middle, float turn, float size)
    {
        card.LocalEulerAngles = new(90, turn, 0);
        card.LocalScale = new(size);
        card.Position = middle;
        card.Position += middle - card.ToWorld(TableCard.Middle);
    }
}
