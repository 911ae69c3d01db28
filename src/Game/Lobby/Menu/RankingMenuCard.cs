namespace Game.Hall;

/// <summary>排行榜: who leads the boards.</summary>
public sealed class RankingMenuCard : MenuCard
{
    protected override string Screen => "UIBoardSystem";
}
