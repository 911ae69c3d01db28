namespace Game.Hall;

/// <summary>街坊集資: who has given most yesterday.</summary>
public sealed class InvestmentMenuCard : MenuCard
{
    protected override string Screen => "UIDonateEditor";
}
