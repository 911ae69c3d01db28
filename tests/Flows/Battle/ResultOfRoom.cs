using Game.Fight;

namespace Flows;

/// <summary>A game among friends, who play for points alone.</summary>
public sealed class ResultOfRoom : Result
{
    protected override bool IsWon => false;

    protected override PlayType PlayType => PlayType.Card;
}
