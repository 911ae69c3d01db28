using Game.Data;
using Game.Fight;

namespace Practice.CardTable;

/// <summary>The first game of a player: its cards are laid out, and the regulars follow a plan for as long as the player does.</summary>
sealed class Lesson(IReadOnlyList<LessonData> steps)
{
    /// <summary>Nobody should hurry who reads.</summary>
    public static readonly TimeSpan Turn = TimeSpan.FromSeconds(96);

    const string Parts = ", ", Pass = "-";

    int step, answers;
    bool isFollowed = true;

    /// <summary>What the regular on turn should lay, no cards for a pass; null when the plan no longer holds.</summary>
    public CardSet? Answer => isFollowed && step < steps.Count && steps[step].before.Split(Parts) is var plays && answers < plays.Length
        ? CardText.Read(plays[answers].Replace(Pass, ""))
        : null;

    /// <summary>Deals the hands, the first of them to the player's seat.</summary>
    public CardGame Deal(int seat)
    {
        var hands = steps[0].hands.Split(Parts).Select(CardText.Read).ToArray();
        return new(
            [.. hands.Index().Select(hand => hands[(hand.Index - seat + hands.Length) % hands.Length])],
            CardText.Read(steps[0].wildCard));
    }

    public void Note(bool isPerson, CardGroup play)
    {
        if (!isPerson)
        {
            answers++;
            return;
        }
        var wanted = step < steps.Count ? CardText.Read(steps[step].play) : CardSet.Empty;
        isFollowed &= wanted.IsEmpty ? play.CardCategory == CardCategory.FullHouse : play.Cards == wanted;
        (step, answers) = (step + 1, 0);
    }
}
