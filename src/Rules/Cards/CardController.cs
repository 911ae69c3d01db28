using System.Collections.Concurrent;
using Quorvel.Core.Bases;

namespace Game.Fight;

/// <summary>Keeps the one <see cref="Card"/> of every id that was ever asked for.</summary>
public sealed class CardController : Singleton<CardController>
{
    readonly ConcurrentDictionary<int, Card> cardDictionary = new();
    readonly Card[] inOrder;

    public CardController() => inOrder = [.. GetAllAvailableCards().OrderBy(card => card.GetPosition())];

    public Card Get(int id) => cardDictionary.GetOrAdd(id, static id => new Card(id));

    /// <summary>The 52 real cards by id.</summary>
    public IEnumerable<Card> GetAllAvailableCards() => Enumerable.Range(1, Card.Count).Select(Get);

    /// <summary>The card at a place in the order of all cards, from 1 for the three of diamonds.</summary>
    public Card GetAt(int position) => inOrder[position - 1];
}
