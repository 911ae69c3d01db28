using Game.Fight;
using Practice.ComputerPlayers;

namespace Practice.CardTable;

/// <summary>One game as the rules see it, from the deal to the first empty hand: without messages, clock or money.</summary>
public sealed class CardGame
{
    readonly CardSet[] hands;

    /// <summary>Plays with cards that were laid out.</summary>
    /// <param name="wildCard">Any card of the wild rank.</param>
    public CardGame(IReadOnlyList<CardSet> hands, CardSet wildCard)
    {
        this.hands = [.. hands];
        WildCards = CardSet.All.OfValue(wildCard.ToList()[0].GetValue());
        FindLeader();
    }

    public CardGame(int seats, Random random)
    {
        var deck = Enumerable.Range(1, Card.Count).ToArray();
        random.Shuffle(deck);
        hands = [.. deck.Chunk(Deal.CardsInHand).Take(seats).Select(hand => hand.Aggregate(CardSet.Empty, (set, card) => set.With(card)))];

        WildCards = CardSet.All.OfValue(random.Next(Card.Ranks) + 1);
        FindLeader();
    }

    public IReadOnlyList<CardSet> Hands => hands;

    public CardSet WildCards { get; }

    /// <summary>Who sits <see cref="Across"/> from each other wins and loses together.</summary>
    public bool HasPairs { get; init; }

    /// <summary>The seat that is to play.</summary>
    public int Turn { get; private set; }

    /// <summary>The last real group, or <see cref="CardGroup.None"/> for whoever leads.</summary>
    public CardGroup GroupToBeat { get; private set; } = CardGroup.None;

    /// <summary>Who has laid the last real group.</summary>
    public int SeatToBeat { get; private set; }

    /// <summary>The lowest dealt card until it is played: the first play of a game must hold it.</summary>
    public CardSet RequiredCard { get; private set; }

    public bool IsOver => hands.Any(hand => hand.IsEmpty);

    /// <summary>The seat on the other side of the table: where pairs play, the partner's.</summary>
    public static int Across(int seat, int seats) => (seat + seats / 2) % seats;

    /// <summary>What the player on turn sees.</summary>
    public TableView View
    {
        get
        {
            var partner = HasPairs ? Across(Turn, hands.Length) : Turn;
            return new(hands[Turn], GroupToBeat, RequiredCard,
                CardsOfNext: hands[(Turn + 1) % hands.Length].Count,
                FewestCards: hands.Where((_, seat) => seat != Turn && seat != partner).Min(hand => hand.Count),
                IsOfPartner: GroupToBeat != CardGroup.None && SeatToBeat == partner);
        }
    }

    /// <summary>The play that is made of exactly these cards, if it is legal; no cards stand for a pass.</summary>
    public CardGroup? FindPlay(CardSet cards)
    {
        if (cards.IsEmpty)
            return GroupToBeat == CardGroup.None ? null : CardGroup.Pass;
        if (!hands[Turn].Contains(cards) || !cards.Contains(RequiredCard))
            return null;
        var selected = cards.ToList();
        var groups = new CardAnalyzer().Analyze(selected, WildCards.ToList());
        GameLogic.Instance.TryGetBestCardGroup(GroupToBeat, selected, groups, exactMatch: true, out var play);
        return play;
    }

    /// <summary>What the table plays for a player who doesn't: a pass, or the lowest card where a pass isn't allowed.</summary>
    public CardGroup DefaultPlay => FindPlay(CardSet.Empty) ?? FindPlay(hands[Turn].Lowest)!;

    /// <summary>Passes cards of each hand on to the next one, before anybody has played.</summary>
    public void Swap(IReadOnlyList<CardSet> gifts)
    {
        for (var seat = 0; seat < hands.Length; seat++)
            hands[seat] = hands[seat].Without(gifts[seat]).With(gifts[(seat + hands.Length - 1) % hands.Length]);
        FindLeader();
    }

    /// <summary>Whoever holds the lowest card begins with it.</summary>
    void FindLeader()
    {
        RequiredCard = hands.Aggregate((all, hand) => all.With(hand)).Lowest;
        Turn = Array.FindIndex(hands, hand => hand.Contains(RequiredCard));
    }

    /// <summary>Takes a legal play of the seat on turn, and goes on to the next.</summary>
    public void Play(CardGroup play)
    {
        if (play.CardCategory != CardCategory.Pass)
        {
            hands[Turn] = hands[Turn].Without(play.Cards);
            RequiredCard = CardSet.Empty;
            GroupToBeat = play;
            SeatToBeat = Turn;
        }
        Turn = (Turn + 1) % hands.Length;
        if (Turn == SeatToBeat)
            GroupToBeat = CardGroup.None;
    }
}
