namespace Flows;

/// <summary>The same at the table in space.</summary>
public sealed class PetDeal3d : PetDeal
{
    protected override bool IsFlat => false;
}
