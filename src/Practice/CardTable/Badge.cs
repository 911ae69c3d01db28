namespace Practice.CardTable;

/// <summary>What somebody's association is to others at a card table.</summary>
/// <param name="TaxRate">Its share of each win, in ten-thousandths.</param>
public sealed record Badge(long Id, string Name, int Emblem, int TaxRate)
{
    /// <summary>What its buildings do for the member.</summary>
    public IReadOnlyList<TableSkill> Skills { get; init; } = [];
}
