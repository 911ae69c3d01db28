namespace Game.Hall;

/// <summary>人氣投票: who leads the vote.</summary>
public sealed class VoteMenuCard : MenuCard
{
    protected override string Screen => "UIActivityVote";
}
