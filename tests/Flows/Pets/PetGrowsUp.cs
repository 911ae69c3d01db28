namespace Flows;

/// <summary>A pet grows up in this game; what it doesn't need any more goes to the purse.</summary>
public sealed class PetGrowsUp : PetResult
{
    protected override (int, int) Pet => (8, 9);

    protected override int Beads => 900;
}
