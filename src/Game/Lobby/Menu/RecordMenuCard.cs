namespace Game.Hall;

/// <summary>戰績: the games that the player has played.</summary>
public sealed class RecordMenuCard : MenuCard
{
    protected override string Screen => "UIPaiJuRecord";
}
