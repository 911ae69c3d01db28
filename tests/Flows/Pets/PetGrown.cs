namespace Flows;

/// <summary>A grown pet learns nothing more: its beads go to the purse.</summary>
public sealed class PetGrown : PetResult
{
    protected override (int, int) Pet => (2, 10);

    protected override int Beads => 300;
}
