namespace Flows;

/// <summary>The same at the table in space, where the pet flies to the cards.</summary>
public sealed class PetSkill3d : PetSkill
{
    protected override bool IsFlat => false;
}
