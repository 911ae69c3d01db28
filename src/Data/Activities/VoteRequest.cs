namespace Game.Data;

/// <summary>What a request about the vote of the week wants.</summary>
public static class VoteRequest
{
    public const int Look = 0, Vote = 1;
}
