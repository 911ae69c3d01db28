using Game.Fight;

namespace Flows;

/// <summary>A game of the cup, in which points are at stake.</summary>
public sealed class ResultOfCup : Result
{
    protected override PlayType PlayType => PlayType.Cup;
}
