namespace Flows;

/// <summary>A game that somebody else has won.</summary>
public sealed class ResultLost : Result
{
    protected override bool IsWon => false;
}
