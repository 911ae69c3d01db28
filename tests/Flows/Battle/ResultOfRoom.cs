using Game.Fight;

namespace Flows;

/// <summary>A game among friends, who only count.</summary>
public sealed class ResultOfRoom : Result
{
    protected override bool IsWon => false;

    protected override PlayType PlayType => PlayType.Card;
}
