namespace Practice.Accounts;

/// <summary>A pet of a player, with the gifts that it was born with.</summary>
public sealed class HeldPet
{
    public long Id { get; set; }
    public int Kind { get; set; }
    public int Level { get; set; } = 1;
    public long Exp { get; set; }
    public int Atk { get; set; }
    public int Agile { get; set; }
    public int Intelligence { get; set; }
}
